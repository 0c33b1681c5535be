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
        title: Texts.tr("free_carousel")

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
                text: Texts.tr(nextIn.active ? "free_carousel_next" : "free_carousel_done")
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

        // Each row has two tiles, and every second row runs backwards. The first row starts on the side where the
        // language starts.
        Item {
            id: path
            readonly property real gap: Theme.spaceHuge
            readonly property real tileWidth: (width - gap) / 2
            readonly property real tileHeight: 330

            property real first: popup.current // animated, which moves all tiles to the next gift

            Behavior on first {
                NumberAnimation { duration: 400 }
            }

            function rowOf(place) {
                return place < 0 ? -1 : Math.floor(place / 2);
            }
            function columnOf(place) {
                const back = rowOf(place) % 2 === 1;
                return place < 0 ? 0 : back ? 1 - place % 2 : place % 2;
            }
            function between(side, index) {
                const from = Math.floor(index - first);
                const part = index - first - from;
                return side(from) * (1 - part) + (part > 0 ? side(from + 1) * part : 0);
            }

            visible: !popup.isOver
            width: parent.width
            height: Math.ceil((popup.offers.length - popup.current) / 2) * (tileHeight + gap) - gap

            Repeater {
                model: popup.offers

                Loader {
                    id: tile
                    required property int index
                    required property var modelData
                    readonly property int place: index - popup.current

                    asynchronous: true
                    width: path.tileWidth
                    height: path.tileHeight
                    x: Math.abs((Theme.rightToLeft ? 1 : 0) - path.between(path.columnOf, index)) * (width + path.gap)
                    y: path.between(path.rowOf, index) * (height + path.gap)
                    opacity: 1 + Math.min(0, index - path.first)
                    visible: opacity > 0
                    sourceComponent: CarouselTile {
                        objectName: "carouselOffer" + tile.index
                        modelData: tile.modelData
                        purchased: tile.index < popup.claimed
                        available: tile.place === 0 && !purchased
                        last: tile.index === popup.offers.length - 1
                        direction: tile.place % 2 !== 0 ? 90 : (path.columnOf(tile.place) === 0) === Theme.rightToLeft ? 180 : 0
                        onClaimed: popup.claim()
                        onAsked: {
                            bubble.tip = tile.mapToItem(popup, tile.width / 2, 40);
                            popup.ShowItemInfo(tile.index);
                        }
                    }
                }
            }
        }
    }

    RewardBubble {
        id: bubble
        property point tip

        x: tip.x - width / 2
        y: tip.y - height
        active: false
        visible: active
    }
}
