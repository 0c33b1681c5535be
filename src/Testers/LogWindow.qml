import QtQuick
import Game.Kit
import Game.Modules
import Game.Testers

// Everything that the game has logged in this run, to search and to share.
VGLogWindow {
    id: logWindow

    active: false
    anchors.fill: parent
    onlyProblems: tabs.atRight
    search: searched.text

    PopupFrame {
        title: "Log"
        onCloseClicked: logWindow.Hide()

        LogTabs {
            id: tabs
            width: parent.width
            leftText: "All lines"
            rightText: "Problems"
        }

        TextBox {
            id: searched
            objectName: "logSearch"
            width: parent.width
            placeholder: "Search"
        }

        Rectangle {
            width: parent.width
            height: Math.min(900, logWindow.height - 1000)
            radius: Theme.radiusMedium
            color: Theme.text

            ListView {
                id: lines
                anchors.fill: parent
                anchors.margins: 20
                clip: true
                spacing: Theme.spaceTiny
                model: logWindow.lines
                onCountChanged: Qt.callLater(positionViewAtEnd)

                GameText {
                    anchors.centerIn: parent
                    visible: lines.count === 0
                    text: "Nothing found"
                    color: Theme.textOnAccent
                }

                delegate: GameText {
                    required property var modelData
                    width: lines.width
                    text: modelData.text
                    size: Theme.textTiny
                    color: [Theme.textOnAccent, Theme.gold, Theme.dangerLight][modelData.level]
                    wrapMode: Text.WrapAnywhere
                }
            }
        }

        StatusLine {
            id: sharing
            width: parent.width
            completeMessage: "The log is ready to be sent"
            failedMessage: "The log cannot be written"
        }

        actions: GameButton {
            objectName: "qaShareLogs"
            text: "Share"
            iconName: "UI/share"
            onClicked: sharing.ChangeProcessStatus(logWindow.share() ? ProcessStatusUI.Complete : ProcessStatusUI.Failed)
        }
    }
}
