pragma Singleton
import QtQuick

// Colours, type and the length unit of all pages.
QtObject {
    id: theme

    // What the window tells
    property size room
    property real pixelRatio: 1 // pixels of the screen in a length of 1

    // The length that all others are multiples of. It grows in steps that make 4 units a whole number of pixels. Half a length is
    // added, as the 1080 pixels of a phone are told as 411 lengths of 2.625.
    readonly property real unit: {
        const steps = 4 * pixelRatio
        return Math.max(1, Math.floor(steps * Math.min((room.width + 0.5) / 360, (room.height + 0.5) / 640)) / steps)
    }
    property real span // from the middle of a page, wherever it stands, this width reaches both edges of the window
    property bool isDark // the player has dimmed the screen so far that quiet words need more light
    property bool isBesideHome // the page in front, with the balances there
    property bool titleIsCovered // that of the generators, by a notice or a pop-up

    readonly property int line: Math.round(unit) // the two widths of an edge
    readonly property int edge: Math.round(2 * unit)

    readonly property real titleHeight: 44 * unit // of the strip at the top, which holds no figure: notices lie there

    readonly property color ink: "#EAF2FF"
    readonly property color quiet: isDark ? "#C2CEE6" : "#8A9CBD"
    readonly property color faint: isDark ? "#8A9CBD" : "#4A5A7A" // for what may be overlooked
    readonly property color alert: "#FF4F6D" // for what waits for the player

    readonly property color ground: "#05080F" // under the sky
    readonly property color foot: "#070C16" // of the bottom menu
    readonly property color card: "#0F1828"
    readonly property color cardEdge: "#1C2A44"
    readonly property color low: "#0A101C" // what is locked
    readonly property color raised: "#1D2C49" // what opens or does something at no price
    readonly property color raisedEdge: "#34496F"

    readonly property color diamond: "#F67EFF"
    readonly property color token: "#FFD836"

    // Each place has its colour, a deep tone of it that fills what can be done now, and a lit one for the moment of the touch.
    component Tones: QtObject {
        property color bright
        property color deep
        property color lit
    }
    readonly property Tones home: Tones { bright: "#4FE3D2"; deep: "#143C43"; lit: "#1F666C" }
    readonly property Tones player: Tones { bright: "#A794FF"; deep: "#2A2457"; lit: "#463C8C" }
    readonly property Tones diamonds: Tones { bright: diamond; deep: "#44204F"; lit: "#733885" }
    readonly property Tones tokens: Tones { bright: token; deep: "#403610"; lit: "#6E5D19" }
    readonly property Tones arcade: Tones { bright: "#FFB300"; deep: "#42300D"; lit: "#705117" }
    readonly property Tones snek: Tones { bright: "#00FF95"; deep: "#0B4331"; lit: "#10704D" }
    readonly property Tones blingBlong: Tones { bright: "#4C9DFF"; deep: "#142F5C"; lit: "#1F4F96" }
    readonly property Tones shards: Tones { bright: "#47CCFF"; deep: "#0F3A52"; lit: "#1A6389" }

    readonly property Tones blue: Tones { bright: "#5AA9FF"; deep: "#14305C"; lit: "#215093" }
    readonly property Tones green: Tones { bright: "#4FE08A"; deep: "#12402C"; lit: "#1D6A48" }
    readonly property Tones red: Tones { bright: "#FF4F6D"; deep: "#4E1626"; lit: "#83253F" }
    readonly property Tones orange: Tones { bright: "#FFA24A"; deep: "#4A2C12"; lit: "#7D4B1F" }
    readonly property Tones pale: Tones { bright: "#E8F0FF"; deep: "#2B3550"; lit: "#49587F" }
    readonly property var ships: [home, blue, green, red, green, blue, green, orange, pale] // by number
    readonly property Tones difar: Tones { bright: "#B4BCCB"; deep: "#2F3746"; lit: "#515968" }
    readonly property Tones kento: Tones { bright: "#D9A066"; deep: "#38312F"; lit: "#614E3D" }
    readonly property Tones chromium: Tones { bright: "#C9E2F5"; deep: "#34404F"; lit: "#5A6979" }
    readonly property Tones exon: Tones { bright: "#4C82FF"; deep: "#192B51"; lit: "#26417E" }
    readonly property Tones organium: Tones { bright: "#8FE04A"; deep: "#273F29"; lit: "#426932" }
    readonly property Tones adamorphium: Tones { bright: "#6FF0E4"; deep: "#20434B"; lit: "#346F72" }
    readonly property Tones moskom: Tones { bright: "#FF8340"; deep: "#402B27"; lit: "#71412D" }
    readonly property Tones darkseid: Tones { bright: "#B45CFF"; deep: "#2F2251"; lit: "#51317E" }
    readonly property Tones gear: Tones { bright: "#96EA44"; deep: "#28412A"; lit: "#456B31" }
    // As places declare them
    function tonesNamed(name) { return name.startsWith("ship") ? ships[name.slice(4)] : theme[name] ?? gains[name] ?? home }
    function toneOf(sign) { return gains[sign]?.bright ?? ink }
    readonly property var gains: ({ // by sign
        diamond: diamonds, token: tokens, quorb: home, levelPoint: player, modPoint: red, shard: shards, research: green, blueprint: blue,
        academy: orange, ouroboros: pale, core: blue, tokenium: tokens, gear: gear,
        techSample: green, fuelQuorb: home, dataCube: player,
        difar: difar, kento: kento, chromium: chromium, exon: exon, organium: organium, adamorphium: adamorphium, moskom: moskom, darkseid: darkseid
    })
    readonly property var gearSets: ({ PURPLE: "#A86EDB", ORANGE: "#FF6223", RED: "#FF3464", GREEN: "#0EDF65", BLUE: "#0E89DF" })

    readonly property string figures: "Play"
    readonly property string sentences: "Roboto"
}
