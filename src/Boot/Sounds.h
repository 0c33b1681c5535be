#pragma once

#include "Core/Core.h"

#include <QPointer>
#include <QString>

#include <functional>

class QThread;

namespace Pelmora {

// Plays the sounds in assets/Sounds by name. Each is loaded when it is first played. They run in a thread of their own,
// because a sound server that doesn't answer would block the game for half a minute at each sound.
class Sounds
{
public:
    explicit Sounds(std::function<bool()> areOn);
    ~Sounds();
    void play(const QString &name);

private:
    std::function<bool()> m_areOn;
    QThread *m_thread;
    QPointer<QObject> m_speaker; // lives in that thread; parent of the sounds
};

} // namespace Pelmora
