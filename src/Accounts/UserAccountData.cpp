/*
 * Keeps this device's guid and Apple ID in a small JSON file, which is read on construction and
 * written again after each change.
 */
#include "Accounts/UserAccountData.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Files.h"
#include "Engine/Saves.h"

#include <QUuid>

namespace Pelmora {

using DebugUtils::Log;

UserAccountData::UserAccountData() : filePath(dataDirectory() + QStringLiteral("/Pelmora/UserAccountData.Json"))
{
    LoadData();
}

void UserAccountData::LoadData()
{
    Log(QStringLiteral("[Authentication] Loading local data."));
    // Reset first, so that a missing or unreadable file leaves the defaults and not values from an
    // earlier load.
    data = {};
    const std::optional<QByteArray> file = readFile(filePath);
    if (!file)
        return;
    if (const std::optional<Data> loaded = parseJson<Data>(*file))
        data = *loaded;
    else
        Log(QStringLiteral("[Authentication] Deserialization of local data failed."));
}

void UserAccountData::SaveData()
{
    // The text is made now and moved along with the function, so later changes to `data` don't
    // alter what this save writes.
    saveFile(filePath, [content = toJson(data)] { return content; });
}

void UserAccountData::SetAppleId(const QString &id)
{
    data.appleId = id;
    SaveData();
}

void UserAccountData::GenerateGuid()
{
    data.guid = QUuid::createUuid().toString(QUuid::WithoutBraces);
    SaveData();
}

void UserAccountData::Delete()
{
    removeSavedFile(filePath);
}

} // namespace Pelmora
