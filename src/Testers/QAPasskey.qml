import QtQuick
import Game.Kit
import Game.Testers

// The tester's token.
VGQAPasskeyScreen {
    id: passkey

    anchors.fill: parent

    PopupFrame {
        title: "Testers' mode"
        closable: false

        GameText {
            width: parent.width
            text: passkey.loading !== "" ? passkey.loading : "Your token for the publisher's server"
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

        actions: GameButton {
            objectName: "qaSubmitToken"
            enabled: passkey.token !== "" && passkey.loading === ""
            text: "Go on"
            onClicked: passkey.VerifyPassphrase()
        }
    }
}
