import QtQuick
import Game.Kit

// A picture from assets/Icons by name, such as "UI/back" or "GameResources/GEM". Single-colour icons (UI/) are drawn in
// `color`.
Image {
    property string name
    property color color: Theme.text
    property real size: 64
    // Arrows point the other way where text runs from the right.
    property bool mirrors: ["UI/back", "UI/next", "UI/arrow", "UI/share", "UI/play", "UI/logout"].includes(name)

    width: size
    height: size
    source: Icons.source(name, color)
    sourceSize.width: Math.ceil(width * Theme.pixelScale)
    sourceSize.height: Math.ceil(height * Theme.pixelScale)
    fillMode: Image.PreserveAspectFit
    asynchronous: true // drawn in another thread, so it appears a frame or two later
    mirror: mirrors && Theme.rightToLeft
}
