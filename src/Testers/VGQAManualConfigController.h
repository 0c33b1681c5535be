#pragma once

#include "Engine/Json.h"

namespace Vantigo {

using namespace Engine;

// One thing that the publisher can send: a configuration, or the cohort of an A/B test.
struct VGQAVariable
{
    QString id;
    QString name; // for a cohort, the name of its test
    QString title;
    QString deviceId;
    QString updatedAt;
    bool isRunning = false;
    QList<std::pair<QString, QString>> params;
};

// The variables that a tester gets from the next start on: the live ones, or a choice from all of them.
class VGQAManualConfigController
{
public:
    using Groups = QList<std::pair<QString, QList<VGQAVariable>>>;

    Groups ABTests;        // by the name of the test; running cohorts first
    Groups GroupedConfigs; // by build, those of the latest name first; the newest first
    bool IsLiveMode = false;

    void LoadCachedRemoteVariables();
    void ParseAllRemoteVariables(const QString &json);
    void RestorePrefsSettings();

    void OnCohortToggleChanged(const QString &id, bool isOn); // at most one in each test
    void OnConfigToggleChanged(const QString &id, bool isOn);
    void ClearSelection();
    void SetToLiveVariables();
    const QStringList &EnabledVariableIds() const { return m_enabledVariableIds; }

    bool Submit(); // returns whether it could be saved

private:
    void setEnabled(const QString &id, bool isOn);
    bool isKnown(const QString &id) const;

    QStringList m_enabledVariableIds;
    QStringList m_liveIds;
};

} // namespace Vantigo
