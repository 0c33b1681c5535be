import QtQuick
import Game.Economy
import Game.Kit
import Game.Levels
import Game.Profile

PlayerProfilePageController {
    id: screen

    anchors.fill: parent

    function celebrate(picture, name, cell, then) {
        unlockScreen.open(picture, name, cell, then);
    }

    Page {
        title: Texts.tr("player_profile")
        onBackClicked: screen.LoadMainMenu()
        headerItems: BalanceCounter {}

        Card {
            id: head
            x: Theme.pageMargin
            width: parent.width - 2 * Theme.pageMargin
            padding: Theme.space

            Item {
                width: parent.width
                height: 190

                Rectangle {
                    id: portrait
                    anchors.left: parent.left
                    width: parent.height
                    height: width
                    radius: width / 2
                    color: Theme.accent

                    Icon {
                        anchors.centerIn: parent
                        name: screen.picture
                        size: parent.width - 16
                    }
                }

                Column {
                    anchors.left: portrait.right
                    anchors.right: edit.left
                    anchors.margins: Theme.space
                    anchors.verticalCenter: parent.verticalCenter
                    spacing: 2

                    GameText {
                        objectName: "profileName"
                        width: parent.width
                        text: screen.playerName || Texts.tr("profile_name_missing")
                        size: Theme.textButton
                        bold: true
                    }

                    GameText {
                        objectName: "profileTitle"
                        width: parent.width
                        text: screen.title || Texts.tr("profile_no_title")
                        size: Theme.textSmall
                        bold: true
                        color: screen.title ? Theme.accent : Theme.textSoft
                    }

                    Row {
                        width: parent.width
                        spacing: Theme.space

                        GameText {
                            id: level
                            text: Texts.fill(Texts.tr("player_level"), "level", screen.level)
                            size: Theme.textSmall
                            color: Theme.textSoft
                        }

                        WorldIQLabel {
                            width: parent.width - level.width - parent.spacing
                        }
                    }
                }

                IconButton {
                    id: edit
                    objectName: "editName"
                    anchors.right: parent.right
                    anchors.verticalCenter: parent.verticalCenter
                    iconName: "UI/edit"
                    label: Texts.tr("profile_name_title")
                    onClicked: namePopup.OpenNamingPopup()
                }
            }
        }

        Row {
            id: tabs
            x: Theme.pageMargin
            anchors.top: head.bottom
            anchors.topMargin: Theme.space
            width: parent.width - 2 * Theme.pageMargin
            LayoutMirroring.enabled: Theme.rightToLeft

            Repeater {
                model: [
                    { icon: "UI/user", text: "profile_avatars" },
                    { icon: "UI/trophy", text: "profile_badges" },
                    { icon: "UI/crown", text: "profile_titles" },
                    { icon: "UI/stats", text: "statistics_title" },
                    { icon: "UI/settings", text: "settings" }
                ]

                TabButton {
                    required property var modelData
                    required property int index

                    objectName: "profileTab" + index
                    width: shareOf(tabs)
                    iconName: modelData.icon
                    text: Texts.tr(modelData.text)
                    selected: screen.page === index
                    badge.dot: index === 0 ? screen.avatarNews : index === 1 && screen.badgeNews
                    onClicked: screen.page = index
                }
            }
        }

        Item {
            anchors.top: tabs.bottom
            anchors.topMargin: Theme.spaceSmall
            anchors.bottom: parent.bottom
            anchors.left: parent.left
            anchors.right: parent.right
            anchors.leftMargin: Theme.pageMargin
            anchors.rightMargin: Theme.pageMargin

            AvatarsPage {
                active: screen.page === PlayerProfilePageController.Avatars
                onChanged: screen.changed()
                onCelebrated: (picture, cell) => screen.celebrate(picture, "", cell, () => Refresh())
            }

            BadgesPage {
                active: screen.page === PlayerProfilePageController.Badges
                onChanged: screen.changed()
                onNoted: message => toast.show(message, "UI/lock")
                onCelebrated: (picture, name, cell) => screen.celebrate(picture, name, cell, () => RefreshBadges())
            }

            TitlesPage {
                active: screen.page === PlayerProfilePageController.Titles
                onWorn: screen.changed()
                onNoted: message => toast.show(message, "UI/lock")
            }

            StatisticsPage {
                active: screen.page === PlayerProfilePageController.Statistics
            }

            SettingsPage {
                active: screen.page === PlayerProfilePageController.Settings
                onChanged: screen.changed()
            }
        }
    }

    Toast {
        id: toast
        objectName: "profileNote"
    }

    UnlockScreen {
        id: unlockScreen
    }

    NamePopup {
        id: namePopup
        onRenamed: screen.changed()
    }
}
