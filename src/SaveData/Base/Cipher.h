#pragma once

#include "Core/Core.h"

#include <QByteArray>
#include <QString>

#include <optional>

// Encrypts files with a password: AES in CBC mode, with a key derived by PBKDF2.
namespace Pelmora::Cipher {

constexpr int BlockSize = 16; // also the size of the initialisation vector

QByteArray deriveKey(const QString &password, const QByteArray &salt, int iterations, int size);

// The key must have 16 or 32 bytes.
std::optional<QByteArray> encrypt(const QByteArray &content, const QByteArray &key, const QByteArray &vector);
std::optional<QByteArray> decrypt(const QByteArray &content, const QByteArray &key, const QByteArray &vector);

} // namespace Pelmora::Cipher
