#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Shown while the game starts or changes scenes: the game's name, a progress bar and a spinner. Created once, from the
// template "Core/LoadingScreen" on the loading layer, before any other screen.
class LoadingScreen : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *panel MEMBER m_panel)
    Q_PROPERTY(QQuickItem *background MEMBER m_background)
    Q_PROPERTY(QQuickItem *gameIcon MEMBER m_gameIcon)
    Q_PROPERTY(QQuickItem *loadingBar MEMBER m_loadingBar)
    Q_PROPERTY(QQuickItem *loadingAnimation MEMBER m_loadingAnimation)
    Q_PROPERTY(QQuickItem *overlay MEMBER m_overlay)
    Q_PROPERTY(QQuickItem *wipeOverlay MEMBER m_wipeOverlay)
    Q_PROPERTY(QQuickItem *band MEMBER m_band)
    Q_PROPERTY(QString message READ Message NOTIFY messageChanged)
    Q_PROPERTY(double progress READ Progress NOTIFY progressChanged) // the displayed value, which follows the real one

public:
    using View::View;

    void ShowLoadingPanel(bool show);

    // At start-up, the bar moves smoothly to each new value, from 0 to 1.
    void ShowLoadingBar();
    void HideLoadingBar();
    void SetLoadingBarValue(double value);
    double Progress() const { return m_progress; }

    void ShowLoadingAnimation();
    void HideLoadingAnimation();

    void ShowDataConversionMessage(); // until the panel is hidden
    QString Message() const { return m_message; }

    // Makes the panel transparent, for waiting times within the game: the screen below stays visible, but dimmed.
    void ShowLoadingOverlay();
    void HideLoadingOverlay();

    // Between scenes: a band in the mode's colour sweeps in and covers the screen, then sweeps out again.
    Task<> TransitionIn(QColor colour);
    Task<> TransitionOut(QColor colour);

signals:
    void messageChanged();
    void progressChanged();

private:
    void setMessage(const QString &message);

    QQuickItem *m_panel = nullptr;
    QQuickItem *m_background = nullptr;
    QQuickItem *m_gameIcon = nullptr;
    QQuickItem *m_loadingBar = nullptr;
    QQuickItem *m_loadingAnimation = nullptr;
    QQuickItem *m_overlay = nullptr;
    QQuickItem *m_wipeOverlay = nullptr;
    QQuickItem *m_band = nullptr;
    QString m_message;
    double m_progress = 0;
    Tween m_glide;
};

} // namespace Pelmora
