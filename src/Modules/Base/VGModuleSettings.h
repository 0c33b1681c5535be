#pragma once

#include "Engine/Record.h"
#include "Engine/SettingsFile.h"
#include "Modules/Base/VGSingleton.h"

#include <QColor>

namespace Vantigo::inline Core {

struct VGModuleInfo
{
    QString Id; // identifies the module in analytics events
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

// The settings that all modules have.
struct VGModuleSettings
{
    VGModuleInfo moduleInfo;
    QString LogColor = QStringLiteral("#FFFFFF");
    bool logEnabled = true;
    FIELDS(moduleInfo, LogColor, logEnabled)

    QColor Color() const { return QColor(LogColor); }
};

// The settings of one module, read from assets/Settings/Vantigo/<name of T>.json:
//
//     struct VGAdjustSettings : VGModuleSettingsAbstract<VGAdjustSettings>
//     {
//         QString AppToken;
//         int logLevel = 3;
//         MODULE_SETTINGS(AppToken, logLevel)
//     };
//
// Keys, tokens and addresses belong in these files, never in the code. Tests can change a value with
// settings()->AppToken = ...; endInstances() restores the values of the file.
template<typename T>
struct VGModuleSettingsAbstract : VGModuleSettings
{
    static T *settings() // null if the file is missing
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

// Lists the fields of a module's settings, in addition to those that all modules have.
#define MODULE_SETTINGS(...)                                                                                           \
    template<typename Visitor>                                                                                         \
    void visitFields(Visitor &&visit)                                                                                  \
    {                                                                                                                  \
        VGModuleSettings::visitFields(visit);                                                                          \
        ENGINE_VISIT_EACH(__VA_ARGS__)                                                                                 \
    }

} // namespace Vantigo::inline Core
