import QtQuick
import Game.Kit
import Game.Profile

PlayerProfileController {
    id: page

    readonly property var shown: badges
    readonly property int firstToClaim: shown.findIndex(badge => badge.waits) // the tutorial points at its button

    signal noted(string message)
    signal celebrated(string picture, string name, Item cell)

    anchors.fill: parent
    onClaimed: (name, picture) => {
        for (let i = 0; i < cells.count; ++i) {
            if (shown[i].name === name)
                celebrated(picture, nameOf(name), cells.itemAt(i).portrait);
        }
    }
    onActiveChanged: {
        if (active && cells.itemAt(firstToClaim))
            OfferToTutorial(cells.itemAt(firstToClaim).claimButton);
    }

    function nameOf(badge) {
        return Texts.tr("badge_" + badge);
    }

    Flickable {
        id: scroll
        anchors.fill: parent
        anchors.margins: -Theme.spaceSmall // room for the shadows
        contentHeight: grid.height + Theme.spaceHuge
        clip: true
        boundsBehavior: Flickable.StopAtBounds

        Grid {
            id: grid
            x: Theme.spaceSmall
            y: Theme.spaceSmall
            columns: 3
            spacing: Theme.space
            LayoutMirroring.enabled: Theme.rightToLeft

            Repeater {
                id: cells
                model: page.shown.length

                BadgeCell {
                    required property int index

                    width: (page.width - 2 * grid.spacing) / 3
                    badge: page.shown[index] || null
                    name: badge ? page.nameOf(badge.name) : ""
                    onClaimed: page.ClaimBadge(badge.name)
                    Component.onCompleted: if (index === page.firstToClaim) page.OfferToTutorial(claimButton)
                    onAsked: page.noted(badge.condition)
                }
            }
        }
    }
}
