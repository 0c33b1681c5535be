import QtQuick
import Game.Calendar
import Game.Kit

PlayWithIap {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: popup.date
        spacing: Theme.space

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: "UI/calendar"
            size: 180
            color: Theme.accent
        }

        GameText {
            width: parent.width
            text: Texts.tr("calendar_unlock_message")
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        GameButton {
            objectName: "unlockForGems"
            width: parent.width
            kind: GameButton.Gold
            text: Texts.tr("calendar_unlock")
            priceText: popup.price
            priceIcon: "GameResources/GEM"
            onClicked: popup.payGems()
        }

        GameButton {
            objectName: "unlockForAd"
            width: parent.width
            kind: GameButton.Good
            enabled: popup.canUseAd
            iconName: "UI/video"
            text: Texts.tr("calendar_watch") + (popup.adsLeft !== "" ? " " + popup.adsLeft : "")
            onClicked: popup.watchAd()
        }
    }
}
