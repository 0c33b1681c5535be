import QtQuick
import Game.Core
import Game.Kit
import Game.Offers

FreeCarouselWindow {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame
    countdown: endsIn
    nextCountdown: nextIn
    infoBubble: bubble

    readonly property bool isOver: current >= offers.length

    PopupFrame {
        id: popupFrame
        title: Texts.tr("free_carousel", Texts.languageId)

        Countdown {
            id: endsIn
            anchors.horizontalCenter: parent.horizontalCenter
            visible: !popup.isOver
            size: Theme.textBody
        }

        Column {
            visible: popup.isOver
            width: parent.width
            spacing: Theme.space

            Icon {
                anchors.horizontalCenter: parent.horizontalCenter
                name: "Offers/free-gifts"
                size: 240
            }

            GameText {
                width: parent.width
                text: Texts.tr(nextIn.active ? "free_carousel_next" : "free_carousel_done", Texts.languageId)
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }

            Countdown {
                id: nextIn
                anchors.horizontalCenter: parent.horizontalCenter
                visible: active
                size: Theme.textButton
            }
        }

        // Two tiles in a row; each second row runs back.
        Item {
            id: path
            readonly property real gap: Theme.spaceHuge
            readonly property real tileWidth: (width - gap) / 2
            readonly property real tileHeight: 330

            visible: !popup.isOver
            width: parent.width
            height: Math.ceil((popup.offers.length - popup.current) / 2) * (tileHeight + gap) - gap

            Repeater {
                model: popup.offers

                CarouselTile {
                    id: tile
                    required property int index
                    readonly property int place: index - popup.current
                    readonly property int row: Math.floor(place / 2)
                    readonly property int column: row % 2 === 0 ? Math.abs(place % 2) : 1 - Math.abs(place % 2)

                    objectName: "carouselOffer" + index
                    width: path.tileWidth
                    height: path.tileHeight
                    x: column * (width + path.gap)
                    y: place < 0 ? -height - path.gap : row * (height + path.gap)
                    opacity: place < 0 ? 0 : 1
                    available: place === 0
                    last: index === popup.offers.length - 1
                    direction: place % 2 !== 0 ? 90 : column === 0 ? 0 : 180
                    onClaimed: popup.claim()
                    onAsked: {
                        const tip = tile.mapToItem(popup, tile.width / 2, 40);
                        popup.ShowItemInfo(index, tip.x, tip.y);
                    }

                    Behavior on x {
                        NumberAnimation { duration: 400 }
                    }
                    Behavior on y {
                        NumberAnimation { duration: 400 }
                    }
                    Behavior on opacity {
                        NumberAnimation { duration: 400 }
                    }
                }
            }
        }
    }

    RewardBubble {
        id: bubble
        active: false
        visible: active
    }
}
