import QtQuick
import Quorbs

// The sign of a research: a flask that fills with its levels, and bears what the next one raises.
Picture {
    id: flask

    required property int research
    property real part // of its levels
    property bool boils
    property bool closed

    name: "flask-" + research + "-" + Math.round(6 * part) + "-" + Number(boils)
    tone: closed ? Theme.faint : toneOf(sign.value)
    width: 56 * Theme.unit; height: width

    function toneOf(sign) {
        const own = { generators: Theme.blue, fleet: Theme.blue, hourglass: Theme.pale, calendar: Theme.tokens, operation: Theme.shards, study: Theme.green, scientist: Theme.green }
        return (Theme.gains[sign] ?? own[sign] ?? Theme.orange).bright
    }

    Reading { id: sign; name: "ResearchLaboratory.RU" + flask.research + "Sign" }

    Picture {
        name: sign.value
        tone: flask.tone
        x: 18 * Theme.unit; y: 26 * Theme.unit
        width: 20 * Theme.unit; height: width
    }
}
