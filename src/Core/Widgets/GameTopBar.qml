import QtQuick
import Game.Core
import Game.Kit

// The back button, the title or the player's level, and the help button. More buttons can be added next to it.
TopBar {
    id: bar

    property string title
    readonly property alias noticePlace: place
    readonly property alias showsLevel: level.visible
    default property alias items: end.data
    property alias purse: beforeHelp.data

    backButton: back
    helpButton: help
    titleLabel: titleText
    playerLabel: level

    width: parent ? parent.width : 0
    height: Theme.headerHeight

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    IconButton {
        id: back
        objectName: "BackButton"
        anchors.left: parent.left
        anchors.leftMargin: 32
        anchors.verticalCenter: parent.verticalCenter
        iconName: "UI/back"
    }

    NoticePlace {
        id: place
        anchors.left: back.right
        anchors.right: end.left
        anchors.margins: 16
        height: parent.height
    }

    GameText {
        id: titleText
        readonly property real side: Math.max(back.width, end.width) + 56

        anchors.centerIn: parent
        width: parent.width - 2 * side
        opacity: place.titleOpacity
        text: bar.title
        size: Theme.textTitle
        bold: true
        horizontalAlignment: Text.AlignHCenter
    }

    // The level is large and centred on the results screen, and small next to the back button during the game.
    Rectangle {
        id: level
        visible: false
        width: levelText.implicitWidth + 64
        height: bar.onEndGameScreen ? 92 : 72
        x: bar.onEndGameScreen ? (parent.width - width) / 2
            : Theme.rightToLeft ? back.x - width - 16 : back.x + back.width + 16
        anchors.verticalCenter: parent.verticalCenter
        opacity: place.titleOpacity
        radius: height / 2
        color: Theme.accent

        GameText {
            id: levelText
            anchors.centerIn: parent
            text: Texts.fill(Texts.tr("player_level"), "level", bar.playerLevel)
            size: bar.onEndGameScreen ? Theme.textBody : Theme.textSmall
            bold: true
            color: Theme.textOnAccent
        }
    }

    Row {
        id: end
        anchors.right: parent.right
        anchors.rightMargin: 32
        anchors.verticalCenter: parent.verticalCenter
        spacing: 16

        Row {
            id: beforeHelp
            anchors.verticalCenter: parent.verticalCenter
        }

        IconButton {
            id: help
            objectName: "HelpButton"
            iconName: "UI/help"
        }
    }
}
