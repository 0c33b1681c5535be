#pragma once

#include "SaveData/RunDataHandler.h"

namespace Pelmora {

// The word run of each language. Losing a word ends the run.
class WordRunDataHandler : public RunDataHandler
{
public:
    explicit WordRunDataHandler(const DataSource &source);

    static QString GetWordRunDataKey(const QString &language);

    void SaveLevelAfterLoss(const QString &language) override;

protected:
    std::shared_ptr<RunData> findRun(const QString &language) const override;
    std::shared_ptr<RunData> ensureRun(const QString &language) override;
};

} // namespace Pelmora
