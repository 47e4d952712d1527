import QtQuick
import Quorbs

// The small spaced capitals that name a value.
Words {
    size: 10
    color: Theme.quiet
    font.letterSpacing: 1.5 * Theme.unit
}
