#pragma once

#include "Core/Core.h"
#include "Engine/Json.h"

#include <QString>

namespace Pelmora {

// What this device knows about its account while offline, in a file of its own.
class UserAccountData
{
public:
    struct Data
    {
        QString guid; // identifies this device for as long as it keeps its account; null until there is one
        QString appleId = QStringLiteral("");
        FIELDS(guid, appleId)
    };

    UserAccountData();

    const Data &Cached() const { return data; }
    void LoadData();
    void SetAppleId(const QString &id);
    void GenerateGuid();
    void Delete(); // deletes only the file; the data stays in memory

private:
    void SaveData();

    Data data;
    QString filePath;
};

} // namespace Pelmora
