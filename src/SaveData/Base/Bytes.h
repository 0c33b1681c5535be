#pragma once

#include <QByteArray>

namespace Pelmora {

// As the libraries of C want them.
inline unsigned char *bytesOf(QByteArray &text)
{
    return reinterpret_cast<unsigned char *>(text.data());
}

inline const unsigned char *bytesOf(const QByteArray &text)
{
    return reinterpret_cast<const unsigned char *>(text.constData());
}

} // namespace Pelmora
