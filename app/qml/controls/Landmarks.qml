pragma Singleton
import QtQuick

// Where the light of a great moment comes from and goes to. The pages say what stands there, and it answers each arrival.
QtObject {
    property Item ouroboros
    property Item quorbs
    property Item modPoints
    property int arrivals
}
