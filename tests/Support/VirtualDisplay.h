#pragma once

#include <QByteArray>

// Starts an X server that draws with OpenGL, in software. It ends with this process. Returns its name for DISPLAY,
// which is empty if it didn't start.
QByteArray startVirtualDisplay();

// Whether the tests should draw on such a display, with Qt's own renderer, which runs in a separate thread.
inline bool isOnDisplay()
{
    return qEnvironmentVariableIsSet("ON_DISPLAY");
}
