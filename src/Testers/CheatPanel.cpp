/*
 * Turns the lists of Cheats.h into plain values for the QML template and carries out what it
 * picks. The template passes back positions, which refer to the same places in the lists, rebuilt
 * in the same order on each call. Switches and chosen sources live in CheatModeManager and are
 * reached through member pointers, so this class keeps no copy. Each change to them ends in
 * tellSwitched(), which makes the template read `switched` again.
 */
#include "Testers/CheatPanel.h"

#include "MainMenu/MainMenuController.h"
#include "Modules/Tools/UI/PopupManager.h"
#include "Shell/WorldWatch.h"
#include "Testers/Cheats.h"

namespace Pelmora {

namespace {

struct SourceName
{
    std::optional<ConfigSource> source;
    const char *name;
};
constexpr SourceName SourceNames[] = {{{}, "As built"},
                                      {ConfigSource::Settings, "Test config"},
                                      {ConfigSource::TestJSON, "Test file"},
                                      {ConfigSource::Firebase, "Remote"}};

CheatModeManager &cheats()
{
    return *CheatModeManager::Instance();
}

// The position in SourceNames of the value now chosen. A value missing there would give 4, one
// past the end, so each ConfigSource that can be chosen needs an entry.
size_t placeOf(const Cheats::Source &source)
{
    return std::ranges::find(SourceNames, cheats().*source.chosen, &SourceName::source) - SourceNames;
}

QVariantList idsAndNames(const auto &entries)
{
    QVariantList list;
    for (const auto &entry : entries)
        list.append(QVariantMap{{"id", entry.id}, {"name", entry.name}});
    return list;
}

} // namespace

QVariantList CheatPanel::features()
{
    return idsAndNames(Cheats::features());
}

QVariantList CheatPanel::sources()
{
    return idsAndNames(Cheats::sources());
}

QStringList CheatPanel::actions()
{
    QStringList names;
    for (const Cheats::Action &action : Cheats::actions())
        names.append(action.name);
    return names;
}

// Features and sources share one map, so an id must be unique across both lists.
QVariantMap CheatPanel::switched()
{
    QVariantMap all;
    for (const Cheats::Feature &feature : Cheats::features())
        all.insert(feature.id, cheats().*feature.isOn);
    for (const Cheats::Source &source : Cheats::sources())
        all.insert(source.id, QLatin1String(SourceNames[placeOf(source)].name));
    return all;
}

void CheatPanel::open()
{
    ShowSubPopup(QStringLiteral("entries"));
    Vantigo::PopupManager::Show(PopupId());
}

void CheatPanel::switchFeature(int index, bool isOn)
{
    const Cheats::Feature feature = Cheats::features().at(index);
    cheats().*feature.isOn = isOn;
    // Switching off only clears the flag; nothing set up by force() is undone here.
    if (isOn && feature.isForcedBySwitch)
        feature.force();
    tellSwitched();
}

void CheatPanel::force(int index)
{
    const Cheats::Feature feature = Cheats::features().at(index);
    cheats().*feature.isOn = true;
    feature.force();
    tellSwitched();
}

void CheatPanel::nextSource(int index)
{
    const Cheats::Source source = Cheats::sources().at(index);
    // Wraps around: from "Remote", (3 + 1) % 4 = 0 leads back to "As built".
    cheats().*source.chosen = SourceNames[(placeOf(source) + 1) % std::size(SourceNames)].source;
    tellSwitched();
}

void CheatPanel::tellSwitched()
{
    tellChange(Change::Settings);
    emit changed();
}

void CheatPanel::run(int action)
{
    Cheats::actions().at(action).run();
    if (MainMenuController *menu = MainMenuController::Instance())
        menu->Refresh();
}

// Has its own owner, so that it isn't interrupted when the panel is hidden.
void CheatPanel::resetApp()
{
    // A second request during a running reset is ignored.
    if (!m_reset.isRunning())
        m_reset = startTask(&m_resetOwner, reset());
}

Task<> CheatPanel::reset()
{
    const bool isReset = co_await Cheats::resetApp();
    if (!isReset)
        emit resetFailed();
}

} // namespace Pelmora
