#pragma once

#include "SaveData/PaymentNotes.h"

#include <QStringList>

// A phone that is behind can't upload its progress before the player has chosen one. What was paid for there must not
// wait: until an upload has it in its notes, each payment is an item of its own in the cloud.
namespace Pelmora {

bool isPaymentItem(const QString &cloudKey);
Platform::CloudItems paymentItems(const Payments &payments);

// The progress in the cloud, once it has heard of the payments that are items of their own.
Platform::CloudItems withPaymentItems(Platform::CloudItems progress, const Platform::CloudItems &stored);

} // namespace Pelmora
