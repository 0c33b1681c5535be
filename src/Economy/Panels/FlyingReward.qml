import Game.Kit

Icon {
    property string resourceId

    objectName: "flyingReward"
    name: "GameResources/" + resourceId
    size: 140
}
