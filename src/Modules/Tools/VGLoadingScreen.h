#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

#include <optional>

namespace Vantigo {

// Shows the loading progress of the modules until all have started or the time is up. Then it loads the next scene, or
// just hides itself. The QML template draws the progress.
class VGLoadingScreen : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double progress READ progress NOTIFY progressChanged) // 0 to 1
    Q_PROPERTY(LoadedAction actionWhenLoaded MEMBER m_actionWhenLoaded)
    Q_PROPERTY(ProgressMode progressMode MEMBER m_progressMode)
    Q_PROPERTY(double maxLoadingTime MEMBER m_maxLoadingTime) // real seconds, because questions pause the game

public:
    enum LoadedAction { LoadNextScene, ClosePanel };
    Q_ENUM(LoadedAction)
    enum ProgressMode { LoadWithInit, LoadWithTime };
    Q_ENUM(ProgressMode)

    void WaitAtMost(double seconds) { m_maxLoadingTime = seconds; }
    void CountFrom(double realTime) { m_shownSince = realTime; } // if the player was already waiting before that
    double progress() const { return m_progress; }

signals:
    void progressChanged();
    void loaded();

protected:
    void enabled() override;

private:
    Engine::Task<> load();

    LoadedAction m_actionWhenLoaded = LoadNextScene;
    ProgressMode m_progressMode = LoadWithInit;
    double m_maxLoadingTime = 10;
    std::optional<double> m_shownSince;
    double m_progress = 0;
};

} // namespace Vantigo
