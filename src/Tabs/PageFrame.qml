import QtQuick
import Game.Tabs

PageFrame {
    width: parent ? parent.width : 0
    height: parent ? parent.height : 0
}
