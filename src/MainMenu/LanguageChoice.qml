import QtQuick
import Game.Kit
import Game.MainMenu

LanguageChoice {
    id: choice

    anchors.fill: parent

    Page {
        title: choice.isFirst ? "" : Texts.tr("language")
        canGoBack: !choice.isFirst
        header: !choice.isFirst
        onBackClicked: choice.close()

        Column {
            id: greeting
            visible: choice.isFirst
            anchors.top: parent.top
            anchors.topMargin: Theme.spaceHuge
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - 2 * Theme.pageMargin
            height: visible ? implicitHeight : 0
            spacing: Theme.spaceSmall

            GameText {
                width: parent.width
                text: Texts.tr("language_welcome")
                size: Theme.textHeadline
                bold: true
                horizontalAlignment: Text.AlignHCenter
            }

            GameText {
                width: parent.width
                text: Texts.tr("language_question")
                color: Theme.textSoft
                horizontalAlignment: Text.AlignHCenter
            }
        }

        Grid {
            id: grid
            readonly property real room: parent.height - greeting.height - 3 * Theme.spaceHuge

            anchors.top: greeting.visible ? greeting.bottom : parent.top
            anchors.topMargin: greeting.visible ? Theme.spaceHuge : Theme.space
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - 2 * Theme.pageMargin
            columns: 2
            spacing: Theme.space

            Repeater {
                model: choice.languages

                Loader {
                    id: place
                    required property var modelData

                    asynchronous: true // many need a font of their own
                    width: (grid.width - grid.spacing) / 2
                    height: Math.min(300, grid.room / 5 - grid.spacing)
                    sourceComponent: SelectorTile {
                        objectName: "language" + place.modelData.id
                        iconName: "Languages/" + place.modelData.id
                        text: place.modelData.nativeName
                        languageId: place.modelData.id
                        selected: place.modelData.name === choice.selected
                        onClicked: choice.choose(place.modelData.name)
                    }
                }
            }
        }
    }
}
