import QtQuick
import Quorbs

Page {
}
