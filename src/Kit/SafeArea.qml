import QtQuick

// The part of the screen that no notch or system bar covers.
Item {
    anchors.fill: parent
    anchors.topMargin: Theme.safeTop
    anchors.bottomMargin: Theme.safeBottom
    anchors.leftMargin: Theme.safeLeft
    anchors.rightMargin: Theme.safeRight

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true
}
