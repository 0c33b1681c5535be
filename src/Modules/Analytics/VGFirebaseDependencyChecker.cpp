/*
 * Runs one asynchronous check of Firebase's dependencies, stores the result and hands it to the
 * subscribers.
 */
#include "Modules/Analytics/VGFirebaseDependencyChecker.h"

#include "Engine/Log.h"
#include "Platform/Services.h"

namespace Vantigo::inline Analytics {

using Pelmora::Platform::services;

QString nameOf(Pelmora::Platform::DependencyStatus status)
{
    static const QStringList names{"Available", "NeedsUpdate", "NotSupported", "UnavailableOther"};
    return names.at(int(status));
}

void VGFirebaseDependencyChecker::StartChecking()
{
    // Sets the flag and reads its old value in one step, so only the first call starts a task.
    if (!std::exchange(m_isRequested, true))
        startTask(this, check());
}

Task<> VGFirebaseDependencyChecker::check()
{
    m_status = co_await services().firebaseAnalytics->checkDependencies();
    if (m_status == DependencyStatus::Available)
        logInfo(QStringLiteral("Firebase dependencies resolved properly !"));
    else
        logWarning(QStringLiteral("Could not resolve all Firebase dependencies: ") + nameOf(m_status));
    // Set before the event is raised, so a listener that asks StatusChecked() already gets true.
    m_isChecked = true;
    OnDependencyResolved.raise(m_status);
}

} // namespace Vantigo::inline Analytics
