#pragma once

#include "Core/Core.h"

#include <QByteArray>
#include <QString>

#include <optional>

// How files are locked with a password: AES in CBC mode, with a key made by PBKDF2.
namespace Pelmora::Cipher {

constexpr int BlockSize = 16; // also that of the initialisation vector

QByteArray deriveKey(const QString &password, const QByteArray &salt, int iterations, int size);

// The key has 16 or 32 bytes.
std::optional<QByteArray> encrypt(const QByteArray &content, const QByteArray &key, const QByteArray &vector);
std::optional<QByteArray> decrypt(const QByteArray &content, const QByteArray &key, const QByteArray &vector);

} // namespace Pelmora::Cipher
