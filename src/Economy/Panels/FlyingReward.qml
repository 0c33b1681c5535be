import Game.Kit

Icon {
    property string resourceId

    name: "GameResources/" + resourceId
    size: 140
}
