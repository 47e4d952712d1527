import QtQuick
import Quorbs

// Buys the next level of an install.
PriceButton {
    property string install // "3Gen"

    label: "UPGRADE"
    price: wide ? "1 RANK POINT" : "1 POINT"
    closedText: wide ? needs.value : ""
    tap: "FleetManager.BuyRU" + install

    Reading { id: needs; name: "TextHandler.RU" + install + "ReqText" }
}
