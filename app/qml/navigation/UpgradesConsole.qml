import QtQuick
import Quorbs

// What opens from the tab UPGRADES.
Console {}
