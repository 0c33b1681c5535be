import QtQuick
import Game.Kit
import Game.Modules
import Game.Testers

// Asks for the tester's token.
VGQAPasskeyScreen {
    id: passkey

    signal logClicked

    anchors.fill: parent

    PopupFrame {
        title: "Testers' mode"
        closable: false

        GameText {
            width: parent.width
            text: "Your token for the publisher's server"
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }

        TextBox {
            objectName: "qaToken"
            width: parent.width
            hidden: true
            text: passkey.token
            placeholder: "Token"
            onTextChanged: passkey.token = text
            onAccepted: passkey.VerifyPassphrase()
        }

        GameText {
            width: parent.width
            visible: text !== ""
            text: passkey.error
            color: Theme.danger
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        GameText {
            id: version
            width: parent.width
            size: Theme.textSmall
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }

        VGVersionText { label: version }

        actions: [
            GameButton {
                kind: GameButton.Secondary
                text: "Log"
                onClicked: passkey.logClicked()
            },
            GameButton {
                objectName: "qaSubmitToken"
                enabled: passkey.token !== ""
                text: "Go on"
                onClicked: passkey.VerifyPassphrase()
            }
        ]
    }
}
