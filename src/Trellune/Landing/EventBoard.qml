import QtQuick
import Game.Kit
import Game.Leaderboard
import Game.Trellune

LeaderboardPanel {
    id: panel

    IconButton {
        id: help
        objectName: "boardHelp"
        anchors.right: parent.right
        anchors.top: parent.top
        iconName: "UI/help"
        onClicked: panel.OpenHelpPopup()
    }

    GameText {
        anchors.left: parent.left
        anchors.leftMargin: help.width
        anchors.right: help.left
        anchors.verticalCenter: help.verticalCenter
        text: Texts.tr("tab_leaderboard")
        size: Theme.textTitle
        bold: true
        horizontalAlignment: Text.AlignHCenter
    }

    ListView {
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.top: help.bottom
        anchors.topMargin: Theme.spaceSmall
        anchors.bottom: own.top
        anchors.bottomMargin: Theme.space
        clip: true
        spacing: Theme.spaceSmall
        boundsBehavior: Flickable.StopAtBounds
        model: panel.rows

        delegate: PlayerEntryRow {
            required property var modelData

            width: ListView.view.width
            entry: modelData
            own: modelData.rank === panel.ownEntry.rank
            onRewardClicked: panel.ShowReward(modelData.rank)
        }
    }

    PlayerEntryRow {
        id: own
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        entry: panel.ownEntry
        own: true
        canRename: panel.canRename
        onRenameClicked: panel.RequestNameChange()
        onRewardClicked: panel.ShowReward(panel.ownEntry.rank)
    }
}
