#include "SaveData/Cloud/CloudPayments.h"

#include <QCryptographicHash>

namespace Pelmora {

static constexpr QLatin1String ItemPrefix{"payment_"};

bool isPaymentItem(const QString &cloudKey)
{
    return cloudKey.startsWith(ItemPrefix);
}

// Payment ids of the stores contain characters that aren't allowed in cloud keys.
static QString itemKey(const QString &paymentId)
{
    const QByteArray hash = QCryptographicHash::hash(paymentId.toUtf8(), QCryptographicHash::Sha1);
    return ItemPrefix + QString::fromLatin1(hash.toHex());
}

Platform::CloudItems paymentItems(const Payments &payments)
{
    Platform::CloudItems items;
    for (const auto &[id, brought] : payments)
        items.insert(itemKey(id), toJson(Payments{{id, brought}}));
    return items;
}

Platform::CloudItems withPaymentItems(Platform::CloudItems progress, const Platform::CloudItems &stored)
{
    Payments payments;
    for (const auto &[key, text] : stored) {
        if (isPaymentItem(key))
            payments = joined(payments, parseJson<Payments>(text).value_or(Payments()));
    }
    if (!payments.isEmpty() && progress.contains(PlayerKey)) {
        payments = joined(paymentsOf(PlayerDataHandler(progress)), payments);
        progress.insert(PlayerKey, withPayments(payments, progress.value(PlayerKey)));
    }
    return progress;
}

} // namespace Pelmora
