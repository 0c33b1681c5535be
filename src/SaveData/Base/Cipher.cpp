#include "SaveData/Base/Cipher.h"

#include "SaveData/Base/Bytes.h"

#include <openssl/evp.h>

#include <memory>

namespace Pelmora::Cipher {

namespace {

std::optional<QByteArray> run(const QByteArray &input, const QByteArray &key, const QByteArray &vector, bool encrypting)
{
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    const EVP_CIPHER *cipher = key.size() == 32 ? EVP_aes_256_cbc() : EVP_aes_128_cbc();
    QByteArray output(input.size() + BlockSize, Qt::Uninitialized);
    int written = 0, last = 0;
    const bool done = context &&
                      EVP_CipherInit_ex(context.get(), cipher, nullptr, bytesOf(key), bytesOf(vector), encrypting) &&
                      EVP_CipherUpdate(context.get(), bytesOf(output), &written, bytesOf(input), int(input.size())) &&
                      EVP_CipherFinal_ex(context.get(), bytesOf(output) + written, &last);
    if (!done)
        return {};
    output.resize(written + last);
    return output;
}

} // namespace

QByteArray deriveKey(const QString &password, const QByteArray &salt, int iterations, int size)
{
    const QByteArray secret = password.toUtf8();
    QByteArray key(size, '\0');
    PKCS5_PBKDF2_HMAC_SHA1(secret.constData(), int(secret.size()), bytesOf(salt), int(salt.size()), iterations, size,
                           bytesOf(key));
    return key;
}

std::optional<QByteArray> encrypt(const QByteArray &content, const QByteArray &key, const QByteArray &vector)
{
    return run(content, key, vector, true);
}

std::optional<QByteArray> decrypt(const QByteArray &content, const QByteArray &key, const QByteArray &vector)
{
    return run(content, key, vector, false);
}

} // namespace Pelmora::Cipher
