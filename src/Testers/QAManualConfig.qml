import QtQuick
import Game.Kit
import Game.Testers

// Chooses what the publisher's server sends to this phone.
VGQAManualConfigScreen {
    id: config

    signal cancelled
    signal debugClicked

    anchors.fill: parent

    Page {
        title: "Remote values"
        canGoBack: config.canCancel
        onBackClicked: config.cancelled()

        Item {
            anchors.fill: parent
            anchors.leftMargin: Theme.pageMargin
            anchors.rightMargin: Theme.pageMargin
            anchors.bottomMargin: Theme.pageMargin

            Row {
                id: tools
                width: parent.width
                spacing: Theme.space
                readonly property int count: config.canCancel ? 3 : 2
                readonly property real share: (width - (count - 1) * spacing) / count

                GameButton {
                    objectName: "qaLive"
                    width: tools.share
                    kind: config.isLive ? GameButton.Good : GameButton.Secondary
                    text: "Live"
                    onClicked: config.chooseLive()
                }
                GameButton {
                    width: tools.share
                    kind: GameButton.Secondary
                    text: "Clear"
                    onClicked: config.clearAll()
                }
                GameButton {
                    visible: config.canCancel
                    width: tools.share
                    kind: GameButton.Secondary
                    text: "Debug"
                    onClicked: config.debugClicked()
                }
            }

            Flickable {
                anchors.top: tools.bottom
                anchors.bottom: foot.top
                anchors.topMargin: Theme.space
                anchors.bottomMargin: Theme.space
                width: parent.width
                contentHeight: sections.height
                clip: true

                Column {
                    id: sections
                    width: parent.width

                    QAVariablesSection {
                        objectName: "qaConfigs"
                        title: "Configurations"
                        groups: config.groups.filter(group => !group.isTest)
                        selected: config.selected
                        onToggled: (id, on) => config.toggleConfig(id, on)
                    }

                    QAVariablesSection {
                        objectName: "qaTests"
                        title: "A/B tests"
                        groups: config.groups.filter(group => group.isTest)
                        selected: config.selected
                        onToggled: (id, on) => config.toggleCohort(id, on)
                    }
                }
            }

            Column {
                id: foot
                anchors.bottom: parent.bottom
                anchors.bottomMargin: config.bannerHeight
                width: parent.width
                spacing: Theme.spaceSmall

                ListRow {
                    width: parent.width
                    iconName: "UI/video"
                    title: "Ads"
                    clickable: false

                    Toggle {
                        objectName: "qaAds"
                        label: "Ads"
                        checked: config.adsOn
                        onToggled: on => config.adsOn = on
                    }
                }

                GameText {
                    width: parent.width
                    text: config.selected.length + " selected"
                    size: Theme.textSmall
                    color: Theme.textSoft
                    horizontalAlignment: Text.AlignHCenter
                }

                GameText {
                    width: parent.width
                    visible: config.isSubmitted
                    text: "Restart the game: your choice holds from then on."
                    size: Theme.textSmall
                    color: Theme.goodDeep
                    wrapMode: Text.Wrap
                    horizontalAlignment: Text.AlignHCenter
                }

                GameButton {
                    objectName: "qaSubmit"
                    width: parent.width
                    text: "Save"
                    onClicked: config.submit()
                }
            }
        }
    }
}
