/*
 * Stores two lists as JSON text in the player's reward marks: what each known payment granted, and
 * the ids that this progress has received. Their difference is what still has to be granted. Some
 * functions work on a given player, so that lists of different progresses can be joined, and the
 * others use the current marks.
 */
#include "SaveData/PaymentNotes.h"

#include "Engine/Saves.h"
#include "SaveData/RewardMarks.h"

namespace Pelmora {

namespace {

const QString PaymentsMark = QStringLiteral("Payments");
const QString HeldMark = QStringLiteral("HeldPayments");

template<typename T>
T parsed(const QString &mark)
{
    // If the text gives no value, the result is an empty list and not an error.
    return parseJson<T>(mark.toUtf8()).value_or(T());
}

template<typename T>
QString written(const T &value)
{
    return QString::fromUtf8(toJson(value));
}

} // namespace

QStringList receivedPayments()
{
    return parsed<QStringList>(rewardMark(HeldMark));
}

Payments paymentsOf(const PlayerDataHandler &player)
{
    return parsed<Payments>(player.GetRewardMark(PaymentsMark));
}

Payments joined(Payments payments, const Payments &others)
{
    for (const auto &[id, brought] : others) {
        // For an id in both lists, the entry of the first list stays.
        if (!payments.contains(id))
            payments.insert(id, brought);
    }
    return payments;
}

void notePayments(PlayerDataHandler &player, const Payments &payments)
{
    // An empty list is written as an empty text, which removes the mark.
    player.SetRewardMark(PaymentsMark, payments.isEmpty() ? QString() : written(payments));
}

QByteArray withPayments(const Payments &payments, const QByteArray &playerData)
{
    // A temporary handler reads the given record, so the list can be changed without going through
    // the current player.
    PlayerDataHandler player(SaveTexts{{PlayerKey, playerData}});
    notePayments(player, payments);
    return player.GetLoadedData().value(PlayerKey).toJson();
}

void markPaymentReceived(const QString &id, const QByteArray &brought)
{
    // Lives until the end of the function and so spans both writes. A payment that is noted but
    // not held would count as missing and be granted again.
    const SaveAsOne together;
    Payments all = parsed<Payments>(rewardMark(PaymentsMark));
    all.insert(id, {brought});
    setRewardMark(PaymentsMark, written(all));
    setRewardMark(HeldMark, written(receivedPayments() << id));
}

bool isPaymentReceived(const QString &id)
{
    return receivedPayments().contains(id);
}

Payments missingPayments()
{
    Payments missing = parsed<Payments>(rewardMark(PaymentsMark));
    const QStringList held = receivedPayments();
    // With a, b and c known and b held, a and c remain.
    missing.removeIf([&held](const auto &payment) { return held.contains(payment.first); });
    return missing;
}

} // namespace Pelmora
