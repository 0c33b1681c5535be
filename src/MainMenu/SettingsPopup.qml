import QtQuick
import Game.Kit
import Game.MainMenu

SettingsPopup {
    id: settings

    anchors.fill: parent
    active: false
    frame: popupFrame

    function say(key) {
        return Texts.tr(key, Texts.languageId);
    }

    PopupFrame {
        id: popupFrame
        title: settings.say("settings")
        spacing: Theme.spaceTiny

        ListRow {
            width: parent.width
            iconName: settings.sounds ? "UI/sound" : "UI/sound-off"
            title: settings.say("setting_sound")
            clickable: false

            Toggle {
                objectName: "sounds"
                label: settings.say("setting_sound")
                checked: settings.sounds
                onToggled: on => settings.sounds = on
            }
        }

        ListRow {
            width: parent.width
            visible: settings.canVibrate
            iconName: "UI/haptics"
            title: settings.say("setting_haptics")
            clickable: false

            Toggle {
                objectName: "haptics"
                label: settings.say("setting_haptics")
                checked: settings.haptics
                onToggled: on => settings.haptics = on
            }
        }

        ListRow {
            objectName: "language"
            width: parent.width
            iconName: "UI/language"
            title: settings.say("language")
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
            title: settings.say("account")
            arrow: true
            onClicked: settings.showAccount()
        }

        ListRow {
            objectName: "privacy"
            visible: settings.asksConsent
            width: parent.width
            iconName: "UI/lock"
            title: settings.say("setting_privacy")
            arrow: true
            onClicked: settings.askConsent()
        }

        ListRow {
            objectName: "rate"
            width: parent.width
            iconName: "UI/star"
            title: settings.say("setting_rate")
            arrow: true
            onClicked: settings.rate()
        }

        GameText {
            width: parent.width
            topPadding: Theme.spaceSmall
            text: settings.say("setting_version").replace("%version%", settings.version)
            size: Theme.textTiny
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
