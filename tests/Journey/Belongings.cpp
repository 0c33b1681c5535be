#include "Journey/Belongings.h"

#include "Economy/CurrenciesData.h"
#include "Economy/EconomyManager.h"
#include "Economy/OwedPayments.h"
#include "Engine/Files.h"
#include "Engine/Json.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

using namespace Pelmora;

namespace {

const QString Wallet = QStringLiteral("wallet");
const QString DebtsMark = QStringLiteral("OwedBundles"); // each debt becomes a separate fact

// Purchases that were handled, or that can't be checked yet.
constexpr QLatin1String PurchaseLists[] = {QLatin1String("HandledPurchases"), QLatin1String("UnknownPurchases")};

// What the player pays with, buys or earns. Other facts, such as the current step of a tutorial, may be saved one by
// one.
const QRegularExpression &valuable()
{
    static const QRegularExpression paths(
        "^wallet|" + Belongings::claims().pattern() +
            "|XP|points|spins|maxAttempts|revealed|purchase|premium|unlocked|PoolItemsAmounts",
        QRegularExpression::CaseInsensitiveOption);
    return paths;
}

// Values that may be slightly out of date after a sudden end, because the player doesn't own them.
const QRegularExpression &passing()
{
    static const QRegularExpression paths(
        QStringLiteral("^(last_data|last_remote|cloud_sync)|LastPlayTime|"
                       "PanelOpenTime|disableNotificationInfo|totalGameplayTimeInMinutes|background|"
                       "lastNotificatonDisableDate|Timestamp$"));
    return paths;
}

// Both event games may refill their lives and keys in the same frame. That isn't a trade between them.
bool areOnlyEventLives(const QStringList &lines)
{
    return std::all_of(lines.begin(), lines.end(),
                       [](const QString &line) { return line.startsWith(u"wallet/EVENT_TOKEN"); });
}

void flatten(const QString &path, const QJsonValue &value, Belongings::Facts &facts)
{
    if (value.isObject()) {
        const QJsonObject members = value.toObject();
        for (auto member = members.begin(); member != members.end(); ++member)
            flatten(path + u'/' + member.key(), member.value(), facts);
    } else if (value.isArray()) {
        const QJsonArray entries = value.toArray();
        for (qsizetype i = 0; i < entries.size(); ++i)
            flatten(path + u'/' + QString::number(i), entries[i], facts);
    } else {
        static const QStringList nothing{"", "0", "false", "0001-01-01T00:00:00"}; // the defaults of a missing record
        const QString text = value.toVariant().toString();
        if (!nothing.contains(text) && !path.contains(passing()) && !path.endsWith(u'/' + DebtsMark))
            facts.insert(path, text);
    }
}

QJsonValue parse(const QByteArray &text)
{
    return QJsonDocument::fromJson('[' + text + ']').array().at(0);
}

QMap<QString, QByteArray> textsOf(const SaveDataManager &saves, const WalletData &wallet)
{
    QMap<QString, QByteArray> texts;
    for (const SavedRecords &records : saves.GetAllDataFromHandlers()) {
        for (const auto &[key, record] : records)
            texts.insert(key, record.toJson());
    }
    OrderedMap<QString, qint64> balances;
    for (const BalanceRecord &balance : wallet.playerBalances)
        balances.insert(balance.CurrencyId, balance.Balance);
    texts.insert(Wallet, toJson(balances));
    for (const Debt &debt : savedDebts())
        texts.insert(QStringLiteral("Owed") + debt.id, toJson(debt.bundle));
    for (const QLatin1String list : PurchaseLists)
        texts.insert(list, Preferences::instance().getText(list, QStringLiteral("[]")).toUtf8());
    return texts;
}

} // namespace

Belongings Belongings::inGame()
{
    Belongings all;
    all.m_texts = textsOf(*SaveDataManager::Instance(), EconomyManager::Instance()->currencies->Data.data());
    return all;
}

Belongings Belongings::onPhone(const QString &folder)
{
    setDataDirectory(folder);
    finishSaves();
    Preferences::instance().load();
    const GameManager game;
    SaveDataManager saves;
    startTask(&saves, saves.Initialize());
    const CurrenciesData wallet;
    Belongings all;
    all.m_texts = textsOf(saves, wallet.data());
    return all;
}

