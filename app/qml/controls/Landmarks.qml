pragma Singleton
import QtQuick

// What must be found on the screen, as the pages tell it. The light of a great moment comes from the Ouroboros or goes to a balance,
// which answers each arrival.
QtObject {
    property Item ouroboros
    property Item quorbs
    property Item modPoints
    property int arrivals
    property Item notice // about privacy, below the title
}
