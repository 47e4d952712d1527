import QtQuick
import Quorbs

// Tech upgrades: for each mark a pair that raises what its generators put out.
Page {
    Reading { id: listed; name: "UnlockHandler.TechPairsListed" }

    QuorbsHero { id: hero; visible: !Theme.isBesideHome; y: 4 * Theme.unit }
    List {
        above: Theme.isBesideHome ? null : hero
        count: listed.value
        row: UpgradePair { required property int number; mark: number; width: ListView.view.width }
    }
}
