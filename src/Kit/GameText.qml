import QtQuick
import Game.Kit

// Text in the font of the current language. If a single line is too long for its width, it shrinks before it is cut off
// with dots. Wrapped text does so only if `shrinks` and a height are set.
Text {
    property int size: Theme.textBody
    property bool bold: false
    property bool shrinks: wrapMode === Text.NoWrap
    // For text that isn't in the game's language, such as the names of languages.
    property string languageId: Theme.languageId

    LayoutMirroring.enabled: Theme.rightToLeft

    Accessible.role: Accessible.StaticText
    Accessible.name: text
    Accessible.ignored: text === ""

    color: Theme.text
    font.family: languageId === Theme.languageId ? Theme.fontFamily : Fonts.familyOf(languageId)
    font.pixelSize: size
    font.bold: bold
    // Player names and other outside text must not be interpreted as markup.
    textFormat: Text.PlainText
    horizontalAlignment: Text.AlignLeft
    verticalAlignment: Text.AlignVCenter
    elide: Text.ElideRight
    // Fitting is slow because it tries many sizes, so skip it for empty text and while there is no width yet.
    fontSizeMode: !shrinks || text === "" || width <= 0 ? Text.FixedSize
        : wrapMode === Text.NoWrap ? Text.HorizontalFit : Text.Fit
    minimumPixelSize: Math.min(size, Math.max(Theme.textLeast, Math.round(size * 0.55)))
}
