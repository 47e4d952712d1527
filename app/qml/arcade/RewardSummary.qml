import QtQuick
import Quorbs

Item {
    property var tones
}
