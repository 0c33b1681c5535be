#pragma once

#include <QByteArray>
#include <QString>

#include <optional>

// Compression and encryption of the older save files.
namespace Pelmora::Legacy {

QByteArray zip(const QByteArray &content); // gzip
std::optional<QByteArray> unzip(const QByteArray &packed);

QByteArray encrypt(const QByteArray &content, const QString &password); // AES; empty on failure
std::optional<QByteArray> decrypt(const QByteArray &encrypted, const QString &password);

} // namespace Pelmora::Legacy
