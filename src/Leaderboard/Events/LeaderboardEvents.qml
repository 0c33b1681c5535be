import QtQuick
import Game.Core
import Game.Kit
import Game.Leaderboard

LeaderboardEventController {
    id: screen

    anchors.fill: parent
    anchors.bottomMargin: -Theme.emptyFoot
    active: false
    backButton: page.backButton

    PopUpLayer {}

    Page {
        id: page
        title: Texts.tr("leaderboard_events")
        onBackClicked: screen.ClosePanel()

        Flickable {
            anchors.fill: parent
            contentHeight: list.height + 2 * Theme.spaceLarge
            clip: true
            boundsBehavior: Flickable.StopAtBounds

            Column {
                id: list
                x: Theme.pageMargin
                y: Theme.spaceSmall
                width: parent.width - 2 * Theme.pageMargin
                spacing: Theme.spaceLarge

                Repeater {
                    model: screen.cards

                    Loader {
                        id: place
                        required property int index
                        required property var modelData

                        asynchronous: true
                        width: list.width
                        sourceComponent: EventCard {
                            objectName: "eventCard" + place.modelData.mode
                            event: place.modelData
                            timer: screen.timers[place.index] || ""
                            onGoClicked: screen.GoToEvent(place.modelData.mode)
                        }
                    }
                }
            }
        }
    }
}
