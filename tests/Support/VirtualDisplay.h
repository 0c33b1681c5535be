#pragma once

#include <QByteArray>

// Starts an X server that draws with OpenGL, in software. It ends with this process. Returns its name for DISPLAY,
// which is empty if it didn't start.
QByteArray startVirtualDisplay();

// Whether the test program is to draw on one, with Qt's own renderer, which has a thread of its own.
inline bool isOnDisplay()
{
    return qEnvironmentVariableIsSet("ON_DISPLAY");
}
