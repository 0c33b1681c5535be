#pragma once

#include "Core/Core.h"

#include <QHash>
#include <QString>

#include <functional>

namespace Pelmora {

// What the button of a mode says below its name, by the mode's name: how far the player has come in it, say.
struct ModeNotes
{
    QHash<QString, std::function<QString()>> of;

    static ModeNotes &instance()
    {
        static ModeNotes notes;
        return notes;
    }
    QString noteOf(const QString &mode) const
    {
        const auto note = of.value(mode);
        return note ? note() : QString();
    }
};

} // namespace Pelmora
