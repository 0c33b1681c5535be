import QtQuick
import Game.Kit
import Game.Shell

LocalWebPage {
    id: view

    anchors.fill: parent
    content: sheet

    Item {
        id: sheet
        width: view.width
        height: view.height

        // Blocks taps on what is below the page.
        MouseArea {
            anchors.fill: parent
        }

        Page {
            title: view.host
            onBackClicked: view.Hide()

            Flickable {
                anchors.fill: parent
                contentHeight: body.height + 2 * Theme.spaceLarge
                clip: true
                interactive: contentHeight > height
                boundsBehavior: Flickable.StopAtBounds

                GameText {
                    id: body
                    objectName: "webPage"
                    x: Theme.pageMargin
                    y: Theme.spaceLarge
                    width: parent.width - 2 * Theme.pageMargin
                    text: view.html
                    textFormat: Text.RichText
                    wrapMode: Text.Wrap
                }
            }

            Spinner {
                anchors.centerIn: parent
                running: view.loading
            }
        }
    }
}
