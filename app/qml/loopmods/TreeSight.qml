pragma Singleton
import QtQuick

// What the modifier tree remembers while its page is gone, and what its sheet tells it.
QtObject {
    property point centre // the place in the middle of the page; at first the root
    property real covered // pixels under the sheet
}
