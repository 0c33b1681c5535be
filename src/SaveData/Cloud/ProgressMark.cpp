#include "SaveData/Cloud/ProgressMark.h"

#include "Engine/DateTime.h"
#include "Engine/Json.h"
#include "Engine/JsonReading.h"
#include "SaveData/Base/BaseDataHandler.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"

#include <QCryptographicHash>
#include <QHash>
#include <QMap>
#include <QSet>

#include <algorithm>

// The progress mark tells whether the player has made progress. It has a short hash for each part of the save data,
// except for data listed here, which changes without playing or is restored automatically.
namespace Pelmora {

namespace {

using Parts = OrderedMap<QString, QString>;

// Prefixes of save keys.
constexpr QLatin1String NoProgress[] = {
    QLatin1String("last_"),
    QLatin1String("cloud_sync"),
    QLatin1String("linked_devices"),
    QLatin1String("player_data"),       // rewards owed are part of the savings
    QLatin1String("leaderboards_data"), // the leaderboards store the scores themselves
    QLatin1String("roulette_data"),
    QLatin1String("free_carousel_data"), // the rewards of this and the next two are in the wallet
    QLatin1String("exchange_store"),
    QLatin1String("milestone_bundle_data"),
};

// Members of records, at any level.
const QSet<QByteArray> &passing()
{
    static const QSet<QByteArray> members{
        // Changed by opening a board.
        "currentWord", "correctWord", "lastWordsPlayed", "lastLengthsPlayed", "maxAttempts", "savedGameplaySeconds",
        "background", "currentGenerationId", "unlockedLevelBoard", "IsTutorialShown",
        // Changed by a new day.
        "date", "freePurchases", "purchases", "currentEnergy", "firtTimeSettingLives", "EnergyRegenStamp",
        "themeRewardedAdsResetTime", "themesToNotify", "missionsResetDate", "activeDailyMissions", "weeklyRewardID",
        "totalGeneratedWeeklyMissions", "lastWeeklyMissionsCompleteTime", "lastWeeklyMissionRewardClaimTime",
        // Granted or counted by the game itself.
        "playerName", "unlockedBadges", "unlockedTitles", "unlockedAvatarIDs", "unclaimedAvatarIDs", "claimedBadges",
        "worldIQ", "canGetForceUpdateReward", "totalGameplayTimeInMinutes", "linkDataToCloudTutorialCompleted",
        "resourceUsages", // the balances are in the savings
        // About devices and offers.
        "linkedProviders", "linkedDeviceID", "allLinkedDeviceIDs", "valentineDayBundlePopupShowed",
        "StPatrickBundlePopupShownData", "EasterBundlePopupShownData", "DragonBoatBundlePopupShownData",
        "StarterPackAvailableDataTime", "milestoneRewardIndex"}; // also rises when the player skips the card game
    return members;
}

bool isProgress(const QString &key)
{
    const bool isOfAllLanguages = key == TrelluneDataHandler::GetGeneralDataKey() ||
                                  key == SeltraneDataHandler::GetGeneralDataKey(); // tutorials, lives and offers
    return !isOfAllLanguages &&
           std::ranges::none_of(NoProgress, [&](QLatin1String begin) { return key.startsWith(begin); });
}

QString shortHash(const QByteArray &content, qsizetype length)
{
    return QString::fromLatin1(QCryptographicHash::hash(content, QCryptographicHash::Sha1).toHex().left(length));
}

// Appends a key or a JSON value. Times are saved in the phone's time zone, which changes when the player travels, so
// only the moment counts.
void addText(QByteArrayView text, QByteArray &essence)
{
    constexpr qsizetype Shortest = 25; // 2026-12-25T08:30:00+01:00
    const QByteArrayView time = text.startsWith('"') ? text.sliced(1).chopped(1) : text;
    const bool hasZone = time.size() >= Shortest && time.size() <= DateTime::IsoLength && time[10] == 'T' &&
                         time[time.size() - 3] == ':';
    if (const auto moment = hasZone ? DateTime::fromIso(QString::fromLatin1(time)) : std::nullopt)
        essence += QByteArray::number(moment->instant());
    else
        essence += text;
}

bool isNothing(QByteArrayView json)
{
    static constexpr QByteArrayView Nothing[] = {"0", "false", "null", "\"\"", "[]", "{}", "\"0001-01-01T00:00:00\""};
    return std::ranges::find(Nothing, json) != std::end(Nothing);
}

// Appends the next value without members that are empty or don't count as progress.
void addEssence(JsonReader &reader, QByteArray &essence)
{
    const char first = reader.peek();
    if (first == '{') {
        for (bool more = reader.enterObject(); more; more = reader.nextMember()) {
            const QByteArray name = reader.key().toByteArray();
            if (passing().contains(name)) {
                reader.skipValue();
                continue;
            }
            const qsizetype begin = essence.size();
            addText(name, essence);
            essence += ':';
            const qsizetype named = essence.size();
            addEssence(reader, essence);
            if (essence.size() == named)
                essence.truncate(begin);
        }
    } else if (first == '[') {
        for (bool more = reader.enterList(); more; more = reader.nextItem())
            addEssence(reader, essence);
    } else {
        RawJson value;
        reader.read(value);
        if (!isNothing(value.text)) {
            addText(value.text, essence);
            essence += ',';
        }
    }
}

// One hash for each member of the record that differs from a new record.
Parts partsOf(const QString &key, const SavedRecord &record)
{
    using Members = OrderedMap<QString, RawJson>;
    const SavedRecord asNew{record.type, record.type->make()};
    const Members untouched = parseJson<Members>(asNew.toJson()).value_or(Members());
    const Members members = parseJson<Members>(record.toJson()).value_or(Members());
    Parts parts;
    for (const auto &[name, value] : members) {
        if (passing().contains(name.toUtf8()) || value == untouched.value(name))
            continue;
        QByteArray essence;
        JsonReader reader(value.text);
        addEssence(reader, essence);
        if (!essence.isEmpty())
            parts.insert(shortHash((key + u'/' + name).toUtf8(), 4), shortHash(essence, 8));
    }
    return parts;
}

// Cached, because analysing years of play takes longer than a frame, and most records haven't changed since last time.
const Parts &knownPartsOf(const QString &key, const SavedRecord &record)
{
    struct Known
    {
        size_t text = 0;
        Parts parts;
    };
    static QHash<QString, Known> known;
    Known &last = known[key];
    const size_t text = qHash(record.toJson(), size_t(1));
    if (last.text != text)
        last = {text, partsOf(key, record)};
    return last.parts;
}

// Formatted as "GEM=0a1b2c3d 4e5f=...".
class Mark
{
public:
    void add(const QString &part, const QString &content) // combines it with existing content
    {
        QString &known = m_parts[part];
        known = known.isEmpty() ? content : shortHash((known + content).toLatin1(), 8);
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

Parts partsIn(const QString &mark)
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

QString SaveDataManager::GetProgressMark(bool withSavings) const
{
    if (!hasCounted(*PlayerStatsDataHandler, *SocialChallengeDataHandler) &&
        std::ranges::none_of(_dataHandlers, &BaseDataHandler::HasFinishedGames))
        return {};
    QMap<QString, Parts> records; // sorted, because their order changes after a restart
    for (const BaseDataHandler *handler : _dataHandlers) {
        for (const auto &[key, record] : handler->GetLoadedData()) {
            if (isProgress(key))
                records.insert(key, knownPartsOf(key, record));
        }
    }
    Mark mark;
    for (const Parts &parts : std::as_const(records)) {
        for (const auto &[part, hash] : parts)
            mark.add(part, hash);
    }
    if (!withSavings)
        return mark.text();
    for (const auto &[currency, amount] : CloudSaveController->Context.GetSavings()) {
        if (amount != 0)
            mark.add(currency, shortHash(QByteArray::number(amount), 8));
    }
    return mark.text();
}

bool hasMoreThan(const QString &mark, const QString &other)
{
    const Parts known = partsIn(other), parts = partsIn(mark);
    return std::ranges::any_of(parts, [&known](const auto &part) { return known.value(part.first) != part.second; });
}

} // namespace Pelmora
