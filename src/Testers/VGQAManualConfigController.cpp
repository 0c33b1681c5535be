/*
 * Turns the saved JSON of variables into two sorted lists of groups and keeps the ids that are
 * switched on. Loading goes from the live ids to all variables and then to the saved choice,
 * because the last step checks ids against the lists. Toggles change only memory until Submit
 * writes the ids and the mode.
 */
#include "Testers/VGQAManualConfigController.h"

#include "Engine/Device.h"
#include "Modules/Tools/DateUtils.h"
#include "Modules/Tools/SimpleJsonHelpers.h"
#include "Testers/VGQAModeData.h"

#include <QMap>

#include <algorithm>

namespace Vantigo {

namespace {

// Without a start or an end it never runs.
bool isRunning(const QString &start, const QString &end)
{
    const DateTime now = localNow();
    // Both limits are exclusive, and the empty texts are ruled out before they are converted to
    // dates.
    return !start.isEmpty() && !end.isEmpty() && DateUtils::ConvertInvariant(start) < now &&
           now < DateUtils::ConvertInvariant(end);
}

VGQAVariable toVariable(const RawJson &node)
{
    VGQAVariable variable;
    variable.id = memberOf(node, "id");
    variable.name = memberOf(node, "name");
    // Only a variable with a cohort name is titled by it; otherwise title and name are the same.
    const QString cohort = memberOf(node, "cohort_name");
    variable.title = cohort.isEmpty() ? variable.name : cohort;
    variable.deviceId = memberOf(node, "device_id");
    variable.updatedAt = memberOf(node, "updated_at");
    // The members of params are needed one by one with their names, so memberOf, which gives a
    // single text, does not serve here.
    for (const auto &[key, value] : SimpleJsonHelpers::MembersOf(node)) {
        if (key != u"params")
            continue;
        for (const auto &[name, param] : SimpleJsonHelpers::MembersOf(value))
            variable.params.append({name, SimpleJsonHelpers::TextOf(param)});
    }
    return variable;
}

// QMap iterates by ascending key, so the groups come out sorted by name.
VGQAManualConfigController::Groups toGroups(const QMap<QString, QList<VGQAVariable>> &groups)
{
    VGQAManualConfigController::Groups list;
    for (auto group = groups.begin(); group != groups.end(); ++group)
        list.append({group.key(), group.value()});
    return list;
}

QStringList idsIn(const QString &json)
{
    QStringList ids;
    for (const auto &[name, node] : SimpleJsonHelpers::MembersOf({json.toUtf8()}))
        ids.append(memberOf(node, "id"));
    return ids;
}

} // namespace

void VGQAManualConfigController::LoadCachedRemoteVariables()
{
    m_liveIds = idsIn(VGQAModePersistenceClient::GetLiveVariables());
    ParseAllRemoteVariables(VGQAModePersistenceClient::GetAllVariables());
    RestorePrefsSettings();
}

void VGQAManualConfigController::ParseAllRemoteVariables(const QString &json)
{
    QMap<QString, QList<VGQAVariable>> tests;
    QMap<QString, QList<VGQAVariable>> configs;
    for (const auto &[key, node] : SimpleJsonHelpers::MembersOf({json.toUtf8()})) {
        VGQAVariable variable = toVariable(node);
        const QString type = memberOf(node, "type");
        // Variables of other types get into neither list, so isKnown does not find them.
        if (type == u"ABTEST") {
            variable.isRunning = isRunning(memberOf(node, "startTs"), memberOf(node, "endTs"));
            tests[variable.name].append(variable);
        } else if (type == u"CONFIG") {
            const QString build = memberOf(node, "build");
            configs[build.isEmpty() ? QStringLiteral("Global") : build].append(variable);
        }
    }
    // Greater puts true before false. The stable sort keeps the received order among cohorts that
    // are equal in this.
    for (QList<VGQAVariable> &cohorts : tests)
        std::ranges::stable_sort(cohorts, std::greater(), &VGQAVariable::isRunning);
    // The dates are compared as text: 2024-05-10 comes before 2024-05-09.
    for (QList<VGQAVariable> &group : configs)
        std::ranges::stable_sort(group, std::greater(), &VGQAVariable::updatedAt);
    ABTests = toGroups(tests);
    GroupedConfigs = toGroups(configs);
    // The map gave ascending names. Once reversed, "Global" stands before builds that start with a
    // digit, as letters sort after digits.
    std::ranges::reverse(GroupedConfigs);
}

void VGQAManualConfigController::RestorePrefsSettings()
{
    IsLiveMode = VGQAModePersistenceClient::GetQAMode() == VGQAMode::automatic;
    m_enabledVariableIds = IsLiveMode ? m_liveIds : VGQAModePersistenceClient::GetEnabledVariableIds();
    // An id without a variable has no switch on the screen, so the tester could not turn it off
    // and Submit would save it again. This needs the lists to be parsed first.
    m_enabledVariableIds.removeIf([this](const QString &id) { return !isKnown(id); });
    m_enabledVariableIds.removeDuplicates();
}

bool VGQAManualConfigController::isKnown(const QString &id) const
{
    const auto holdsIt = [&](const auto &group) {
        return std::ranges::any_of(group.second, [&](const VGQAVariable &variable) { return variable.id == id; });
    };
    return std::ranges::any_of(ABTests, holdsIt) || std::ranges::any_of(GroupedConfigs, holdsIt);
}

void VGQAManualConfigController::setEnabled(const QString &id, bool isOn)
{
    // Removing first keeps an id from being listed twice when it is switched on again.
    m_enabledVariableIds.removeAll(id);
    if (isOn)
        m_enabledVariableIds.append(id);
}

// Clears the whole test before setting the one cohort. With b on, switching a on removes both and
// adds a; switching b off leaves the test without a cohort.
void VGQAManualConfigController::OnCohortToggleChanged(const QString &id, bool isOn)
{
    IsLiveMode = false;
    for (const auto &[test, cohorts] : std::as_const(ABTests)) {
        if (std::ranges::find(cohorts, id, &VGQAVariable::id) == cohorts.end())
            continue;
        for (const VGQAVariable &cohort : cohorts)
            setEnabled(cohort.id, false);
    }
    setEnabled(id, isOn);
}

void VGQAManualConfigController::OnConfigToggleChanged(const QString &id, bool isOn)
{
    IsLiveMode = false;
    setEnabled(id, isOn);
}

void VGQAManualConfigController::ClearSelection()
{
    IsLiveMode = false;
    m_enabledVariableIds.clear();
}

void VGQAManualConfigController::SetToLiveVariables()
{
    IsLiveMode = true;
    m_enabledVariableIds.removeIf([this](const QString &id) { return isKnown(id); });
    m_enabledVariableIds += m_liveIds;
    m_enabledVariableIds.removeDuplicates();
}

// The ids go first: if they cannot be written, the earlier mode stays, and a first choice still
// counts as not made.
bool VGQAManualConfigController::Submit()
{
    if (!VGQAModePersistenceClient::SaveEnabledVariableIds(m_enabledVariableIds))
        return false;
    VGQAModePersistenceClient::SaveQAMode(IsLiveMode ? VGQAMode::automatic : VGQAMode::manual);
    VGQAModePersistenceClient::DeleteDeprecatedData();
    return true;
}

} // namespace Vantigo
