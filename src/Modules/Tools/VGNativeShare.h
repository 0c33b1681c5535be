/*
 * Passes the path of a text file to the Android bridge for sharing.
 */
#pragma once

#include "Modules/Base/Event.h"
#include "Platform/AndroidBridge.h"

namespace Vantigo::inline Tools {

class VGNativeShare
{
public:
    static void ShareTextFile(const QString &path) { Pelmora::Platform::androidBridge().shareTextFile(path); }
};

} // namespace Vantigo::inline Tools
