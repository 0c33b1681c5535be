import QtQuick
import Game.Kit

// Numbers in a row, each above its label. All have the same size, and never touch.
Row {
    id: row

    property var figures: [] // list of [value, label]; a value is a number or a text
    property int size: Theme.textTitle
    readonly property real share: width / Math.max(1, figures.length)
    readonly property real fittingSize: {
        const widest = Math.max(1, ...figures.map(figure => metrics.advanceWidth(written(figure[0]))));
        return Math.floor(size * Math.min(1, (share - Theme.spaceLarge) / widest));
    }

    function written(value) {
        return typeof value === "number" ? Numbers.written(value, Theme.languageId) : value ?? "";
    }

    LayoutMirroring.enabled: Theme.rightToLeft

    FontMetrics {
        id: metrics
        font.family: Theme.fontFamily
        font.pixelSize: row.size
        font.bold: true
    }

    Repeater {
        model: row.figures.length

        Column {
            required property int index
            readonly property var figure: row.figures[index] || ["", ""]

            width: row.share

            GameText {
                width: parent.width
                text: row.written(parent.figure[0])
                size: row.fittingSize
                shrinks: false
                bold: true
                color: Theme.accent
                horizontalAlignment: Text.AlignHCenter
            }

            GameText {
                anchors.horizontalCenter: parent.horizontalCenter
                width: parent.width - Theme.spaceSmall
                text: parent.figure[1]
                size: Theme.textTiny
                color: Theme.textSoft
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }
}
