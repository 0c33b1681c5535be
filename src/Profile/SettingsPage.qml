import QtQuick
import Game.Accounts
import Game.Kit
import Game.Profile

PlayerSettingsController {
    id: page

    anchors.fill: parent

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
                title: Texts.tr("language")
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
                iconName: "UI/haptics"
                title: Texts.tr("setting_haptics")
                clickable: false

                Toggle {
                    objectName: "profileHaptics"
                    label: Texts.tr("setting_haptics")
                    checked: page.haptics
                    onToggled: on => page.haptics = on
                }
            }

            ListRow {
                objectName: "profileAccount"
                width: parent.width
                iconName: "UI/user"
                title: Texts.tr("account")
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
                        text: Texts.tr("account_unlink")
                        harmless: true // it asks first
                        onClicked: page.LogOutWithProvider(link.modelData.id)
                    }
                }
            }

            ListRow {
                objectName: "profileHelp"
                width: parent.width
                iconName: "UI/help"
                title: Texts.tr("setting_help")
                arrow: true
                onClicked: page.OpenFAQ()
            }

            ListRow {
                objectName: "profileCommunity"
                width: parent.width
                iconName: "UI/heart"
                title: Texts.tr("setting_community")
                arrow: true
                onClicked: page.OpenFacebook()
            }

            ListRow {
                objectName: "profilePrivacy"
                width: parent.width
                iconName: "UI/lock"
                title: Texts.tr("setting_privacy_policy")
                arrow: true
                onClicked: page.OpenPrivacyPolicy()
            }

            ListRow {
                visible: page.canRestore
                width: parent.width
                iconName: "UI/reset"
                title: Texts.tr("setting_restore")
                arrow: true
                onClicked: page.RestorePurchases()
            }

            GameText {
                width: parent.width
                topPadding: Theme.space
                text: Texts.tr("setting_version").replace("%version%", page.version)
                size: Theme.textTiny
                color: Theme.textSoft
                horizontalAlignment: Text.AlignHCenter
            }

            GameText {
                visible: page.playerId !== ""
                width: parent.width
                text: Texts.tr("setting_player_id") + "\n" + page.playerId
                size: Theme.textTiny
                color: Theme.textSoft
                wrapMode: Text.WrapAnywhere
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }
}
