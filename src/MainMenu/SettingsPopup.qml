import QtQuick
import Game.Kit
import Game.MainMenu

SettingsPopup {
    id: settings

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("settings")
        spacing: Theme.spaceTiny

        ListRow {
            width: parent.width
            iconName: settings.sounds ? "UI/sound" : "UI/sound-off"
            title: Texts.tr("setting_sound")
            clickable: false

            Toggle {
                objectName: "sounds"
                label: Texts.tr("setting_sound")
                checked: settings.sounds
                onToggled: on => settings.sounds = on
            }
        }

        ListRow {
            width: parent.width
            iconName: "UI/haptics"
            title: Texts.tr("setting_haptics")
            clickable: false

            Toggle {
                objectName: "haptics"
                label: Texts.tr("setting_haptics")
                checked: settings.haptics
                onToggled: on => settings.haptics = on
            }
        }

        ListRow {
            objectName: "language"
            width: parent.width
            iconName: "UI/language"
            title: Texts.tr("language")
            arrow: true
            onClicked: settings.chooseLanguage()

            GameText {
                anchors.verticalCenter: parent.verticalCenter
                text: settings.languageName
                color: Theme.textSoft
            }
        }

        ListRow {
            objectName: "account"
            width: parent.width
            iconName: "UI/user"
            title: Texts.tr("account")
            arrow: true
            onClicked: settings.showAccount()

            Badge {
                anchors.verticalCenter: parent.verticalCenter
                dot: settings.suggestsLinking
            }
        }

        ListRow {
            objectName: "privacy"
            visible: settings.asksConsent
            width: parent.width
            iconName: "UI/lock"
            title: Texts.tr("setting_privacy")
            arrow: true
            onClicked: settings.askConsent()
        }

        ListRow {
            objectName: "rate"
            width: parent.width
            iconName: "UI/star"
            title: Texts.tr("setting_rate")
            arrow: true
            onClicked: settings.rate()
        }

        GameText {
            width: parent.width
            topPadding: Theme.spaceSmall
            text: Texts.tr("setting_version").replace("%version%", settings.version)
            size: Theme.textTiny
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
