import QtQuick

// The soft shadow of a raised item: place it behind the item as a sibling, and set `under`.
BorderImage {
    property Item under
    property real drop: 12

    // The shadow picture fades out over this distance around the item.
    readonly property int spread: 36

    anchors.fill: under
    anchors.leftMargin: -spread
    anchors.rightMargin: -spread
    anchors.topMargin: drop - spread
    anchors.bottomMargin: -drop - spread
    source: "qrc:/assets/Icons/UI/shadow.png"
    border.left: 78
    border.right: 78
    border.top: 78
    border.bottom: 78
    opacity: 0.3
}
