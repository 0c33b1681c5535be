import QtQuick
import Game.Accounts
import Game.Kit
import Game.Profile

PlayerSettingsController {
    id: page

    anchors.fill: parent

    function say(key) {
        return Texts.tr(key, Texts.languageId);
    }

    Flickable {
        anchors.fill: parent
        contentHeight: column.height + Theme.spaceHuge
        interactive: contentHeight > height
        clip: true
        boundsBehavior: Flickable.StopAtBounds

        Column {
            id: column
            width: parent.width
            spacing: Theme.spaceSmall

            ListRow {
                objectName: "profileLanguage"
                width: parent.width
                iconName: "UI/language"
                title: page.say("language")
                arrow: true
                onClicked: page.SelectLanguage()

                GameText {
                    anchors.verticalCenter: parent.verticalCenter
                    text: page.languageName
                    color: Theme.textSoft
                }
            }

            ListRow {
                width: parent.width
                visible: page.canVibrate
                iconName: "UI/haptics"
                title: page.say("setting_haptics")
                clickable: false

                Toggle {
                    objectName: "profileHaptics"
                    label: page.say("setting_haptics")
                    checked: page.haptics
                    onToggled: on => page.haptics = on
                }
            }

            ListRow {
                objectName: "profileAccount"
                width: parent.width
                iconName: "UI/user"
                title: page.say("account")
                arrow: true
                onClicked: page.SaveProgress()
            }

            Repeater {
                model: page.offered

                LoginButton {
                    objectName: "link" + modelData.id
                    onClicked: page.LinkWithProvider(modelData.id)
                }
            }

            Repeater {
                model: page.linked

                ListRow {
                    id: link

                    required property var modelData

                    width: column.width
                    iconName: "UI/link"
                    title: modelData.name
                    clickable: false

                    GameButton {
                        objectName: "unlink" + link.modelData.id
                        anchors.verticalCenter: parent.verticalCenter
                        height: 108
                        kind: GameButton.Secondary
                        textSize: Theme.textSmall
                        text: page.say("account_unlink")
                        onClicked: page.LogOutWithProvider(link.modelData.id)
                    }
                }
            }

            ListRow {
                objectName: "profileHelp"
                width: parent.width
                iconName: "UI/help"
                title: page.say("setting_help")
                arrow: true
                onClicked: page.OpenFAQ()
            }

            ListRow {
                objectName: "profileCommunity"
                width: parent.width
                iconName: "UI/heart"
                title: page.say("setting_community")
                arrow: true
                onClicked: page.OpenFacebook()
            }

            ListRow {
                objectName: "profilePrivacy"
                width: parent.width
                iconName: "UI/lock"
                title: page.say("setting_privacy_policy")
                arrow: true
                onClicked: page.OpenPrivacyPolicy()
            }

            ListRow {
                visible: page.canRestore
                width: parent.width
                iconName: "UI/reset"
                title: page.say("setting_restore")
                arrow: true
                onClicked: page.RestorePurchases()
            }

            GameText {
                width: parent.width
                topPadding: Theme.space
                text: page.say("setting_version").replace("%version%", page.version)
                size: Theme.textTiny
                color: Theme.textSoft
                horizontalAlignment: Text.AlignHCenter
            }

            GameText {
                visible: page.playerId !== ""
                width: parent.width
                text: page.say("setting_player_id") + "\n" + page.playerId
                size: Theme.textTiny
                color: Theme.textSoft
                wrapMode: Text.WrapAnywhere
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }
}
