import QtQuick
import Quorbs

// The title of a place.
Words {
    size: 17
    font { bold: true; letterSpacing: 2 * Theme.unit }
}
