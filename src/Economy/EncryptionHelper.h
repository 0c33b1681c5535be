#pragma once

#include "Core/Core.h"
#include "Engine/Record.h"

#include <QByteArray>
#include <QString>

#include <optional>

// Encrypts text with a password, in the format of the wallet file: AES-256-CBC of UTF-16, as Base64. The same text
// always gives the same result.
namespace Pelmora::EncryptionHelper {

struct Secret
{
    QString password;
    QString salt; // hexadecimal
    FIELDS(password, salt)
};

QByteArray Encrypt(const QString &clearText, const Secret &secret);
// Empty if the text is damaged or the secret is wrong.
std::optional<QString> Decrypt(const QByteArray &cipherText, const Secret &secret);

bool IsValidJson(const QByteArray &text); // an object or a list

} // namespace Pelmora::EncryptionHelper
