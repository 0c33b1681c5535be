import QtQuick
import Game.Core
import Game.Modules

// Shows the switches directly, without the explanation first.
VGGdprDisplaySimple {
    id: consent

    anchors.fill: parent
    active: false

    PopUpLayer {
        onBackPressed: consent.close()
    }

    ConsentFrame {
        consent: consent
    }
}
