import QtQuick
import Game.Kit

// A button for one provider, as described by loginButton().
ListRow {
    id: row

    required property var modelData

    objectName: "provider" + modelData.id
    width: parent.width
    iconName: modelData.icon
    title: modelData.name
    subtitle: Texts.tr(modelData.isLinked ? "account_linked" : "account_link")
    clickable: !modelData.isLinked
    arrow: !modelData.isLinked

    Icon {
        anchors.verticalCenter: parent.verticalCenter
        visible: row.modelData.isLinked
        name: "UI/check"
        color: Theme.good
    }

    Counter {
        anchors.verticalCenter: parent.verticalCenter
        visible: row.modelData.reward > 0
        iconName: "GameResources/GEM"
        text: Numbers.gain(row.modelData.reward, Texts.languageId)
        clickable: false
    }
}
