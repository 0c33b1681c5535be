#pragma once

#include "Engine/DateTime.h"
#include "Platform/CloudSave.h"

#include <QStringList>

// Each upload is a set of items of its own in the cloud, named after its version; the mark of MainDataHandler, written
// last, says which one counts. So a reader finds all from one moment, wherever an upload was cut, and two phones that
// upload at once do not mix.
namespace Pelmora {

QString cloudKey(const QString &saveKey, const DateTime &version);

// The set that counts, by save key, with the mark. From before there were sets: all that is there.
Platform::CloudItems wholeSet(const Platform::CloudItems &stored);

// Of the keys in the cloud, those that the set with this version has replaced. A newer one may still be on its way.
QStringList replacedKeys(const QStringList &cloudKeys, const DateTime &version);

} // namespace Pelmora
