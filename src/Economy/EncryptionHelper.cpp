#include "Economy/EncryptionHelper.h"

#include "Engine/Json.h"

#include <QStringConverter>

#include <openssl/evp.h>

#include <cstdio>
#include <memory>

namespace Pelmora::EncryptionHelper {

namespace {

constexpr int KeySize = 32;
constexpr int BlockSize = 16;
constexpr int Iterations = 1000;

enum class Direction { Decrypt, Encrypt };

std::optional<QByteArray> runCipher(const QByteArray &input, const Secret &secret, Direction direction)
{
    const QByteArray password = secret.password.toUtf8();
    const QByteArray salt = QByteArray::fromHex(secret.salt.toLatin1());
    unsigned char derived[KeySize + BlockSize]; // the key, then the initialisation vector
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    QByteArray output(input.size() + BlockSize, Qt::Uninitialized);
    auto *out = reinterpret_cast<unsigned char *>(output.data());
    int written = 0, last = 0;
    const bool done = context &&
                      PKCS5_PBKDF2_HMAC_SHA1(password.constData(), int(password.size()),
                                             reinterpret_cast<const unsigned char *>(salt.constData()),
                                             int(salt.size()), Iterations, int(sizeof derived), derived) &&
                      EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, derived, derived + KeySize,
                                        direction == Direction::Encrypt) &&
                      EVP_CipherUpdate(context.get(), out, &written,
                                       reinterpret_cast<const unsigned char *>(input.constData()), int(input.size())) &&
                      EVP_CipherFinal_ex(context.get(), out + written, &last);
    if (!done)
        return {};
    output.resize(written + last);
    return output;
}

} // namespace

QByteArray Encrypt(const QString &clearText, const Secret &secret)
{
    QStringEncoder utf16(QStringConverter::Utf16LE);
    return runCipher(utf16.encode(clearText), secret, Direction::Encrypt).value_or(QByteArray()).toBase64();
}

std::optional<QString> Decrypt(const QByteArray &cipherText, const Secret &secret)
{
    // A text that travelled in an address may have lost its plus signs.
    const auto bytes = QByteArray::fromBase64Encoding(QByteArray(cipherText).replace(' ', '+').trimmed(),
                                                      QByteArray::AbortOnBase64DecodingErrors);
    if (!bytes || (*bytes).isEmpty())
        return {};
    const std::optional<QByteArray> clear = runCipher(*bytes, secret, Direction::Decrypt);
    if (!clear)
        return {};
    QStringDecoder utf16(QStringConverter::Utf16LE);
    return QString(utf16.decode(*clear));
}

bool IsValidJson(const QByteArray &text)
{
    const QByteArray json = text.trimmed();
    const bool hasBrackets =
        (json.startsWith('{') && json.endsWith('}')) || (json.startsWith('[') && json.endsWith(']'));
    if (!hasBrackets)
        return false;
    RawJson value;
    const JsonResult result = readJson(json, value);
    if (!result)
        std::puts(qUtf8Printable(result.error)); // not for the game's log: an encrypted text is no failure
    return bool(result);
}

} // namespace Pelmora::EncryptionHelper
