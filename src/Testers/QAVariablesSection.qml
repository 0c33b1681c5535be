import QtQuick
import Game.Kit
import Game.Testers

// The configurations or the A/B tests: groups of rows, each with a switch and its parameters. All three can be folded.
VGQAFold {
    id: section

    property string title
    property var groups: []
    property var selected: [] // ids

    signal toggled(string id, bool on)

    width: parent.width
    expanded: true
    collapsedHeight: Theme.touch
    contentHeight: groupList.height
    clip: true

    Item {
        width: parent.width
        height: section.collapsedHeight

        GameText {
            anchors.verticalCenter: parent.verticalCenter
            text: section.title
            size: Theme.textTitle
            bold: true
        }

        Chevron {
            objectName: "qaChevron"
            anchors.right: parent.right
            anchors.rightMargin: 32
            expanded: section.expanded
        }

        PressArea {
            target: null
            label: section.title
            harmless: true
            onClicked: section.expanded = !section.expanded
        }
    }

    Content {
        id: groupList
        spacing: Theme.space
        bottomPadding: section.groups.length > 0 ? spacing : 0

        Repeater {
            model: section.groups

            VGQAFold {
                id: group
                required property var modelData

                objectName: "qaGroup-" + modelData.title
                width: groupList.width
                expanded: true
                collapsedHeight: groupHead.height
                contentHeight: rows.height
                clip: true

                Rectangle {
                    anchors.fill: parent
                    radius: Theme.radiusMedium
                    color: Theme.surface
                }

                ListRow {
                    id: groupHead
                    width: parent.width
                    iconName: group.modelData.isTest ? "UI/swap" : "UI/settings"
                    title: group.modelData.title
                    highlighted: true
                    onClicked: group.expanded = !group.expanded

                    Chevron { expanded: group.expanded }
                }

                Content {
                    id: rows

                    Repeater {
                        model: group.modelData.variables

                        Variable {}
                    }
                }
            }
        }
    }

    component Variable: VGQAFold {
        id: variable
        required property var modelData
        readonly property bool isOn: section.selected.includes(modelData.id)

        objectName: "qaRow-" + modelData.id
        width: section.width
        collapsedHeight: head.height
        contentHeight: params.height
        clip: true

        ListRow {
            id: head
            width: parent.width
            iconName: variable.modelData.running ? "UI/play" : "UI/info"
            iconColor: variable.modelData.running ? Theme.good : Theme.textSoft
            title: variable.modelData.title
            subtitle: variable.modelData.device
            onClicked: variable.expanded = !variable.expanded

            Toggle {
                objectName: "qa-" + variable.modelData.id
                label: variable.modelData.title
                checked: variable.isOn
                onToggled: on => section.toggled(variable.modelData.id, on)
            }
        }

        Content {
            id: params
            topPadding: 30
            bottomPadding: 30

            Repeater {
                model: variable.modelData.params

                Row {
                    id: param
                    required property var modelData
                    readonly property real half: (params.width - x - 32 - spacing) / 2

                    x: 136
                    spacing: Theme.space

                    GameText {
                        width: param.half
                        text: param.modelData.name
                        size: Theme.textSmall
                        color: Theme.textSoft
                        wrapMode: Text.Wrap
                    }

                    GameText {
                        width: param.half
                        text: param.modelData.value
                        size: Theme.textSmall
                        wrapMode: Text.Wrap
                    }
                }
            }
        }
    }

    // Placed below the head of the fold that contains it.
    component Content: Column {
        y: parent.collapsedHeight
        width: parent.width
        visible: parent.expanded || parent.height > y
    }

    component Chevron: Item {
        property bool expanded

        anchors.verticalCenter: parent.verticalCenter
        width: 48
        height: 48
        rotation: expanded ? 0 : -90

        Behavior on rotation {
            NumberAnimation { duration: 200 }
        }

        Icon {
            name: "UI/next"
            size: 48
            color: Theme.textSoft
            mirrors: false
            rotation: 90
        }
    }
}
