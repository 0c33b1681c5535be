#pragma once

#include "Engine/Record.h"
#include "Engine/SettingsFile.h"
#include "Modules/Base/VGSingleton.h"

#include <QColor>

namespace Vantigo::inline Core {

struct VGModuleInfo
{
    QString Id; // of its own: events name the module by it
    QString Name;
    QString Version;
    QString LogColor = QStringLiteral("#FFFFFF");
    QString PackageUrl;
    bool HasIssue = false;
    bool IsDeprecated = false;
    bool IsBeta = false;
    QList<QString> Plugins;
    QList<QString> Dependencies;
    FIELDS(Id, Name, Version, LogColor, PackageUrl, HasIssue, IsDeprecated, IsBeta, Plugins, Dependencies)

    void Set(const VGModuleInfo &other) { *this = other; }
};

// What every module's settings begin with.
struct VGModuleSettings
{
    VGModuleInfo moduleInfo;
    QString LogColor = QStringLiteral("#FFFFFF");
    bool logEnabled = true;
    FIELDS(moduleInfo, LogColor, logEnabled)

    QColor Color() const { return QColor(LogColor); }
};

// The settings of one module, kept in assets/Settings/Vantigo/<the name of T>.json:
//
//     struct VGAdjustSettings : VGModuleSettingsAbstract<VGAdjustSettings>
//     {
//         QString AppToken;
//         int logLevel = 3;
//         MODULE_SETTINGS(AppToken, logLevel)
//     };
//
// Keys, tokens and addresses stand there too, never in the code. A test changes them by settings()->AppToken = ...; the
// next endInstances() brings the file's values back.
template<typename T>
struct VGModuleSettingsAbstract : VGModuleSettings
{
    static T *settings() // null when there is no such file
    {
        return Loaded::Instance().value.get();
    }

    static std::unique_ptr<T> LoadResources()
    {
        const QString file = QStringLiteral("Vantigo/%1.json").arg(Detail::typeName(typeid(T)));
        if (readAsset(QStringLiteral("Settings/") + file).isEmpty())
            return {};
        return std::make_unique<T>(readSettingsFile<T>(file));
    }

private:
    struct Loaded : VGSingleton<Loaded>
    {
        std::unique_ptr<T> value = T::LoadResources();
    };
};

// The fields of a module's settings, after those that all have.
#define MODULE_SETTINGS(...)                                                                                           \
    template<typename Visitor>                                                                                         \
    void visitFields(Visitor &&visit)                                                                                  \
    {                                                                                                                  \
        VGModuleSettings::visitFields(visit);                                                                          \
        ENGINE_VISIT_EACH(__VA_ARGS__)                                                                                 \
    }

} // namespace Vantigo::inline Core
