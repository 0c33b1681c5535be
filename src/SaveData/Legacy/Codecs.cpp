/*
 * Packs and encrypts the bytes of save files and undoes both. zip() and unzip() share one gzip
 * setting, and encrypt() and decrypt() share one key derivation, whose numbers must stay as they
 * are for existing files to be readable. Encrypted data is the random block followed by the
 * encrypted content; decrypt() splits it there and derives the same key again.
 */
#include "SaveData/Legacy/Codecs.h"

#include "SaveData/Base/Bytes.h"
#include "SaveData/Base/Cipher.h"

#include <openssl/rand.h>
#include <zlib.h>

namespace Pelmora::Legacy {

namespace {

// 15 is zlib's largest window, 32 KB; adding 16 selects the gzip format instead of zlib's own.
constexpr int WithGzipHeader = 15 + 16;
constexpr qsizetype LargestContent = 256 << 20; // far more than any save file; stops damaged data that never ends

QByteArray keyOf(const QString &password, const QByteArray &salt)
{
    constexpr int Iterations = 100, KeySize = 16;
    return Cipher::deriveKey(password, salt, Iterations, KeySize);
}

} // namespace

QByteArray zip(const QByteArray &content)
{
    z_stream stream = {};
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, WithGzipHeader, 8, Z_DEFAULT_STRATEGY);
    // deflateBound() gives the largest possible result, so one call with Z_FINISH has enough room.
    // The unused end is cut off afterwards.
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
    // The unpacked size isn't known, so the content comes in pieces of 64 KB. Input that stops
    // early ends the loop too, as inflate() then reports an error.
    while (state == Z_OK && content.size() < LargestContent) {
        stream.next_out = bytesOf(piece);
        stream.avail_out = uInt(piece.size());
        state = inflate(&stream, Z_NO_FLUSH);
        content.append(piece.constData(), piece.size() - qsizetype(stream.avail_out));
    }
    inflateEnd(&stream);
    // Stopping at the size limit leaves the state at Z_OK, so such content is refused like damaged
    // data.
    return state == Z_STREAM_END ? std::optional(content) : std::nullopt;
}

// The first block of a file is random. It is both the initialisation vector and the salt of the key.
QByteArray encrypt(const QByteArray &content, const QString &password)
{
    QByteArray vector(Cipher::BlockSize, Qt::Uninitialized);
    if (RAND_bytes(bytesOf(vector), Cipher::BlockSize) != 1)
        return {};
    const std::optional<QByteArray> encrypted = Cipher::encrypt(content, keyOf(password, vector), vector);
    return encrypted ? vector + *encrypted : QByteArray();
}

std::optional<QByteArray> decrypt(const QByteArray &encrypted, const QString &password)
{
    // The random block and at least one encrypted block are needed: with blocks of 16 bytes, 31
    // bytes are refused and 32 go on.
    if (encrypted.size() < 2 * Cipher::BlockSize)
        return {};
    const QByteArray vector = encrypted.left(Cipher::BlockSize);
    return Cipher::decrypt(encrypted.mid(Cipher::BlockSize), keyOf(password, vector), vector);
}

} // namespace Pelmora::Legacy
