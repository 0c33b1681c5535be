#pragma once

#include "Engine/OrderedMap.h"
#include "Platform/Answer.h"

#include <QByteArray>
#include <QStringList>

namespace Pelmora::Platform {

using CloudItems = OrderedMap<QString, QByteArray>; // the value of each key as JSON text

// The signed-in account's saved items, shared by all its devices.
class CloudSave
{
public:
    static constexpr int MaxItems = 20; // per forceSave() request

    virtual ~CloudSave() = default;

    virtual Task<Answer<CloudItems>> loadAll() = 0;
    virtual Task<Answer<CloudItems>> load(QStringList keys) = 0; // missing keys are left out
    virtual Task<Answer<>> forceSave(CloudItems items) = 0;      // adds or overwrites; the last writer wins
    virtual Task<Answer<>> remove(QStringList keys) = 0;         // missing keys are not an error
};

} // namespace Pelmora::Platform
