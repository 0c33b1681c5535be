#pragma once

#include "Core/Core.h"

#include <QHash>
#include <QString>

#include <functional>
#include <memory>

class QSoundEffect;

namespace Pelmora {

// The sounds in assets/Sounds, by their names. Each is loaded when it is first heard.
class Sounds
{
public:
    explicit Sounds(std::function<bool()> areOn);
    ~Sounds();
    void play(const QString &name);

private:
    std::function<bool()> m_areOn;
    QHash<QString, std::shared_ptr<QSoundEffect>> m_effects;
};

} // namespace Pelmora
