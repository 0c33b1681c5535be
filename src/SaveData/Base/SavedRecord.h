#pragma once

#include "Core/Core.h"
#include "Engine/Json.h"

#include <memory>

namespace Pelmora {

// What the save files need to know of a type of record. There is one of these for each type: see savedType.
struct SavedType
{
    std::shared_ptr<void> (*make)();
    void (*read)(JsonReader &reader, void *record);
    void (*write)(JsonWriter &writer, const void *record);
};

// A record may have a function loaded(), which is called when it came from a file or from the cloud.
template<typename Record>
inline constexpr SavedType savedType = {
    .make = []() -> std::shared_ptr<void> { return std::make_shared<Record>(); },
    .read =
        [](JsonReader &reader, void *record) {
            Record &target = *static_cast<Record *>(record);
            readValue(reader, target);
            if constexpr (requires { target.loaded(); })
                target.loaded();
        },
    .write = [](JsonWriter &writer, const void *record) { writeValue(writer, *static_cast<const Record *>(record)); },
};

// A record of any type, shared with everyone who got it from its handler.
struct SavedRecord
{
    const SavedType *type = nullptr;
    std::shared_ptr<void> value;

    template<typename Record>
    std::shared_ptr<Record> as() const
    {
        Q_ASSERT(!value || type == &savedType<Record>);
        return std::static_pointer_cast<Record>(value);
    }
    QByteArray toJson() const; // as it was when its handler last saved, or later
    void changed() const { text->clear(); }

    // A history of years takes longer to write than a frame has.
    std::shared_ptr<QByteArray> text = std::make_shared<QByteArray>();
};

using SavedRecords = OrderedMap<QString, SavedRecord>; // by save key

} // namespace Pelmora
