import QtQuick

// The part of its parent that isn't covered by a notch or home bar.
Item {
    anchors.fill: parent
    anchors.topMargin: Theme.coveredAbove(parent)
    anchors.bottomMargin: Theme.coveredBelow(parent)

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true
}
