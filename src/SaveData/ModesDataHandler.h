#pragma once

#include "SaveData/RunDataHandler.h"

#include <map>

namespace Pelmora {

struct ModeRunData : RunData
{
    template<typename Visitor>
    void visitFields(Visitor &&visit)
    {
        visitProgress(visit);
        visit("levelData", levelData);
        visit("stats", stats);
        visit("wonAttempts", wonAttempts);
        visitHistory(visit);
        visit("background", background);
    }
};

struct ModesData
{
    OrderedMap<QString, std::shared_ptr<ModeRunData>> runs; // by mode and language
    FIELDS(runs)
};

// The runs of all modes without a handler of their own. A new mode needs no code here: call of() with its name.
class ModesDataHandler : public BaseDataHandler
{
public:
    explicit ModesDataHandler(const DataSource &source);

    RunDataHandler &of(const QString &mode);
    bool HasFinishedGames() const override;

private:
    class Runs;
    std::map<QString, std::unique_ptr<RunDataHandler>> m_modes;
};

} // namespace Pelmora
