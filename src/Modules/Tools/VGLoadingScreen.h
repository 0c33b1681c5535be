#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

#include <optional>

namespace Vantigo {

// Shows how far the modules have come, from when it is switched on until all of them are there or the time is over. It
// then makes room for the next scene, or just switches itself off. The template draws the progress.
class VGLoadingScreen : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double progress READ progress NOTIFY progressChanged) // 0 to 1
    Q_PROPERTY(LoadedAction actionWhenLoaded MEMBER m_actionWhenLoaded)
    Q_PROPERTY(ProgressMode progressMode MEMBER m_progressMode)
    Q_PROPERTY(double maxLoadingTime MEMBER m_maxLoadingTime) // real seconds: a question to the player stops the game's

public:
    enum LoadedAction { LoadNextScene, ClosePanel };
    Q_ENUM(LoadedAction)
    enum ProgressMode { LoadWithInit, LoadWithTime };
    Q_ENUM(ProgressMode)

    void WaitAtMost(double seconds) { m_maxLoadingTime = seconds; }
    void CountFrom(double realTime) { m_shownSince = realTime; } // the player has waited before it was switched on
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
