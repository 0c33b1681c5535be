#pragma once

#include "Core/Core.h"

#include <QString>

namespace Pelmora {

// Who may set a value from afar. Whatever is absent or unreadable there leaves the built-in value.
enum class RemoteSource {
    Any,       // the publisher's configuration when it has the key, else Firebase's
    Publisher, // the publisher's only
    Firebase,  // Firebase's only
};

// A setting is one line in a table, and is read by calling it: EnableEconomy().
struct BoolSetting
{
    const char *key;
    bool builtIn = false;
    RemoteSource source = RemoteSource::Any;
    bool operator()() const;
};

// Whether it is on is said in assets/Settings/Vantigo/VGRemoteConfigSettings.json, and nowhere else.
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
    QString operator()() const; // null when the built-in value is null
};

// Its built-in text is too long for a line: it stands in assets/Settings/BuiltIn/<key>.json.
struct DocumentSetting
{
    const char *key;
    RemoteSource source = RemoteSource::Any;
    QString operator()() const;
};

} // namespace Pelmora
