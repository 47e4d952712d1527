import QtQuick
import Quorbs

// Whole sentences, on as many lines as they need.
Words {
    size: 14
    font.family: Theme.sentences
    fontSizeMode: Text.FixedSize
    wrapMode: Text.WordWrap
}
