import QtQuick
import Game.Kit
import Game.Modules
import Game.Testers

// Stays over the game. It can be dragged anywhere, and folds to its first button.
VGQAFold {
    id: menu
    objectName: "qaFloatingMenu"

    property bool adsOn
    property bool isPaused
    property bool hasCustomMenu

    signal adsClicked
    signal logClicked
    signal debugClicked
    signal customMenuClicked
    signal pauseClicked
    signal homeClicked

    readonly property real margin: 40
    readonly property real padding: 6

    x: parent.width - width - margin
    y: 400
    width: Theme.touch + 2 * padding
    collapsedHeight: Theme.touch + 2 * padding
    contentHeight: buttons.height - Theme.touch
    onHeightChanged: {
        if (parent && parent.height > 0)
            keepWithinBoundary();
    }

    function keepWithinBoundary() {
        x = Math.max(margin, Math.min(x, parent.width - width - margin));
        y = Math.max(margin, Math.min(y, parent.height - height - margin));
    }

    VGGradient {
        anchors.fill: parent
        radius: Theme.radiusLarge
        vertex1: Qt.lighter(Theme.text, 1.6)
        vertex2: Theme.text
        opacity: 0.92
    }

    Handle { anchors.fill: parent }

    Item {
        anchors.fill: parent
        anchors.margins: menu.padding
        clip: true

        Column {
            id: buttons

            MenuButton {
                objectName: "qaExpand"
                iconName: menu.expanded ? "UI/close" : "UI/menu"
                onClicked: menu.expanded = !menu.expanded
            }
            MenuButton {
                objectName: "qaMenuAds"
                onClicked: {
                    menu.adsClicked();
                    tip.ShowTooltip(menu.adsOn ? "Ads are shown" : "No ads", 2);
                }

                GameText {
                    anchors.centerIn: parent
                    text: menu.adsOn ? "ads\non" : "ads"
                    size: Theme.textSmall
                    bold: true
                    horizontalAlignment: Text.AlignHCenter
                    color: menu.adsOn ? Qt.rgba(0, 1, 0.13333334, 1) : Qt.rgba(1, 0.7058824, 0.7058824, 1)
                }
            }
            MenuButton {
                objectName: "qaLog"
                iconName: "UI/search"
                onClicked: menu.logClicked()
            }
            MenuButton {
                objectName: "qaDebug"
                iconName: "UI/edit"
                onClicked: menu.debugClicked()
            }
            MenuButton {
                objectName: "qaCustomMenu"
                iconName: "UI/star"
                opacity: menu.hasCustomMenu ? 1 : 0.35
                onClicked: menu.customMenuClicked()
            }
            MenuButton {
                objectName: "qaPause"
                iconName: menu.isPaused ? "UI/play" : "UI/pause"
                onClicked: {
                    menu.pauseClicked();
                    tip.ShowTooltip(menu.isPaused ? "The game stands still" : "The game goes on", 2);
                }
            }
            MenuButton {
                objectName: "qaHome"
                iconName: "UI/home"
                onClicked: menu.homeClicked()
            }
        }
    }

    TooltipBubble {
        id: tip
        x: menu.x > menu.parent.width / 2 ? -width - Theme.space : menu.width + Theme.space
        y: menu.padding
    }

    component Handle: UIDrag {
        target: menu
        onFinishedDragging: menu.keepWithinBoundary()
    }

    component MenuButton: Handle {
        id: button
        property string iconName

        width: Theme.touch
        height: Theme.touch
        Accessible.role: Accessible.Button
        Accessible.name: objectName
        Accessible.onPressAction: button.clicked()

        Icon {
            anchors.centerIn: parent
            name: button.iconName
            size: Theme.touch / 2
            color: Theme.textOnAccent
        }
    }
}
