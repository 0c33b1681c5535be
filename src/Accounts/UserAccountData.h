#pragma once

#include "Core/Core.h"
#include "Engine/Json.h"

#include <QString>

namespace Pelmora {

// What this device knows of its account without asking anybody: a small file of its own.
class UserAccountData
{
public:
    struct Data
    {
        QString guid; // of this device, for as long as it keeps its account; null until there is one
        QString appleId = QStringLiteral("");
        FIELDS(guid, appleId)
    };

    UserAccountData();

    const Data &Cached() const { return data; }
    void LoadData();
    void SetAppleId(const QString &id);
    void GenerateGuid();
    void Delete(); // the file; what is in memory stays

private:
    void SaveData();

    Data data;
    QString filePath;
};

} // namespace Pelmora
