#pragma once

#include "Engine/Record.h"
#include "Modules/Base/Event.h"

#include <QList>
#include <QString>

namespace Vantigo::inline Core {

// The modules of a game and their parameters, as described in the publisher's database.

enum class VGDBConfigType { CpiTest, SoftLaunch, Custom };
enum class VGDBPlatform { ALL, Android, IOS, FireOS };

struct VGDBModuleParameter
{
    QString id;
    QString name;
    QString value;
    QString platform;
    QString regex; // valid values match it
    bool is_mandatory = false;
    FIELDS(id, name, value, platform, regex, is_mandatory)
};

struct VGDBModuleSettings
{
    QString id;
    QString name;
    QString module_version;
    bool is_mandatory = false;
    bool is_active = false;
    QString deployment_folder;
    QList<VGDBModuleParameter> parameters;
    QList<VGDBModuleSettings> submodules;
    FIELDS(id, name, module_version, is_mandatory, is_active, deployment_folder, parameters, submodules)
};

struct VGDBGameConfig
{
    static constexpr const char *ModulesKey = "modules";
    static constexpr const char *LastModuleId = "vg_core";

    QString id;
    QString name;
    QList<VGDBModuleSettings> modules;
    FIELDS(id, name, modules)

    void SortModules(); // mandatory modules first, the core last; also sorts submodules
    void RemoveParameterValues();
};

} // namespace Vantigo::inline Core
