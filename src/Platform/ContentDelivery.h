#pragma once

#include "Platform/Answer.h"

#include <QByteArray>
#include <QCryptographicHash>

namespace Pelmora::Platform {

// Files that can be replaced without releasing a new version of the game.
class ContentDelivery
{
public:
    virtual ~ContentDelivery() = default;

    virtual Task<Answer<QString>> hash(QString file) = 0; // contentHash() of the newest version
    virtual Task<Answer<QByteArray>> download(QString file) = 0;
};

inline QString contentHash(QByteArrayView content)
{
    return QString::fromLatin1(QCryptographicHash::hash(content.toByteArray(), QCryptographicHash::Sha256).toHex());
}

} // namespace Pelmora::Platform
