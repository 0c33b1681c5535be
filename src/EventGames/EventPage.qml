import QtQuick
import Game.Kit
import Game.Shell

// A screen of an event game, before the world of its landing page. The bar over it is a ScreenBar.
Page {
    id: page

    property string game // the folder of assets/Art that has its ground

    header: false
    canGoBack: false

    backdrop: Backdrop {
        anchors.fill: parent
        source: "qrc:/assets/Art/" + page.game + "/ground.svg"
        verticalAlignment: Image.AlignBottom // the land stays, and air is cut off
    }
}
