import QtQuick
import Game.Kit
import Game.Seltrane

MoreKeysPopup {
    id: popup

    anchors.fill: parent
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("event_get_tokens_title")

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: "GameResources/EVENT_TOKEN_VQ"
            size: 200
        }

        Repeater {
            model: popup.features

            ListRow {
                required property int index
                required property var modelData

                width: parent ? parent.width : 0
                iconName: modelData.icon
                title: Texts.tr(modelData.text)
                arrow: true
                onClicked: popup.go(index)
            }
        }
    }
}
