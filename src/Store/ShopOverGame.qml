import QtQuick
import Game.Core
import Game.Store

ShopOverGame {
    id: layer

    anchors.fill: parent

    PopUpLayer {}

    ShopScreen {
        canGoBack: true
        onBackClicked: layer.close()
    }
}
