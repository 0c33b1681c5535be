import QtQuick
import Game.Kit
import Game.PlayerStats

PlayerLevelCompleteScreen {
    id: screen

    anchors.fill: parent
    active: false
    z: 10

    medal: medal
    headline: headline
    rewardsParent: rewards
    claimButton: claim

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.accentLight }
            GradientStop { position: 1; color: Theme.accentDeep }
        }
    }

    MouseArea {
        anchors.fill: parent
        onPressed: screen.skipAnimation()
    }

    // Slowly rotating rays behind the medal. Rendered at low resolution because they are blurry anyway.
    Image {
        width: 2 * screen.height
        height: width
        x: (screen.width - width) / 2
        y: medal.y + (medal.height - height) / 2
        asynchronous: true // it is large, and not visible immediately
        source: Icons.source("UI/rays", "white")
        sourceSize: Qt.size(1024, 1024)
        opacity: 0.1

        RotationAnimation on rotation {
            from: 0
            to: 180
            duration: 30000
            running: screen.visible
        }
    }

    Item {
        id: medal
        readonly property real part: width / 480

        width: Math.min(480, screen.height * 0.26)
        height: width
        anchors.horizontalCenter: parent.horizontalCenter
        y: Theme.coveredAbove(screen) + Math.max(40, Math.min(screen.height * 0.14, screen.height * 0.38 - 470))

        Repeater {
            model: [
                { color: Theme.goldDeep, drop: 18, size: 480 },
                { color: Theme.gold, drop: 0, size: 480 },
                { color: Theme.goldLight, drop: 6, size: 400 }
            ]

            Icon {
                required property var modelData

                anchors.centerIn: parent
                anchors.verticalCenterOffset: modelData.drop * medal.part
                name: "UI/star"
                size: modelData.size * medal.part
                color: modelData.color
            }
        }

        GameText {
            anchors.centerIn: parent
            anchors.verticalCenterOffset: 22 * medal.part
            width: 210 * medal.part
            text: screen.level
            size: Math.round(Theme.textDisplay * medal.part)
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }
    }

    Column {
        id: headline
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.top: medal.bottom
        anchors.topMargin: 24
        width: screen.width - 2 * Theme.pageMargin
        spacing: Theme.spaceSmall

        GameText {
            width: parent.width
            text: Texts.tr("level_up_title")
            size: Theme.textDisplay
            bold: true
            color: Theme.textOnAccent
            horizontalAlignment: Text.AlignHCenter
        }

        GameText {
            width: parent.width
            text: Texts.tr("level_up_rewards")
            size: Theme.textButton
            color: Theme.textOnAccent
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
    }

    Row {
        id: rewards
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.top: headline.bottom
        anchors.topMargin: Theme.spaceLarge
        spacing: Theme.spaceLarge
    }

    Confetti {
        anchors.fill: parent
        running: screen.celebrates
    }

    GameButton {
        id: claim
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: parent.bottom
        anchors.bottomMargin: Theme.coveredBelow(screen) + Math.min(140, screen.height * 0.07)
        width: 640
        kind: GameButton.Good
        text: Texts.tr("level_up_claim")
        harmless: true
    }
}
