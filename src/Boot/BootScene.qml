import QtQuick

// Lies under every other scene, and stays.
Item {
}
