#pragma once

#include "Core/Core.h"
#include "Engine/Record.h"

#include <QByteArray>
#include <QString>

#include <optional>

// Texts under a password, as the wallet's file has them: AES-256-CBC of UTF-16, in Base64. The same text always gives
// the same result.
namespace Pelmora::EncryptionHelper {

struct Secret
{
    QString password;
    QString salt; // hexadecimal
    FIELDS(password, salt)
};

QByteArray Encrypt(const QString &clearText, const Secret &secret);
std::optional<QString> Decrypt(const QByteArray &cipherText, const Secret &secret); // empty: damaged, or another secret

bool IsValidJson(const QByteArray &text); // an object or a list

} // namespace Pelmora::EncryptionHelper