Belongings::Facts Belongings::facts() const
{
    Facts facts;
    QSet<QString> owed;
    for (auto text = m_texts.begin(); text != m_texts.end(); ++text) {
        flatten(text.key(), parse(text.value()), facts);
        if (!text.key().startsWith(u"Owed"))
            continue;
        for (const QJsonValue &entry : parse(text.value()).toArray())
            owed.insert(entry.toObject().value(u"id").toString());
    }
    for (const QString &id : std::as_const(owed)) // a debt that is being paid now already counted as the player's
        facts.insert(Wallet + u'/' + id, QString::number(balance(id)));
    return facts;
}

int Belongings::balance(const QString &currency) const
{
    int sum = parse(m_texts.value(Wallet)).toObject().value(currency).toInt();
    for (auto list = m_texts.begin(); list != m_texts.end(); ++list) {
        if (!list.key().startsWith(u"Owed"))
            continue;
        for (const QJsonValue &entry : parse(list.value()).toArray()) {
            if (entry.toObject().value(u"id").toString() == currency)
                sum += entry.toObject().value(u"amount").toInt();
        }
    }
    return sum;
}

bool Belongings::isOwed() const
{
    const QStringList texts = m_texts.keys();
    return std::any_of(texts.begin(), texts.end(), [](const QString &each) { return each.startsWith(u"Owed"); });
}

QString Belongings::payments() const
{
    return parse(m_texts.value("player_data"))[u"rewardMarks"][u"HeldPayments"].toString();
}

Belongings Belongings::takingOver(const Platform::CloudItems &cloudSave) const
{
    Belongings all = *this;
    for (const auto &[key, text] : cloudSave)
        all.m_texts.insert(key, text);
    all.m_texts.removeIf([](const auto &text) { return text.key().startsWith(u"Owed"); });
    const QJsonValue marks = parse(all.m_texts.value("player_data"))[u"rewardMarks"];
    for (const Debt &debt : parseJson<QList<Debt>>(marks[DebtsMark].toString().toUtf8()).value_or(QList<Debt>()))
        all.m_texts.insert(QStringLiteral("Owed") + debt.id, toJson(debt.bundle));
    all.m_texts.insert(Wallet, toJson(MainDataHandler::ReadCloudSync(cloudSave).balances));
    return all;
}

const QRegularExpression &Belongings::claims()
{
    static const QRegularExpression paths(
        QStringLiteral("IsClaimed$|claimedRewards/|ClaimedMileStones|completedLevelIDs/|freeGemPackPurchaseTime|"
                       "lastWeeklyMissionRewardClaimTime|free_carousel_data/currentItemID|rewardTier"));
    return paths;
}

QStringList Belongings::tornBetween(const Belongings &found, const Belongings &before, const Belongings &after,
                                    const QRegularExpression &about)
{
    if (found.m_texts == before.m_texts || found.m_texts == after.m_texts)
        return {};
    const Facts now = found.facts(), old = before.facts(), later = after.facts();
    QStringList strange, older, newer;
    // On a new day, the exchange store changes its goods and the hint counters restart, whatever else happens in that
    // moment.
    const QString pool = QStringLiteral("exchange_store/CurrentPoolID"), goods = QStringLiteral("PoolItemsAmounts");
    const bool hasNewGoods = old.value(pool) != later.value(pool);
    const QString hintsDay = QStringLiteral("hints_usage/date");
    static const QRegularExpression hintsOfTheDay("^hints_usage/(freePurchases|purchases)");
    const bool countsHintsAnew = old.value(hintsDay) != later.value(hintsDay);
    QSet<QString> paths;
    for (const Facts &each : {now, old, later}) {
        for (auto fact = each.keyBegin(); fact != each.keyEnd(); ++fact)
            paths.insert(*fact);
    }
    for (const QString &path : std::as_const(paths)) {
        if (!path.contains(about) || (hasNewGoods && path.contains(goods)) ||
            (countsHintsAnew && path.contains(hintsOfTheDay)))
            continue;
        const QString value = now.value(path), was = old.value(path), became = later.value(path);
        const QString line = QStringLiteral("%1: %2 (%3 > %4)").arg(path, value, was, became);
        if (value != was && value != became)
            strange << line;
        else if (was != became && path.contains(valuable()))
            (value == was ? older : newer) << line;
    }
    if (!older.isEmpty() && !newer.isEmpty() && !areOnlyEventLives(older + newer)) {
        for (const QString &line : std::as_const(older))
            strange << QStringLiteral("  lost ") + line;
        for (const QString &line : std::as_const(newer))
            strange << QStringLiteral("  kept ") + line;
    }
    return strange;
}
