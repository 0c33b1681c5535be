#pragma once

#include "Core/Core.h"

#include <QPointer>
#include <QString>

#include <functional>

class QThread;

namespace Pelmora {

// The sounds in assets/Sounds, by their names. Each is loaded when it is first played. They have a thread of their own:
// a sound server that doesn't answer would hold up the game for half a minute at each sound.
class Sounds
{
public:
    explicit Sounds(std::function<bool()> areOn);
    ~Sounds();
    void play(const QString &name);

private:
    std::function<bool()> m_areOn;
    QThread *m_thread;
    QPointer<QObject> m_speaker; // lives there, and has the sounds as its children
};

} // namespace Pelmora
