#pragma once

#include "Core/Core.h"

#include <QString>

namespace Pelmora {

// Where a setting may get its value from. If the value is missing or invalid there, the built-in value is used.
enum class RemoteSource {
    Any,       // the publisher's configuration if it has the key, otherwise Firebase's
    Publisher, // the publisher's only
    Firebase,  // Firebase's only
};

// Each setting is one line in a table, and one in VGRemoteConfigSettings.json. Call it to read it: EnableEconomy().
struct BoolSetting
{
    const char *key;
    bool builtIn = false;
    RemoteSource source = RemoteSource::Any;
    bool operator()() const;
};

// A switch whose default value is only in assets/Settings/Vantigo/VGRemoteConfigSettings.json.
constexpr BoolSetting publisherSwitch(const char *key)
{
    return {key, false, RemoteSource::Publisher};
}

struct IntSetting
{
    const char *key;
    int builtIn = 0;
    RemoteSource source = RemoteSource::Any;
    int operator()() const;
};

struct TextSetting
{
    const char *key;
    const char *builtIn = "";
    RemoteSource source = RemoteSource::Any;
    QString operator()() const; // null if the built-in value is null
};

// A setting whose built-in text is too long for one line. It is in assets/Settings/BuiltIn/<key>.json.
struct DocumentSetting
{
    const char *key;
    RemoteSource source = RemoteSource::Any;
    QString operator()() const;
};

} // namespace Pelmora
