#pragma once

#include "Engine/Task.h"
#include "Modules/Base/Event.h"

#include <QMap>

namespace Vantigo {

// The variables of the publisher's companion app, with which testers control this one. Without that app every variable
// has the default that the caller passes, and nothing can be set. Texts are never logged, because one of them is a
// token.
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

    // Waits until the companion app sets a value other than `absent`; empty after the timeout. In real seconds.
    static Task<std::optional<bool>> WaitForBool(QString key, bool absent, double timeout, double interval);
    static Task<std::optional<QString>> WaitForString(QString key, QString absent, double timeout, double interval);
};

QMap<QString, QString> readSharedVariables(const QString &serialized);

} // namespace Vantigo
