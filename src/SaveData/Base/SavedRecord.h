#pragma once

#include "Core/Core.h"
#include "Engine/Json.h"

#include <memory>

namespace Pelmora {

// How to create, read and write one type of record. There is one instance for each type: see savedType.
struct SavedType
{
    std::shared_ptr<void> (*make)();
    void (*read)(JsonReader &reader, void *record);
    void (*write)(JsonWriter &writer, const void *record);
};

// If a record has a function loaded(), it is called after reading it from a file or the cloud.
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

// A record of any type. It is shared with everyone who got it from its handler.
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
    QByteArray toJson() const; // as of the handler's last save, or newer
    void changed() const { text->clear(); }

    // Cached, because writing a history of years takes longer than a frame.
    std::shared_ptr<QByteArray> text = std::make_shared<QByteArray>();
};

using SavedRecords = OrderedMap<QString, SavedRecord>; // by save key

} // namespace Pelmora
