import QtQuick
import Game.Kit
import Game.Profile

PlayerAvatarController {
    id: page

    readonly property var shown: avatars

    signal celebrated(string picture, Item cell)

    anchors.fill: parent
    onUnlocked: (id, picture) => {
        for (let i = 0; i < shown.length; ++i) {
            if (shown[i].id === id)
                celebrated(picture, cells.itemAt(i).portrait);
        }
    }

    Row {
        id: types
        width: parent.width
        LayoutMirroring.enabled: Theme.rightToLeft

        Repeater {
            model: 4

            TabButton {
                required property int index

                objectName: "avatarType" + index
                width: shareOf(types)
                text: Texts.tr("avatar_type_" + index)
                selected: page.tab === index
                badge.dot: page.news[index] || false
                onClicked: {
                    scroll.contentY = 0;
                    page.LoadSelectedTypeOfAvatars(index);
                }
            }
        }
    }

    Flickable {
        id: scroll
        anchors.top: types.bottom
        anchors.topMargin: Theme.spaceSmall
        anchors.bottom: parent.bottom
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.margins: -Theme.spaceSmall // room for the shadows
        contentHeight: grid.height + Theme.spaceHuge
        interactive: contentHeight > height
        clip: true
        boundsBehavior: Flickable.StopAtBounds

        Grid {
            id: grid
            x: Theme.spaceSmall
            y: Theme.spaceSmall
            columns: page.shown.some(avatar => avatar.condition !== "") ? 2 : 3 // conditions need room for their text
            spacing: Theme.space
            LayoutMirroring.enabled: Theme.rightToLeft

            Repeater {
                id: cells
                model: page.mostInTab // the cells are reused for all tabs

                AvatarCell {
                    required property int index

                    visible: index < page.shown.length
                    width: (page.width - (grid.columns - 1) * grid.spacing) / grid.columns
                    avatar: page.shown[index] || null
                    name: Texts.tr("reward_name_avatar") + " " + (index + 1)
                    onChosen: page.OnClickedAvatar(avatar.id)
                    onBought: page.OnClickedBuyButton(avatar.id)
                    onClaimed: page.OnClickedClaimButton(avatar.id)
                }
            }
        }
    }
}
