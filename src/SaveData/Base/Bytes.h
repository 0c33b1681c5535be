#pragma once

#include <QByteArray>

namespace Pelmora {

// Access to bytes in the form that C libraries expect.
inline unsigned char *bytesOf(QByteArray &text)
{
    return reinterpret_cast<unsigned char *>(text.data());
}

inline const unsigned char *bytesOf(const QByteArray &text)
{
    return reinterpret_cast<const unsigned char *>(text.constData());
}

} // namespace Pelmora
