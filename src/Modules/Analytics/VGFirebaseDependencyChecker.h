/*
 * Shares the result of one Firebase check between its users. They read Status() once
 * StatusChecked() is true, and otherwise subscribe to OnDependencyResolved before calling
 * StartChecking().
 */
#pragma once

#include "Modules/Base/VGSingleton.h"
#include "Platform/FirebaseAnalytics.h"

namespace Vantigo::inline Analytics {

// Checks once per run whether Firebase works on this phone.
class VGFirebaseDependencyChecker : public QObject, public VGSingleton<VGFirebaseDependencyChecker>
{
public:
    using DependencyStatus = Pelmora::Platform::DependencyStatus;

    void StartChecking();
    bool StatusChecked() const { return m_isChecked; }
    DependencyStatus Status() const { return m_status; }

    Event<DependencyStatus> OnDependencyResolved;

private:
    Task<> check();

    // Says nothing about the phone until m_isChecked is true.
    DependencyStatus m_status = DependencyStatus::UnavailableOther;
    bool m_isChecked = false;
    bool m_isRequested = false;
};

QString nameOf(Pelmora::Platform::DependencyStatus status);

} // namespace Vantigo::inline Analytics
