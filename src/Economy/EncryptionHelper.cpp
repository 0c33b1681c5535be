/*
 * Converts between clear text and its encrypted Base64 form. Both directions derive the key and
 * the vector from the secret alone, so the result carries neither of them and opens only with the
 * same password and salt. The JSON check is separate and tells readable JSON from other text.
 */
#include "Economy/EncryptionHelper.h"

#include "Engine/Json.h"
#include "SaveData/Base/Cipher.h"

#include <QStringConverter>

#include <cstdio>

namespace Pelmora::EncryptionHelper {

namespace {

struct Keys
{
    QByteArray key;
    QByteArray vector;
};

Keys keysOf(const Secret &secret)
{
    constexpr int KeySize = 32, Iterations = 1000;
    const QByteArray salt = QByteArray::fromHex(secret.salt.toLatin1());
    // One derivation gives both values: with AES blocks of 16 bytes, 48 bytes come out, the first
    // 32 as key and the last 16 as vector. Another size, order or number of iterations would make
    // existing texts unreadable.
    const QByteArray both = Cipher::deriveKey(secret.password, salt, Iterations, KeySize + Cipher::BlockSize);
    return {both.left(KeySize), both.mid(KeySize)};
}

} // namespace

QByteArray Encrypt(const QString &clearText, const Secret &secret)
{
    QStringEncoder utf16(QStringConverter::Utf16LE);
    const auto [key, vector] = keysOf(secret);
    return Cipher::encrypt(utf16.encode(clearText), key, vector).value_or(QByteArray()).toBase64();
}

std::optional<QString> Decrypt(const QByteArray &cipherText, const Secret &secret)
{
    // Plus signs may have become spaces if the text was part of a URL.
    const auto bytes = QByteArray::fromBase64Encoding(QByteArray(cipherText).replace(' ', '+').trimmed(),
                                                      QByteArray::AbortOnBase64DecodingErrors);
    // Empty input decodes without an error, so it has to be refused separately.
    if (!bytes || (*bytes).isEmpty())
        return {};
    const auto [key, vector] = keysOf(secret);
    const std::optional<QByteArray> clear = Cipher::decrypt(*bytes, key, vector);
    if (!clear)
        return {};
    QStringDecoder utf16(QStringConverter::Utf16LE);
    return QString(utf16.decode(*clear));
}

bool IsValidJson(const QByteArray &text)
{
    const QByteArray json = text.trimmed();
    // Base64 contains no brackets, so encrypted text ends here without a message.
    const bool hasBrackets =
        (json.startsWith('{') && json.endsWith('}')) || (json.startsWith('[') && json.endsWith(']'));
    if (!hasBrackets)
        return false;
    RawJson value;
    const JsonResult result = readJson(json, value);
    if (!result)
        std::puts(qUtf8Printable(result.error)); // not in the game's log, because encrypted text is not an error
    return bool(result);
}

} // namespace Pelmora::EncryptionHelper
