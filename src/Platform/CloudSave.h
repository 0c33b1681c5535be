#pragma once

#include "Engine/OrderedMap.h"
#include "Platform/Answer.h"

#include <QByteArray>
#include <QStringList>

namespace Pelmora::Platform {

using CloudItems = OrderedMap<QString, QByteArray>; // the value of each key as JSON text

// The saved items of the signed-in account, the same on all its devices.
class CloudSave
{
public:
    static constexpr int MaxItems = 20; // in one request to save

    virtual ~CloudSave() = default;

    virtual Task<Answer<CloudItems>> loadAll() = 0;
    virtual Task<Answer<CloudItems>> load(QStringList keys) = 0; // keys that don't exist are left out
    virtual Task<Answer<>> forceSave(CloudItems items) = 0;      // adds or overwrites; the last writer wins
    virtual Task<Answer<>> remove(QStringList keys) = 0;         // keys that don't exist are no error
};

} // namespace Pelmora::Platform
