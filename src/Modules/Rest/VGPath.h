#pragma once

#include <QString>

// Folders of the modules' assets and resources in a project.
namespace Vantigo::inline Core::VGPath {

inline const QString ASSETS = QStringLiteral("Assets/");
inline const QString RESOURCES = QStringLiteral("Resources/");
inline const QString VANTIGO = QStringLiteral("Vantigo");
inline const QString VANTIGO_EXTERNALS = VANTIGO + QStringLiteral("_Externals");
inline const QString REWARD_MODE = QStringLiteral("RewardMode");
inline const QString WEB3 = QStringLiteral("Web3");
inline const QString ASSETS_VANTIGO = ASSETS + VANTIGO;
inline const QString ASSETS_VANTIGO_EXTERNALS = ASSETS + VANTIGO_EXTERNALS;
inline const QString ASSETS_RESOURCES = ASSETS + RESOURCES;
inline const QString ASSETS_RESOURCES_VANTIGO = ASSETS_RESOURCES + VANTIGO + u'/';
inline const QString RESOURCES_VANTIGO = RESOURCES + VANTIGO;

} // namespace Vantigo::inline Core::VGPath
