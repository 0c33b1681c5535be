#pragma once

#include <QByteArray>
#include <QString>

#include <optional>

// How the older save files are packed.
namespace Pelmora::Legacy {

QByteArray zip(const QByteArray &content); // gzip
std::optional<QByteArray> unzip(const QByteArray &packed);

QByteArray encrypt(const QByteArray &content, const QString &password); // AES; empty when it fails
std::optional<QByteArray> decrypt(const QByteArray &encrypted, const QString &password);

} // namespace Pelmora::Legacy
