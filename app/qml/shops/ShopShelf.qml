import QtQuick
import Quorbs

// The levelled upgrades of one tab. Those that were full when the player came stand last; none moves while he buys.
List {
    id: shelf

    required property string shop    // "DiamondShop"
    required property string section // "Tab1"
    required property string family  // "DU"
    property var tones
    property var done: []

    numbers: {
        const all = Array.from({ length: listed.value }, (_, at) => first.value + at)
        return [...all.filter((row) => !done.includes(row)), ...all.filter((row) => done.includes(row))]
    }
    row: ShopRow {
        required property int number
        shop: shelf.shop; upgrade: shelf.family + number
        tones: shelf.tones
        width: ListView.view.width
    }
    Component.onCompleted: done = full.list

    Reading { id: first; name: shelf.shop + "." + shelf.section + "FirstUpgrade" }
    Reading { id: listed; name: shelf.shop + "." + shelf.section + "Listed" }
    Reading { id: full; name: shelf.shop + ".FullUpgrades" }
}
