import QtQuick

// A rounded surface lit from above. The plain background keeps the corners smooth, because a gradient alone has jagged
// ones.
Rectangle {
    id: ground

    property color light
    property color shade

    color: Qt.tint(shade, Qt.rgba(light.r, light.g, light.b, 0.5))

    Rectangle {
        anchors.fill: parent
        anchors.margins: 1
        radius: Math.max(0, ground.radius - 1)
        gradient: Gradient {
            GradientStop { position: 0; color: ground.light }
            GradientStop { position: 0.75; color: ground.shade }
        }
    }
}
