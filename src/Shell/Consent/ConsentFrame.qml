import QtQuick
import Game.Kit
import Game.Modules

// The switches of a consent popup, and the button that confirms them.
PopupFrame {
    id: frame

    required property VGGdprDisplaySimple consent

    title: say("consent_title")
    closable: consent.closable
    onCloseClicked: consent.close()
    spacing: Theme.spaceTiny

    function say(key) {
        return Texts.tr(key, Texts.languageId);
    }

    ListRow {
        width: parent.width
        iconName: "UI/video"
        title: frame.say("consent_ads")
        subtitle: frame.say("consent_ads_note")
        clickable: false

        Toggle {
            objectName: "consent_ads"
            label: frame.say("consent_ads")
            checked: frame.consent.targetedAdvertising
            onToggled: on => frame.consent.targetedAdvertising = on
        }
    }

    ListRow {
        width: parent.width
        iconName: "UI/stats"
        title: frame.say("consent_analytics")
        subtitle: frame.say("consent_analytics_note")
        clickable: false

        Toggle {
            objectName: "consent_analytics"
            label: frame.say("consent_analytics")
            checked: frame.consent.analytics
            onToggled: on => frame.consent.analytics = on
        }
    }

    ListRow {
        width: parent.width
        iconName: "UI/user"
        title: frame.say("consent_age")
        subtitle: frame.say("consent_age_note")
        clickable: false

        Toggle {
            objectName: "consent_age"
            label: frame.say("consent_age")
            checked: frame.consent.aboveAgeLimit
            onToggled: on => frame.consent.aboveAgeLimit = on
        }
    }

    actions: GameButton {
        objectName: "consentConfirm"
        enabled: frame.consent.canConfirm
        text: frame.say("consent_confirm")
        onClicked: frame.consent.ValidateGDPR()
    }
}
