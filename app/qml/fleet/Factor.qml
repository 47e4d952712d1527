import QtQuick
import Quorbs

// What something is multiplied by, "x25", also where the reading leaves the x out.
Words {
    property alias factor: source.name

    text: source.value.replace(/^\d/, "x$&")
    font.bold: true

    Reading { id: source }
}
