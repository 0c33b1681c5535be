import QtQuick
import Game.Core
import Game.Kit
import Game.Modules

// Explains what the game asks for. One button agrees, another opens the switches.
VGGdprDisplaySimpleWithSettings {
    id: consent

    anchors.fill: parent
    active: false

    PopUpLayer {
        onBackPressed: consent.close()
    }

    PopupFrame {
        visible: !consent.showsSettings
        title: Texts.tr("consent_title")
        closable: consent.closable
        onCloseClicked: consent.close()

        Item {
            width: parent.width
            height: 250

            Rectangle {
                anchors.centerIn: parent
                width: 230
                height: width
                radius: width / 2
                color: Theme.accentPale
            }

            Icon {
                anchors.centerIn: parent
                name: "UI/lock"
                size: 136
                color: Theme.accent
            }
        }

        GameText {
            width: parent.width
            text: Texts.tr("consent_message")
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        actions: [
            GameButton {
                objectName: "consentChoose"
                kind: GameButton.Secondary
                text: Texts.tr("consent_choose")
                harmless: true
                onClicked: consent.OnClickSettings()
            },
            GameButton {
                objectName: "consentAgree"
                text: Texts.tr("consent_agree")
                onClicked: consent.OnClickAgree()
            }
        ]
    }

    ConsentFrame {
        visible: consent.showsSettings
        consent: consent
    }
}
