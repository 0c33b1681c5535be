import QtQuick
import Game.Kit

Icon {
    z: 20
    name: "GameResources/EVENT_TOKEN_VQ"
    size: 80
}
