import QtQuick
import Game.Kit
import Game.Testers

// What the publisher's server shall send to this phone.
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
                readonly property real share: (width - 2 * spacing) / 3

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
                    width: tools.share
                    kind: GameButton.Secondary
                    text: "Debug"
                    onClicked: config.debugClicked()
                }
            }

            ListView {
                id: list
                anchors.top: tools.bottom
                anchors.bottom: foot.top
                anchors.topMargin: Theme.space
                anchors.bottomMargin: Theme.space
                width: parent.width
                clip: true
                spacing: Theme.space
                model: config.sections

                delegate: Column {
                    id: group
                    required property var modelData
                    property bool expanded: true

                    width: list.width

                    ListRow {
                        width: parent.width
                        iconName: group.modelData.isTest ? "UI/swap" : "UI/settings"
                        title: group.modelData.title
                        subtitle: group.modelData.isTest ? "A/B test" : "Configurations"
                        onClicked: group.expanded = !group.expanded

                        Icon {
                            anchors.verticalCenter: parent.verticalCenter
                            name: "UI/next"
                            size: 48
                            color: Theme.textSoft
                            rotation: group.expanded ? 90 : 0

                            Behavior on rotation {
                                NumberAnimation { duration: 200 }
                            }
                        }
                    }

                    Repeater {
                        model: group.expanded ? group.modelData.variables : []

                        Column {
                            id: variable
                            required property var modelData
                            property bool expanded: false

                            width: group.width

                            ListRow {
                                width: parent.width
                                iconName: variable.modelData.running ? "UI/play" : "UI/info"
                                iconColor: variable.modelData.running ? Theme.good : Theme.textSoft
                                title: variable.modelData.title
                                subtitle: variable.modelData.device
                                onClicked: variable.expanded = !variable.expanded

                                Toggle {
                                    objectName: "qa-" + variable.modelData.id
                                    label: variable.modelData.title
                                    checked: variable.modelData.on
                                    onToggled: on => config.toggle(group.modelData.isTest, variable.modelData.id, on)
                                }
                            }

                            GameText {
                                visible: variable.expanded && text !== ""
                                x: 136
                                width: parent.width - x
                                text: variable.modelData.params
                                size: Theme.textSmall
                                color: Theme.textSoft
                                wrapMode: Text.Wrap
                            }
                        }
                    }
                }
            }

            Column {
                id: foot
                anchors.bottom: parent.bottom
                width: parent.width
                spacing: Theme.spaceSmall

                ListRow {
                    width: parent.width
                    iconName: "UI/video"
                    title: "Ads"
                    subtitle: config.selected + " selected"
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
                    visible: config.isSubmitted
                    text: "Restart the game: your choice holds from then on."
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
