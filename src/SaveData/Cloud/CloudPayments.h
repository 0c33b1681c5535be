#pragma once

#include "SaveData/PaymentNotes.h"

#include <QStringList>

// A phone with older progress can't upload it until the player has chosen which one to keep. Its payments must not wait
// for that: each is stored as a separate cloud item until an upload includes it in its notes.
namespace Pelmora {

bool isPaymentItem(const QString &cloudKey);
Platform::CloudItems paymentItems(const Payments &payments);

// Adds the payments that are stored as separate items to the progress from the cloud.
Platform::CloudItems withPaymentItems(Platform::CloudItems progress, const Platform::CloudItems &stored);

} // namespace Pelmora
