#pragma once

#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

struct LinkedDevicesData
{
    QStringList linkedDevices;
    FIELDS(linkedDevices)
};

// Device names of old accounts. The game only carries them on; the player statistics hold the list in use.
class LinkedDevicesDataHandler : public SingleRecordHandler<LinkedDevicesData>
{
public:
    explicit LinkedDevicesDataHandler(const DataSource &source)
        : SingleRecordHandler(QStringLiteral("linked_devices_data_handler"), source)
    {}

    Live<QStringList> GetLinkedDevices() const { return live(&LinkedDevicesData::linkedDevices); }
};

} // namespace Pelmora
