import QtQuick
import Quorbs

// One of two pieces of gear to take, or the only one. It is paid for already.
Sheet {
    id: sheet

    readonly property var offered: offer.list

    note: offered.length > 1 ? "SELECT ONE" : ""

    Reading { id: offer; name: "Gear.Offer" }

    Item {
        width: parent.width; height: choice.height + 8 * Theme.unit
        Pair {
            id: choice
            Repeater {
                id: all

                readonly property real tallest: {
                    let most = 0
                    for (let at = 0; at < count; ++at)
                        most = Math.max(most, itemAt(at)?.needs ?? 0)
                    return most
                }

                model: sheet.offered
                GearChoice {
                    required property string modelData
                    piece: modelData
                    tones: sheet.tones
                    width: sheet.offered.length > 1 ? choice.half : choice.width
                    height: Math.max(needs, all.tallest)
                }
            }
        }
        Guard { anchors.fill: parent }
    }
    Prose {
        text: "It is paid for. You can also come back and choose later."
        size: 12
        color: Theme.quiet
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
    }
}
