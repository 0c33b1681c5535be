import QtQuick
import Game.Kit
import Game.Tutorial

TutorialLesson {
    id: lesson

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("ftue_hint_title")
        closable: false
        spacing: Theme.spaceLarge

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: lesson.icon
            size: 190
        }

        GameText {
            width: parent.width
            text: lesson.description
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        actions: GameButton {
            objectName: "tutorialTryIt"
            text: Texts.tr("ftue_try_it")
            harmless: true
            onClicked: lesson.tryIt()
        }
    }
}
