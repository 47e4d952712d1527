import QtQuick
import Quorbs

// What opens from the tab MENU.
Console {}
