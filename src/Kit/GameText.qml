import QtQuick
import Game.Kit

// Text in the font of the language. Given a width, a single line shrinks before it is cut off with dots.
// Wrapped text does so when it has a height as well and `shrinks` is set.
Text {
    property int size: Theme.textBody
    property bool bold: false
    property bool shrinks: wrapMode === Text.NoWrap
    // For text that is not in the language of the game, such as the names of languages.
    property string languageId: Theme.languageId

    LayoutMirroring.enabled: Theme.rightToLeft

    Accessible.role: Accessible.StaticText
    Accessible.name: text
    Accessible.ignored: text === ""

    color: Theme.text
    font.family: languageId === Theme.languageId ? Theme.fontFamily : Fonts.familyOf(languageId)
    font.pixelSize: size
    font.bold: bold
    // Names of players and other text from outside must not be read as markup.
    textFormat: Text.PlainText
    horizontalAlignment: Text.AlignLeft
    verticalAlignment: Text.AlignVCenter
    elide: Text.ElideRight
    // To fit takes a search through many sizes: none for nothing, nor into a place that has no width yet.
    fontSizeMode: !shrinks || text === "" || width <= 0 ? Text.FixedSize
        : wrapMode === Text.NoWrap ? Text.HorizontalFit : Text.Fit
    minimumPixelSize: Math.min(size, Math.max(Theme.textLeast, Math.round(size * 0.55)))
}
