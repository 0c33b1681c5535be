#include "Boot/Sounds.h"

#include <QDeadlineTimer>
#include <QFile>
#include <QGuiApplication>
#include <QSoundEffect>
#include <QThread>

namespace Pelmora {

Sounds::Sounds(std::function<bool()> areOn) : m_areOn(std::move(areOn)), m_thread(new QThread), m_speaker(new QObject)
{
    m_speaker->moveToThread(m_thread);
    QObject::connect(m_thread, &QThread::finished, m_speaker, &QObject::deleteLater);
}

Sounds::~Sounds()
{
    constexpr int LongestWait = 300; // milliseconds
    m_thread->quit();
    if (!m_thread->wait(LongestWait)) // it is blocked by the sound server: leave the thread alone
        return;
    delete m_speaker; // not deleted by the thread if nothing was ever played
    delete m_thread;
}

void Sounds::play(const QString &name)
{
    const QString file = QStringLiteral(":/assets/Sounds/%1.wav").arg(name);
    const bool nobodyListens = QGuiApplication::platformName() == u"offscreen";
    if (nobodyListens || !m_areOn() || !QFile::exists(file))
        return;
    if (!m_thread->isRunning())
        m_thread->start();
    constexpr int LatestMilliseconds = 500;
    QMetaObject::invokeMethod(m_speaker, [=, speaker = m_speaker.get(), end = QDeadlineTimer(LatestMilliseconds)] {
        if (end.hasExpired())
            return;
        auto *effect = speaker->findChild<QSoundEffect *>(name);
        if (!effect) {
            effect = new QSoundEffect(speaker);
            effect->setObjectName(name);
            effect->setSource(QUrl(QStringLiteral("qrc") + file));
        }
        effect->play();
    });
}

} // namespace Pelmora
