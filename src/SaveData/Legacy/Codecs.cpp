#include "SaveData/Legacy/Codecs.h"

#include <openssl/evp.h>
#include <openssl/rand.h>
#include <zlib.h>

#include <memory>

namespace Pelmora::Legacy {

namespace {

constexpr int WithGzipHeader = 15 + 16;
constexpr qsizetype LargestContent = 256 << 20; // no save file comes near; ends a text that only grows when unpacked
constexpr int BlockSize = 16;
constexpr int Iterations = 100;

unsigned char *bytesOf(QByteArray &text)
{
    return reinterpret_cast<unsigned char *>(text.data());
}

const unsigned char *bytesOf(const QByteArray &text)
{
    return reinterpret_cast<const unsigned char *>(text.constData());
}

// AES-128-CBC. The first block of a file is random: the initialisation vector, and the salt of the key.
std::optional<QByteArray> runCipher(const QByteArray &input, const QByteArray &vector, const QString &password,
                                    bool encrypting)
{
    const QByteArray secret = password.toUtf8();
    unsigned char key[BlockSize];
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    QByteArray output(input.size() + BlockSize, Qt::Uninitialized);
    int written = 0, last = 0;
    const bool done = context &&
                      PKCS5_PBKDF2_HMAC_SHA1(secret.constData(), int(secret.size()), bytesOf(vector), BlockSize,
                                             Iterations, BlockSize, key) &&
                      EVP_CipherInit_ex(context.get(), EVP_aes_128_cbc(), nullptr, key, bytesOf(vector), encrypting) &&
                      EVP_CipherUpdate(context.get(), bytesOf(output), &written, bytesOf(input), int(input.size())) &&
                      EVP_CipherFinal_ex(context.get(), bytesOf(output) + written, &last);
    if (!done)
        return {};
    output.resize(written + last);
    return output;
}

} // namespace

QByteArray zip(const QByteArray &content)
{
    z_stream stream = {};
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, WithGzipHeader, 8, Z_DEFAULT_STRATEGY);
    QByteArray packed(qsizetype(deflateBound(&stream, uLong(content.size()))), Qt::Uninitialized);
    stream.next_in = const_cast<Bytef *>(bytesOf(content));
    stream.avail_in = uInt(content.size());
    stream.next_out = bytesOf(packed);
    stream.avail_out = uInt(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(qsizetype(stream.total_out));
    deflateEnd(&stream);
    return packed;
}

std::optional<QByteArray> unzip(const QByteArray &packed)
{
    z_stream stream = {};
    if (inflateInit2(&stream, WithGzipHeader) != Z_OK)
        return {};
    stream.next_in = const_cast<Bytef *>(bytesOf(packed));
    stream.avail_in = uInt(packed.size());
    QByteArray content, piece(1 << 16, Qt::Uninitialized);
    int state = Z_OK;
    while (state == Z_OK && content.size() < LargestContent) {
        stream.next_out = bytesOf(piece);
        stream.avail_out = uInt(piece.size());
        state = inflate(&stream, Z_NO_FLUSH);
        content.append(piece.constData(), piece.size() - qsizetype(stream.avail_out));
    }
    inflateEnd(&stream);
    return state == Z_STREAM_END ? std::optional(content) : std::nullopt;
}

QByteArray encrypt(const QByteArray &content, const QString &password)
{
    QByteArray vector(BlockSize, Qt::Uninitialized);
    if (RAND_bytes(bytesOf(vector), BlockSize) != 1)
        return {};
    const std::optional<QByteArray> encrypted = runCipher(content, vector, password, true);
    return encrypted ? vector + *encrypted : QByteArray();
}

std::optional<QByteArray> decrypt(const QByteArray &encrypted, const QString &password)
{
    if (encrypted.size() < 2 * BlockSize)
        return {};
    return runCipher(encrypted.mid(BlockSize), encrypted.left(BlockSize), password, false);
}

} // namespace Pelmora::Legacy
