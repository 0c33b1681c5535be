import QtQuick

// The part of its parent that no notch or home bar covers.
Item {
    anchors.fill: parent
    anchors.topMargin: Theme.coveredAbove(parent)
    anchors.bottomMargin: Theme.coveredBelow(parent)

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true
}
