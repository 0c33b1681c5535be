#pragma once

#include "Engine/Task.h"
#include "Modules/Base/Event.h"

#include <QMap>

namespace Vantigo {

// The variables of the publisher's companion app, with which testers steer this one. Without that app a variable has
// the value that was asked for as a default, and nothing can be set. Texts are never logged: a token is among them.
class VGQASharedVarManager
{
public:
    static QString GetString(const QString &key, const QString &fallback);
    static int GetInt(const QString &key, int fallback);
    static float GetFloat(const QString &key, float fallback);
    static bool GetBool(const QString &key, bool fallback); // "1" and "true" in any case
    static QMap<QString, QString> GetAll();

    static bool SetString(const QString &key, const QString &value);
    static bool SetInt(const QString &key, int value);
    static bool SetFloat(const QString &key, float value);
    static bool SetBool(const QString &key, bool value);
    static bool Delete(const QString &key);
    static bool Clear();

    // Until the companion app sets another value than the one for "absent"; empty when the time is over. In real
    // seconds.
    static Task<std::optional<bool>> WaitForBool(QString key, bool absent, double timeout, double interval);
    static Task<std::optional<QString>> WaitForString(QString key, QString absent, double timeout, double interval);
};

QMap<QString, QString> readSharedVariables(const QString &serialized);

} // namespace Vantigo
