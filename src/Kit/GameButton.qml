import QtQuick

// A button with a label, an optional icon before it and an optional price after it.
Item {
    id: button

    enum Kind {
        Primary,
        Secondary,
        Quiet,
        Danger,
        Good,
        Gold
    }

    property int kind: GameButton.Primary
    property string text
    property string note // a small line below the label
    property string about // for screen readers: the effect of the button, if its label doesn't say it
    property string iconName
    property string priceText
    property string priceIcon
    property int textSize: Theme.textButton
    property int padding: 44
    property alias harmless: area.harmless
    property bool onPicture // for buttons on a picture: when disabled, the button is pale instead of transparent

    signal clicked

    readonly property var look: onPicture && !enabled ? offLook : looks[kind]
    readonly property var offLook: ({ top: pale(0.12), face: pale(0.2), edge: pale(0.45), text: Theme.textSoft })
    readonly property var looks: [
        { top: Theme.accentLight, face: Theme.accent, edge: Theme.accentDeep, text: Theme.textOnAccent },
        { top: Theme.surface, face: Theme.surface, edge: Theme.outline, text: Theme.text },
        { top: "transparent", face: "transparent", edge: "transparent", text: Theme.accent },
        { top: Theme.dangerLight, face: Theme.danger, edge: Theme.dangerDeep, text: Theme.textOnAccent },
        { top: Theme.goodLight, face: Theme.good, edge: Theme.goodDeep, text: Theme.textOnAccent },
        { top: Theme.goldLight, face: Theme.gold, edge: Theme.goldDeep, text: Theme.text }
    ]
    function pale(share) {
        return Qt.tint(Theme.surface, Qt.alpha(looks[kind].face, share));
    }
    readonly property bool flat: kind === GameButton.Quiet

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    // The width needed by everything except the label.
    readonly property real besideLabel: (mark.visible ? mark.width + row.spacing : 0)
        + (price.visible ? price.width + row.spacing : 0)

    implicitWidth: Math.max(320, Math.ceil(label.implicitWidth + besideLabel + 2 * padding))
    implicitHeight: Theme.buttonHeight
    opacity: enabled || onPicture ? 1 : 0.45

    Item {
        id: body
        anchors.fill: parent

        SoftShadow {
            under: edge
            drop: 8
            visible: !button.flat && button.enabled
        }

        Rectangle {
            id: edge
            anchors.fill: parent
            radius: face.radius
            color: button.look.edge
            visible: !button.flat
        }

        Item {
            id: face
            readonly property real radius: Math.min(Theme.radiusLarge, height / 2)

            anchors.fill: parent
            anchors.bottomMargin: button.flat ? 0 : Theme.edge

            ShadedRect {
                anchors.fill: parent
                visible: !button.flat
                radius: face.radius
                light: button.look.top
                shade: button.look.face
            }

            Rectangle {
                anchors.fill: parent
                visible: button.flat && area.pressed
                radius: face.radius
                color: Theme.accentPale
            }

            Row {
                id: row
                anchors.centerIn: parent
                spacing: 20

                Icon {
                    id: mark
                    visible: button.iconName !== ""
                    name: button.iconName
                    size: Math.round(button.textSize * 1.2)
                    color: button.look.text
                    anchors.verticalCenter: parent.verticalCenter
                }

                Column {
                    visible: label.text !== ""
                    anchors.verticalCenter: parent.verticalCenter

                    GameText {
                        id: label
                        width: Math.min(Math.ceil(implicitWidth), button.width - 2 * button.padding - button.besideLabel)
                        height: face.height - 20 - (second.visible ? second.height : 0)
                        // A long label wraps before it shrinks.
                        wrapMode: Text.WordWrap
                        shrinks: true
                        lineHeight: Theme.lineHeight(0.9)
                        text: button.text
                        size: button.textSize
                        Accessible.ignored: true // the button itself is read out
                        bold: true
                        color: button.look.text
                        horizontalAlignment: Text.AlignHCenter
                    }

                    GameText {
                        id: second
                        visible: text !== ""
                        anchors.horizontalCenter: parent.horizontalCenter
                        text: button.note
                        size: Theme.textTiny
                        color: button.look.text
                        opacity: 0.75
                        Accessible.ignored: true
                    }
                }

                Rectangle {
                    id: price
                    visible: button.priceText !== ""
                    width: priceRow.width + 40
                    height: Math.min(84, face.height - 32)
                    radius: height / 2
                    color: "#29000000"
                    anchors.verticalCenter: parent.verticalCenter

                    Row {
                        id: priceRow
                        anchors.centerIn: parent
                        spacing: 10

                        Icon {
                            visible: button.priceIcon !== ""
                            name: button.priceIcon
                            size: 56
                            color: button.look.text
                            anchors.verticalCenter: parent.verticalCenter
                        }

                        GameText {
                            text: button.priceText
                            size: Theme.textBody
                            bold: true
                            color: button.look.text
                            Accessible.ignored: true
                            anchors.verticalCenter: parent.verticalCenter
                        }
                    }
                }
            }
        }
    }

    PressArea {
        id: area
        target: body
        costsGems: button.priceIcon === "GameResources/GEM" && button.priceText !== ""
        label: Spoken.all([button.about, button.text, button.note, Spoken.icon(button.iconName),
            button.priceText && Spoken.amount(button.priceIcon, button.priceText)])
        onClicked: button.clicked()
    }
}
