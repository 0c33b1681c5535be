import QtQuick
import Game.Kit
import Game.Shell

LocalScreenView {
    id: screen

    anchors.fill: parent
    banner: bannerAd
    onNoted: (message, icon) => toast.show(message, icon)
    onAdChanged: {
        if (adShown) {
            countdown.duration = seconds * 1000;
            countdown.restart();
        }
    }

    Binding {
        target: Theme
        property: "emptyFoot"
        value: screen.emptyFoot
    }

    // As large as on a phone: 50 points high on a screen 360 points wide.
    Rectangle {
        id: bannerAd
        objectName: "bannerAd"
        anchors.bottom: parent.bottom
        width: parent.width
        height: width * 50 / 360 + Theme.safeBottom
        visible: false
        color: Theme.accentPale

        MouseArea {
            anchors.fill: parent
        }

        Item {
            width: parent.width
            height: parent.height - Theme.safeBottom

            Row {
                anchors.centerIn: parent
                spacing: Theme.space

                Icon {
                    anchors.verticalCenter: parent.verticalCenter
                    name: "UI/video"
                    size: 72
                    color: Theme.accent
                }

                GameText {
                    anchors.verticalCenter: parent.verticalCenter
                    text: Texts.tr("test_ad_title")
                    bold: true
                }
            }
        }
    }

    Rectangle {
        anchors.fill: parent
        visible: screen.adShown
        color: Theme.text

        // Blocks taps on what is below the ad.
        MouseArea {
            anchors.fill: parent
        }

        SafeArea {
            IconButton {
                objectName: "closeAd"
                anchors.top: parent.top
                anchors.right: parent.right
                anchors.margins: Theme.spaceLarge
                iconName: "UI/close"
                label: Texts.tr("test_ad_title")
                onClicked: screen.closeAd()
            }

            Column {
                anchors.centerIn: parent
                width: parent.width - 2 * Theme.pageMargin
                spacing: Theme.spaceLarge

                Icon {
                    anchors.horizontalCenter: parent.horizontalCenter
                    name: "UI/video"
                    size: 220
                    color: Theme.gold
                }

                GameText {
                    width: parent.width
                    text: Texts.tr("test_ad_title")
                    size: Theme.textTitle
                    bold: true
                    color: Theme.textOnAccent
                    horizontalAlignment: Text.AlignHCenter
                }

                GameText {
                    width: parent.width
                    text: Texts.tr("test_ad_note")
                    color: Theme.textOnAccent
                    horizontalAlignment: Text.AlignHCenter
                    wrapMode: Text.Wrap
                }

                GameProgressBar {
                    id: bar
                    width: parent.width
                    color: Theme.gold
                    animated: false

                    NumberAnimation on value {
                        id: countdown
                        running: false
                        from: 0
                        to: 1
                    }
                }

                GameText {
                    width: parent.width
                    visible: screen.rewarded
                    text: Texts.tr("test_ad_reward")
                    color: Theme.gold
                    bold: true
                    horizontalAlignment: Text.AlignHCenter
                    wrapMode: Text.Wrap
                }
            }
        }
    }

    Toast {
        id: toast
    }
}
