import QtQuick
import Game.Kit
import Game.Shell

// A screen of an event game, in front of the scenery of its landing page. The bar on top is a ScreenBar.
Page {
    id: page

    property string game // the folder in assets/Art with its background

    header: false
    canGoBack: false

    backdrop: Backdrop {
        anchors.fill: parent
        source: "qrc:/assets/Art/" + page.game + "/ground.svg"
        verticalAlignment: Image.AlignBottom // keeps the land and crops the sky
    }
}
