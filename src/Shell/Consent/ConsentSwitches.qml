import QtQuick
import Game.Core
import Game.Modules

// The switches at once.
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
