#pragma once

#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

struct FreeCarouselData
{
    int currentEventID = 0; // the configuration that this progress belongs to
    int currentItemID = 0;  // the next offer to claim
    FIELDS(currentEventID, currentItemID)
};

// The player's position in the carousel of free offers.
class FreeCarouselDataHandler : public SingleRecordHandler<FreeCarouselData>
{
public:
    explicit FreeCarouselDataHandler(const DataSource &source)
        : SingleRecordHandler(QStringLiteral("free_carousel_data"), source)
    {}

    int GetCurrentEventID() const { return read()->currentEventID; }
    void SetCurrentEventID(int id) { edit()->currentEventID = id; }
    int GetCurrentItemID() const { return read()->currentItemID; }
    void IncreaseCurrentItemID() { addTo(edit()->currentItemID); }
    void SetCurrentItemID(int id) { edit()->currentItemID = id; }
    void ResetCurrentItemID() { edit()->currentItemID = 0; }
};

} // namespace Pelmora
