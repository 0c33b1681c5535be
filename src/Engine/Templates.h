#pragma once

#include <QQmlComponent>
#include <QQmlEngine>

namespace Engine {

// The component of a template "Feature/Name", cached after its first use.
QQmlComponent *templateFor(const QString &templatePath);
bool hasTemplate(const QString &templatePath); // for names from remote settings

} // namespace Engine
