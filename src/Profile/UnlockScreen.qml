import QtQuick
import Game.Core
import Game.Kit

// Presents something new on the profile, which then flies to its place on the page.
PopUpLayer {
    id: overlay

    property string picture
    property string name
    property Item cell
    property var then

    anchors.fill: parent
    active: false
    onBackPressed: close()

    function open(newPicture, newName, newCell, afterwards) {
        if (flight.running) {
            flight.stop();
            land();
        }
        picture = newPicture;
        name = newName;
        cell = newCell;
        then = afterwards;
        image.x = Qt.binding(() => (overlay.width - image.width) / 2);
        image.y = Qt.binding(() => overlay.height * 0.4 - image.height / 2);
        image.scale = 1;
        turn.angle = 0;
        stage.opacity = 1;
        active = true;
        arrival.restart();
    }

    function close() {
        if (flight.running)
            return;
        const size = cell ? cell.width : 0;
        const place = cell ? cell.mapToItem(overlay, size / 2, cell.height / 2) : Qt.point(width / 2, height / 2);
        flight.toX = place.x - image.width / 2;
        flight.toY = place.y - image.height / 2;
        flight.toScale = size / image.width;
        flight.restart();
    }

    function land() {
        active = false;
        if (then)
            then();
    }

    Rectangle {
        id: stage
        anchors.fill: parent
        anchors.bottomMargin: -300 // also covers the space of a banner, as popups do
        enabled: !flight.running // the page below accepts taps again
        color: Theme.dim

        MouseArea {
            anchors.fill: parent
        }

        Icon {
            anchors.centerIn: light
            name: "Economy/rays"
            size: 980
            opacity: 0.6
        }

        Item {
            id: light
            x: overlay.width / 2
            y: overlay.height * 0.4
        }

        GameText {
            anchors.horizontalCenter: parent.horizontalCenter
            y: overlay.height * 0.4 + 320
            width: parent.width - 2 * Theme.pageMargin
            text: overlay.name
            size: Theme.textTitle
            bold: true
            color: Theme.textOnAccent
            horizontalAlignment: Text.AlignHCenter
        }

        GameButton {
            objectName: "unlockClose"
            anchors.horizontalCenter: parent.horizontalCenter
            y: overlay.height * 0.4 + 480
            width: 560
            kind: GameButton.Good
            text: Texts.tr("great")
            harmless: true
            onClicked: overlay.close()
        }
    }

    Icon {
        id: image
        name: overlay.picture
        size: 420
        transform: Rotation {
            id: turn
            origin.x: image.width / 2
            origin.y: image.height / 2
            axis { x: 0; y: 1; z: 0 }
        }

        NumberAnimation on scale {
            id: arrival
            running: false
            from: 0.2
            to: 1
            duration: Theme.motionSlow
            easing.type: Easing.OutBack
        }
    }

    ParallelAnimation {
        id: flight

        property real toX
        property real toY
        property real toScale
        readonly property int time: 750

        NumberAnimation { target: stage; property: "opacity"; to: 0; duration: Theme.motion }
        NumberAnimation { target: image; property: "x"; to: flight.toX; duration: flight.time }
        NumberAnimation { target: image; property: "y"; to: flight.toY; duration: flight.time }
        NumberAnimation { target: image; property: "scale"; to: flight.toScale; duration: flight.time }
        NumberAnimation { target: turn; property: "angle"; to: 720; duration: flight.time }

        onFinished: overlay.land()
    }
}
