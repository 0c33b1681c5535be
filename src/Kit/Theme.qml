pragma Singleton
import QtQuick
import Game.Kit

// The look of the game in one place. Lengths are in canvas units: the canvas is 1080 units wide.
QtObject {
    // --- Language and screen ---

    // Without the engine's `Texts`, a page is in English.
    property string languageId: typeof Texts === "undefined" ? "EN" : Texts.languageId
    // Window pixels per canvas unit, so that icons are drawn sharply at their real size.
    property real pixelScale: Icons.pixelScale
    // Heights of the notch and the home bar, which cover the edges of the screen. Set by the platform.
    property real safeTop: 0
    property real safeBottom: 0
    // The height of the space reserved for a banner that isn't shown at the moment. Pages over the scene cover it.
    property real emptyFoot: 0

    // How much of an item the notch covers: less, or nothing, if the item doesn't reach the edge of the screen.
    function coveredAbove(item) {
        let free = 0;
        for (; safeTop > 0 && item?.parent?.parent; item = item.parent)
            free += item.y;
        return Math.max(0, Math.min(safeTop, safeTop - free));
    }
    function coveredBelow(item) {
        let free = 0;
        for (; safeBottom > 0 && item?.parent?.parent; item = item.parent)
            free += item.parent.height - item.y - item.height;
        return Math.max(0, Math.min(safeBottom, safeBottom - free));
    }

    // Emitted by everything that can be tapped, for the click sound and vibration.
    signal tapped

    readonly property bool rightToLeft: languageId === "AR"
    readonly property string fontFamily: Fonts.familyOf(languageId)

    // Reduces the line spacing, but less in Arabic, whose letters are taller.
    function lineHeight(wanted) {
        return rightToLeft ? Math.max(wanted, 0.88) : wanted;
    }

    // --- Surfaces ---
    readonly property color background: "#F8EEDF"
    readonly property color backgroundTop: "#FDF6EA"
    readonly property color backgroundBottom: "#F1E0CB"
    readonly property color surface: "#FFFDF8"
    readonly property color surfaceLow: "#F1E5D5"
    readonly property color surfaceLowest: "#E6D6C2"
    readonly property color outline: "#DFCDB7"
    readonly property color dim: "#B31F1430"

    // --- Text ---
    readonly property color text: "#2E2140"
    readonly property color textSoft: "#6A5B74"
    readonly property color textOnAccent: "#FFFFFF"

    // --- Actions and states; "Deep" is for edges, and for text on a light background ---
    readonly property color accent: "#6A40B5"
    readonly property color accentLight: "#8259CC"
    readonly property color accentDeep: "#472784"
    readonly property color accentPale: "#EBE1F6"
    readonly property color good: "#0C8474"
    readonly property color goodLight: "#1BA08D"
    readonly property color goodDeep: "#075C51"
    readonly property color goodPale: "#D5EDE6"
    readonly property color warning: "#DB7500"
    readonly property color warningLight: "#F2982A"
    readonly property color warningDeep: "#9C4F00"
    readonly property color warningPale: "#FDE8CB"
    readonly property color danger: "#D23B4B"
    readonly property color dangerLight: "#E65C69"
    readonly property color dangerDeep: "#962433"
    readonly property color dangerPale: "#FADFDD"
    readonly property color gold: "#F5B82E"
    readonly property color goldLight: "#FFD666"
    readonly property color goldDeep: "#C98A0B"
    readonly property color alert: "#F2565F" // for text on a dark background

    // --- Letters. Dark, medium and pale, so that colour-blind players can tell them apart by brightness ---
    readonly property color correct: good
    readonly property color correctDeep: goodDeep
    readonly property color correctText: "#FFFFFF"
    readonly property color misplaced: "#E88A0C"
    readonly property color misplacedDeep: "#AF5F00"
    readonly property color misplacedText: "#2E2140"
    readonly property color absent: "#CDBFC3"
    readonly property color absentDeep: "#B2A2A8"
    readonly property color absentText: "#584A60"
    readonly property color tile: surface
    readonly property color tileEdge: outline
    readonly property color tileText: text
    readonly property color key: surface
    readonly property color keyEdge: "#D3BFA8"

    // --- Type sizes ---
    readonly property int textLeast: 33 // 11 pixels in a window 360 pixels wide
    readonly property int textTiny: 34
    readonly property int textSmall: 36
    readonly property int textBody: 44
    readonly property int textButton: 52
    readonly property int textTitle: 64
    readonly property int textHeadline: 88
    readonly property int textDisplay: 132

    // --- Shapes and distances ---
    readonly property int radiusSmall: Corners.closed(20)
    readonly property int radiusMedium: Corners.closed(32)
    readonly property int radiusLarge: Corners.closed(48)
    readonly property int radiusHuge: Corners.closed(64)
    readonly property int spaceTiny: 8
    readonly property int spaceSmall: 16
    readonly property int space: 24
    readonly property int spaceLarge: 40
    readonly property int spaceHuge: 64
    readonly property int pageMargin: 48
    readonly property int touch: 120
    readonly property int buttonHeight: 144
    readonly property int headerHeight: 160
    // Height of the darker edge below raised items.
    readonly property int edge: 10

    // --- Motion, in milliseconds ---
    readonly property int motionPress: 90
    readonly property int motionQuick: 160
    readonly property int motion: 260
    readonly property int motionSlow: 450
    readonly property real pressedScale: 0.96
}
