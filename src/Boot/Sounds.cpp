#include "Boot/Sounds.h"

#include <QFile>
#include <QGuiApplication>
#include <QSoundEffect>

namespace Pelmora {

Sounds::Sounds(std::function<bool()> areOn) : m_areOn(std::move(areOn)) {}

Sounds::~Sounds() = default;

void Sounds::play(const QString &name)
{
    const QString file = QStringLiteral(":/assets/Sounds/%1.wav").arg(name);
    const bool nobodyListens = QGuiApplication::platformName() == u"offscreen";
    if (nobodyListens || !m_areOn() || !QFile::exists(file))
        return;
    std::shared_ptr<QSoundEffect> &effect = m_effects[name];
    if (!effect) {
        effect = std::make_shared<QSoundEffect>();
        effect->setSource(QUrl(QStringLiteral("qrc") + file));
    }
    effect->play();
}

} // namespace Pelmora
