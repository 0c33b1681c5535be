#pragma once

#include "Core/Core.h"
#include "Engine/Saves.h"

#include <QString>

namespace Pelmora {

// Changes that the game makes by itself while this object lives don't count as new progress of this phone, because any
// other phone that continues from the same progress makes them, too. Otherwise the player would have to choose between
// both. Like SaveAsOne, it saves everything as one change.
//
//     const DoneByItself dueAnyway;
//     raiseLevel();
class [[nodiscard]] DoneByItself
{
public:
    // The end of a level follows the last move by itself, but on another phone only when the player opens that level.
    // If the last move is already uploaded, because the player left in between, `Again` also uploads the result.
    enum class Upload { Later, Again };

    explicit DoneByItself(Upload upload = Upload::Later);
    ~DoneByItself();
    DoneByItself(const DoneByItself &) = delete;
    DoneByItself &operator=(const DoneByItself &) = delete;

private:
    const SaveAsOne m_together;
    const QString m_before; // the progress mark
    const Upload m_upload;
};

} // namespace Pelmora
