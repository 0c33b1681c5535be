#pragma once

#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

struct LinkedDevicesData
{
    QStringList linkedDevices;
    FIELDS(linkedDevices)
};

// Device names of old accounts. They are kept but not used: the current list is in the player statistics.
class LinkedDevicesDataHandler : public SingleRecordHandler<LinkedDevicesData>
{
public:
    explicit LinkedDevicesDataHandler(const DataSource &source)
        : SingleRecordHandler(QStringLiteral("linked_devices_data_handler"), source)
    {}

    Live<QStringList> GetLinkedDevices() const { return live(&LinkedDevicesData::linkedDevices); }
};

} // namespace Pelmora
