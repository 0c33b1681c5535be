#pragma once

#include "Engine/Json.h"

namespace Vantigo {

using namespace Engine;

// One thing that the publisher can send: a configuration, or the cohort of an A/B test.
struct VGQAVariable
{
    QString id;
    QString name; // that of the test, for a cohort
    QString title;
    QString deviceId;
    QString updatedAt;
    bool isRunning = false;
    QList<std::pair<QString, QString>> params;
};

// Which variables a tester gets from the next start on: the live ones, or a choice of all that there are.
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

    void OnCohortToggleChanged(const QString &id, bool isOn); // one in each test at most
    void OnConfigToggleChanged(const QString &id, bool isOn);
    void ClearSelection();
    void SetToLiveVariables();
    const QStringList &EnabledVariableIds() const { return m_enabledVariableIds; }

    bool Submit(); // whether it could be stored

private:
    void setEnabled(const QString &id, bool isOn);
    bool isKnown(const QString &id) const;

    QStringList m_enabledVariableIds;
    QStringList m_liveIds;
};

} // namespace Vantigo
