import QtQuick
import Game.Kit
import Game.Modules

ListRow {
    id: row

    iconName: "UI/stats"
    title: "Count events"
    clickable: false

    Toggle {
        objectName: "analyticsConsent"
        label: row.title
        checked: tracking.accepted
        onToggled: on => tracking.accepted = on
    }

    VGAnalyticsTrackingButton { id: tracking }
}
