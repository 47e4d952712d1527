import QtQuick
import Quorbs

// The levelled upgrades of one tab. Those that were full when the player came stand last; none moves while he buys.
List {
    id: shelf

    required property string tab    // "DiamondShop.Tab1"
    required property string family // "DU"
    property var tones
    property var done: []

    numbers: {
        const all = Array.from({ length: listed.value }, (_, at) => first.value + at)
        return [...all.filter((row) => !done.includes(row)), ...all.filter((row) => done.includes(row))]
    }
    row: ShopRow {
        required property int number
        shop: shelf.tab.split(".")[0]; upgrade: shelf.family + number
        tones: shelf.tones
        width: ListView.view.width
    }
    Component.onCompleted: done = full.value.split(" ").map(Number)

    Reading { id: first; name: shelf.tab + "FirstUpgrade" }
    Reading { id: listed; name: shelf.tab + "Listed" }
    Reading { id: full; name: shelf.tab.split(".")[0] + ".FullUpgrades" }
}
