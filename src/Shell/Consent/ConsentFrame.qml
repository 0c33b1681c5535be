import QtQuick
import Game.Kit
import Game.Modules

// A consent popup with switches and a button to confirm them.
PopupFrame {
    id: frame

    required property VGGdprDisplaySimple consent

    title: Texts.tr("consent_title")
    closable: consent.closable
    onCloseClicked: consent.close()
    spacing: Theme.spaceTiny

    ListRow {
        width: parent.width
        iconName: "UI/video"
        title: Texts.tr("consent_ads")
        subtitle: Texts.tr("consent_ads_note")
        wraps: true
        clickable: false

        Toggle {
            objectName: "consent_ads"
            label: Texts.tr("consent_ads")
            checked: frame.consent.targetedAdvertising
            onToggled: on => frame.consent.targetedAdvertising = on
        }
    }

    ListRow {
        width: parent.width
        iconName: "UI/stats"
        title: Texts.tr("consent_analytics")
        subtitle: Texts.tr("consent_analytics_note")
        wraps: true
        clickable: false

        Toggle {
            objectName: "consent_analytics"
            label: Texts.tr("consent_analytics")
            checked: frame.consent.analytics
            onToggled: on => frame.consent.analytics = on
        }
    }

    ListRow {
        width: parent.width
        iconName: "UI/user"
        title: Texts.tr("consent_age")
        subtitle: Texts.tr("consent_age_note")
        wraps: true
        clickable: false

        Toggle {
            objectName: "consent_age"
            label: Texts.tr("consent_age")
            checked: frame.consent.aboveAgeLimit
            onToggled: on => frame.consent.aboveAgeLimit = on
        }
    }

    actions: GameButton {
        objectName: "consentConfirm"
        enabled: frame.consent.canConfirm
        text: Texts.tr("consent_confirm")
        onClicked: frame.consent.ValidateGDPR()
    }
}
