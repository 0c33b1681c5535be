#include "SaveData/Cloud/ProgressMark.h"

#include "Engine/Json.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/ModesDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"
#include "SaveData/WordRunDataHandler.h"

#include <QCryptographicHash>
#include <QMap>
#include <QSet>

#include <algorithm>

// What tells whether a player went on: a short text for each part of the progress. What changes when the game is only
// opened is no part of it.
namespace Pelmora {

namespace {

using Parts = OrderedMap<QString, QString>;
using Members = OrderedMap<QString, RawJson>;

bool isNothing(QByteArrayView json)
{
    static constexpr QByteArrayView Nothing[] = {"0", "false", "null", "\"\"", "[]", "{}", "\"0001-01-01T00:00:00\""};
    return std::ranges::find(Nothing, json) != std::end(Nothing);
}

// Days, events and screens change these by themselves.
bool isPassing(const QString &member)
{
    static const QSet<QString> passing{"background",       "currentEnergy",      "firtTimeSettingLives",
                                       "EnergyRegenStamp", "themesToNotify",     "themeRewardedAdsResetTime",
                                       "IsTutorialShown",  "currentGenerationId"};
    return passing.contains(member);
}

QByteArray essenceOf(const SavedRecord &record)
{
    Members members = parseJson<Members>(record.toJson()).value_or(Members());
    members.removeIf([](const auto &member) { return isPassing(member.first) || isNothing(member.second.text); });
    return members.isEmpty() ? QByteArray() : toJson(members);
}

// As "GEM=0a1b2c3d profile=...".
class Mark
{
public:
    void add(const QString &part, const QByteArray &content) // to what it has
    {
        constexpr qsizetype Length = 8;
        if (content.isEmpty())
            return;
        QString &known = m_parts[part];
        const QByteArray all = known.toLatin1() + content;
        known = QString::fromLatin1(QCryptographicHash::hash(all, QCryptographicHash::Sha1).toHex().left(Length));
    }
    QString text() const
    {
        QStringList parts;
        for (const auto &[part, hash] : m_parts)
            parts.append(part + u'=' + hash);
        return parts.join(u' ');
    }

private:
    Parts m_parts;
};

Parts partsOf(const QString &mark)
{
    Parts parts;
    for (const QString &part : mark.split(u' ', Qt::SkipEmptyParts))
        parts.insert(part.section(u'=', 0, 0), part.section(u'=', 1));
    return parts;
}

bool hasCounted(const PlayerStatsDataHandler &profile, const SocialChallengeDataHandler &challenges)
{
    const int reached[] = {profile.GetPlayerXP(), profile.GetPlayerLevel(), profile.GetTotalPurchasedIAPCount(),
                           challenges.GetChallengesSent(), challenges.GetCompletedChallenges()};
    return std::ranges::any_of(reached, [](int count) { return count > 0; });
}

} // namespace

QString SaveDataManager::GetProgressMark() const
{
    const Pelmora::PlayerStatsDataHandler &stats = *PlayerStatsDataHandler;
    if (!hasCounted(stats, *SocialChallengeDataHandler) &&
        std::ranges::none_of(_dataHandlers, &BaseDataHandler::HasFinishedGames))
        return {};
    Mark mark;
    const BaseDataHandler *const games[] = {DailyDataHandler.get(),      EndlessDataHandler.get(),
                                            WordRunDataHandler.get(),    NormalModeDataHandler.get(),
                                            ModesDataHandler.get(),      FtueTutorialDataHandler.get(),
                                            BattlePassDataHandler.get(), SocialChallengeDataHandler.get()};
    QMap<QString, QByteArray> played; // records have another order after a start
    for (const BaseDataHandler *handler : games) {
        for (const auto &[key, record] : handler->GetLoadedData())
            played.insert(key, essenceOf(record));
    }
    for (const QByteArray &record : std::as_const(played))
        mark.add(QStringLiteral("games"), record);
    // A new event empties what the last one has left there.
    const BaseDataHandler *const events[] = {TrelluneDataHandler.get(), SeltraneDataHandler.get()};
    const QString general[] = {Pelmora::TrelluneDataHandler::GetGeneralDataKey(),
                               Pelmora::SeltraneDataHandler::GetGeneralDataKey()};
    for (const BaseDataHandler *handler : events) {
        for (const auto &[key, record] : handler->GetLoadedData()) {
            if (std::ranges::find(general, key) == std::end(general))
                mark.add(key, essenceOf(record));
        }
    }
    QByteArray profile;
    for (const int reached : {stats.GetPlayerLevel(), stats.GetPlayerXP(), stats.GetPlayerAvatarID(),
                              stats.GetPlayerNameChangeCount(), stats.GetTotalPurchasedIAPCount()})
        profile += QByteArray::number(reached) + ' ';
    mark.add(QStringLiteral("profile"), profile);
    for (const auto &[currency, amount] : CloudSaveController->Context.GetSavings()) {
        if (amount != 0)
            mark.add(currency, QByteArray::number(amount));
    }
    return mark.text();
}

bool hasMoreThan(const QString &mark, const QString &other)
{
    const Parts known = partsOf(other), parts = partsOf(mark);
    return std::ranges::any_of(parts, [&known](const auto &part) { return known.value(part.first) != part.second; });
}

} // namespace Pelmora
