/*
 * Keeps the runs of all modes in one saved record and gives each mode a RunDataHandler of its own.
 * of() creates that handler on first use. The handler holds no progress itself: it looks up its
 * run in the shared record by mode and language, and its edits go through the ModesDataHandler.
 */
#include "SaveData/ModesDataHandler.h"

#include "Engine/Device.h"

#include <algorithm>

namespace Pelmora {

namespace {
const QString Key = QStringLiteral("modes_data");
}

// The run of one mode. The ModesDataHandler loads and saves it.
class ModesDataHandler::Runs : public RunDataHandler
{
public:
    Runs(ModesDataHandler &all, const QString &mode) : m_all(all), m_mode(mode) {}

    // The player stays on the level and gets another word.
    void SaveLevelAfterLoss(const QString &language) override
    {
        const auto run = editRun(language);
        run->currentWord = QStringLiteral("");
        run->levelData = std::make_shared<RunLevelData>();
        addTo(run->wordsFailed);
        addTo(run->failedWordsCountPerDate[localNow()]);
        run->gameplayTimes.append(localNow());
    }

protected:
    // Null if this mode has no run in the language; unlike ensureRun(), this adds nothing to the
    // record.
    std::shared_ptr<RunData> findRun(const QString &language) const override
    {
        return m_all.read<ModesData>(Key)->runs.value(languageKey(m_mode + u'_', language));
    }
    std::shared_ptr<RunData> ensureRun(const QString &language) override
    {
        // The mode and an underscore go before the language, which keeps the runs of different
        // modes apart in one map.
        auto &run = m_all.ensure<ModesData>(Key)->runs[languageKey(m_mode + u'_', language)];
        if (!run)
            run = std::make_shared<ModeRunData>();
        return run;
    }
    // Tied to m_all because the record belongs to it, not to this object.
    Edit<RunData> editRun(const QString &language) override { return {m_all, ensureRun(language)}; }

private:
    ModesDataHandler &m_all;
    const QString m_mode;
};

ModesDataHandler::ModesDataHandler(const DataSource &source)
{
    Initialize(source, {keptWhenSet<ModesData>(Key)});
}

bool ModesDataHandler::HasFinishedGames() const
{
    const auto modes = read<ModesData>(Key);
    // One completed word in any mode and language is enough. Entries without a run are skipped.
    return std::ranges::any_of(modes->runs,
                               [](const auto &run) { return run.second && run.second->wordsCompleted > 0; });
}

RunDataHandler &ModesDataHandler::of(const QString &mode)
{
    // The map holds pointers, so a returned reference stays valid when handlers for other modes
    // are added.
    auto &runs = m_modes[mode];
    if (!runs)
        runs = std::make_unique<Runs>(*this, mode);
    return *runs;
}

} // namespace Pelmora
