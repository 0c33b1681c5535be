import QtQuick
import Game.Kit
import Game.Profile

PlayerTitleController {
    id: page

    readonly property var shown: titles

    signal noted(string message)

    anchors.fill: parent

    Row {
        id: tabs
        width: parent.width
        LayoutMirroring.enabled: Theme.rightToLeft

        Repeater {
            model: page.categories.length

            Item {
                id: tab

                required property int index
                readonly property var category: page.categories[index] || { unlocked: 0, total: 0 }

                readonly property real need: button.need

                width: button.shareOf(tabs)
                height: 184

                TabButton {
                    id: button
                    objectName: "titleCategory" + tab.index
                    width: parent.width
                    iconName: ["UI/star", "UI/gift", "UI/keyboard", "UI/link", "UI/heart"][tab.index]
                    text: Texts.tr("title_category_" + tab.index)
                    selected: page.tab === tab.index
                    onClicked: {
                        scroll.contentY = 0;
                        page.LoadTitles(tab.index);
                    }
                }

                GameText {
                    anchors.bottom: parent.bottom
                    width: parent.width
                    text: Numbers.fraction(tab.category.unlocked, tab.category.total, Texts.languageId)
                    size: Theme.textTiny
                    color: Theme.textSoft
                    horizontalAlignment: Text.AlignHCenter
                }
            }
        }
    }

    Flickable {
        id: scroll
        anchors.top: tabs.bottom
        anchors.topMargin: Theme.space
        anchors.bottom: parent.bottom
        anchors.left: parent.left
        anchors.right: parent.right
        contentHeight: rows.height + Theme.spaceHuge
        interactive: contentHeight > height
        clip: true
        boundsBehavior: Flickable.StopAtBounds

        Column {
            id: rows
            width: parent.width
            spacing: Theme.spaceSmall

            Repeater {
                model: page.shown.length

                ListRow {
                    id: row

                    required property int index
                    readonly property var entry: page.shown[index] || { worn: false, available: true, text: "" }
                    readonly property bool locked: !entry.available && !entry.worn

                    objectName: "title" + entry.id
                    width: rows.width
                    iconName: locked ? "UI/lock" : "UI/crown"
                    iconColor: locked ? Theme.textSoft : Theme.gold
                    title: entry.text
                    subtitle: locked ? entry.condition : ""
                    wraps: true
                    highlighted: entry.worn
                    onClicked: locked ? page.noted(entry.condition) : page.OnClickedTitle(entry.id)

                    Icon {
                        visible: row.entry.worn
                        name: "UI/check"
                        size: 64
                        color: Theme.accent
                    }

                    GameText {
                        visible: row.locked
                        text: row.locked ? Numbers.fraction(row.entry.progress, row.entry.target, Texts.languageId) : ""
                        bold: true
                        color: Theme.textSoft
                    }
                }
            }
        }
    }
}
