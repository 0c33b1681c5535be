#pragma once

#include "Core/Core.h"
#include "Engine/Saves.h"

#include <QString>

namespace Pelmora {

// What the game changes by itself while this object lives doesn't count as progress of this phone: any other phone that
// continues from the same progress changes the same. Otherwise the player would have to choose between both. Everything
// is saved as one change, as with SaveAsOne.
//
//     const DoneByItself dueAnyway;
//     payLastWeek();
class [[nodiscard]] DoneByItself
{
public:
    DoneByItself();
    ~DoneByItself();
    DoneByItself(const DoneByItself &) = delete;
    DoneByItself &operator=(const DoneByItself &) = delete;

private:
    const SaveAsOne m_together;
    const QString m_before; // the progress mark
};

} // namespace Pelmora
