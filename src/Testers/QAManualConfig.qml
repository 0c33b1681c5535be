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

            ListView {
                id: list

                // Which of the two sections are unfolded: the configurations, and the A/B tests.
                property var unfolded: [true, true]
                readonly property var rows: {
                    const rows = [];
                    for (const isTest of [false, true]) {
                        rows.push({header: isTest ? "A/B tests" : "Configurations", isTest: isTest});
                        if (unfolded[Number(isTest)])
                            rows.push(...config.groups.filter(group => group.isTest === isTest));
                    }
                    return rows;
                }

                anchors.top: tools.bottom
                anchors.bottom: foot.top
                anchors.topMargin: Theme.space
                anchors.bottomMargin: Theme.space
                width: parent.width
                clip: true
                spacing: Theme.space
                model: rows

                delegate: Loader {
                    required property var modelData
                    readonly property var row: modelData
                    width: list.width
                    sourceComponent: modelData.header ? header : group
                }
            }

            Component {
                id: header

                Item {
                    readonly property bool isTest: parent.row.isTest
                    readonly property bool expanded: list.unfolded[Number(isTest)]

                    implicitHeight: 90

                    GameText {
                        anchors.verticalCenter: parent.verticalCenter
                        text: parent.parent.row.header
                        size: Theme.textTitle
                        bold: true
                    }

                    Chevron {
                        anchors.right: parent.right
                        anchors.rightMargin: 32
                        expanded: parent.expanded
                    }

                    PressArea {
                        target: null
                        label: parent.parent.row.header
                        onClicked: {
                            const unfolded = list.unfolded.slice();
                            unfolded[Number(parent.isTest)] = !parent.expanded;
                            list.unfolded = unfolded;
                        }
                    }
                }
            }

            Component {
                id: group

                Column {
                    id: variables
                    readonly property var row: parent.row
                    property bool expanded: true

                    ListRow {
                        width: parent.width
                        iconName: variables.row.isTest ? "UI/swap" : "UI/settings"
                        title: variables.row.title
                        onClicked: variables.expanded = !variables.expanded

                        Chevron { expanded: variables.expanded }
                    }

                    Repeater {
                        model: variables.expanded ? variables.row.variables : []

                        Column {
                            id: variable
                            required property var modelData
                            readonly property bool isOn: config.selected.includes(modelData.id)
                            property bool expanded: false

                            width: variables.width
                            onIsOnChanged: toggle.checked = isOn

                            ListRow {
                                width: parent.width
                                iconName: variable.modelData.running ? "UI/play" : "UI/info"
                                iconColor: variable.modelData.running ? Theme.good : Theme.textSoft
                                title: variable.modelData.title
                                subtitle: variable.modelData.device
                                onClicked: variable.expanded = !variable.expanded

                                Toggle {
                                    id: toggle
                                    objectName: "qa-" + variable.modelData.id
                                    label: variable.modelData.title
                                    checked: variable.isOn
                                    onToggled: on => variables.row.isTest ? config.toggleCohort(variable.modelData.id, on)
                                                                       : config.toggleConfig(variable.modelData.id, on)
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
                                bottomPadding: 30
                            }
                        }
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

    component Chevron: Icon {
        property bool expanded

        anchors.verticalCenter: parent.verticalCenter
        name: "UI/next"
        size: 48
        color: Theme.textSoft
        rotation: expanded ? 90 : 0

        Behavior on rotation {
            NumberAnimation { duration: 200 }
        }
    }
}
