import QtQuick
import Game.Kit

// A progress bar that animates to each new `value` (0 to 1).
Item {
    id: bar

    property real value: 0
    property string text
    property color color: Theme.good
    property color colorLight: Qt.lighter(color, 1.1) // the text on it is white
    property color ground: Theme.surfaceLowest
    property bool animated: true
    property real textScale: 1

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    implicitWidth: 400
    implicitHeight: 56

    onValueChanged: if (!animated) rest.restart()

    // When the bar stands still, its end must be between two letters. Otherwise a letter would be half in each colour,
    // and a "1" would be unreadable.
    function besideLetters(length) {
        const at = (Theme.rightToLeft ? width - 4 - length : 4 + length) - label.x;
        if (!label.visible || rest.running || at <= 0 || at >= label.width)
            return length;
        const scale = label.width / metrics.advanceWidth(text);
        let gap = 0;
        for (let i = 1; i <= text.length; ++i) {
            const next = scale * metrics.advanceWidth(text.slice(0, i));
            if (Math.abs(next - at) < Math.abs(gap - at))
                gap = next;
        }
        return length + (Theme.rightToLeft ? at - gap : gap - at);
    }

    Timer {
        id: rest
        interval: 100
    }

    FontMetrics {
        id: metrics
        font: label.font
    }

    Accessible.role: Accessible.ProgressBar
    Accessible.name: text || Numbers.percent(Math.round(100 * fill.part), Theme.languageId)

    Rectangle {
        anchors.fill: parent
        radius: height / 2
        color: bar.ground
    }

    ShadedRect {
        id: fill
        readonly property real part: Math.max(0, Math.min(1, bar.value))

        anchors.left: parent.left
        anchors.leftMargin: 4
        anchors.verticalCenter: parent.verticalCenter
        height: parent.height - 8
        // Even the smallest progress is drawn as a full circle.
        width: part > 0 ? Math.max(height, bar.besideLetters(part * (parent.width - 8))) : 0
        visible: width > 0
        radius: height / 2
        light: bar.colorLight
        shade: bar.color

        Behavior on width {
            enabled: bar.animated
            NumberAnimation {
                duration: Theme.motionSlow
                easing.type: Easing.OutCubic
            }
        }
    }

    GameText {
        id: label
        visible: text !== ""
        anchors.centerIn: parent
        width: Math.min(implicitWidth, parent.width - parent.height) // not over the round ends
        text: bar.text
        size: Math.max(Theme.textLeast, Math.round(bar.height * 0.64))
        scale: bar.textScale
        bold: true
        Accessible.ignored: true
    }

    // The text again in another colour, visible where the bar is filled.
    Item {
        visible: label.visible && fill.visible
        anchors.fill: fill
        clip: true

        GameText {
            x: label.x - fill.x
            y: label.y - fill.y
            width: label.width
            height: label.height
            text: bar.text
            size: label.size
            scale: label.scale
            bold: true
            color: Theme.textOnAccent
            Accessible.ignored: true
        }
    }
}
