/*
 * Controls the loading panel and the band that wipes across the screen between scenes. Both live
 * in one view, which has to stay active while either is visible: so hiding the panel checks the
 * band, and the end of TransitionOut() checks the panel. The items are used without a null check,
 * so the template must set them before the first call.
 */
#include "Core/Transitions/LoadingScreen.h"

#include "Core/Transitions/Wipe.h"
#include "Engine/Texts.h"

namespace Pelmora {

namespace {

constexpr double GlideSeconds = 0.35;
constexpr double OverlayBackgroundOpacity = 0.5;

} // namespace

void LoadingScreen::ShowLoadingPanel(bool show)
{
    m_panel->setVisible(show);
    if (!show) { // resets the panel for the next time
        setMessage({});
        HideLoadingOverlay();
        ShowLoadingBar();
        ShowLoadingAnimation();
    }
    setActive(show || m_band->isVisible());
}

void LoadingScreen::ShowLoadingBar()
{
    m_loadingBar->setVisible(true);
}

void LoadingScreen::HideLoadingBar()
{
    m_loadingBar->setVisible(false);
}

void LoadingScreen::SetLoadingBarValue(double value)
{
    // Without this, the old glide would go on writing m_progress alongside the new one. The new
    // glide starts from the displayed value, so the bar doesn't jump if a value arrives midway.
    m_glide.kill();
    m_glide = tweenValue(this, m_progress, std::clamp(value, 0.0, 1.0), GlideSeconds, [this](double shown) {
        m_progress = shown;
        emit progressChanged();
    });
}

void LoadingScreen::ShowLoadingAnimation()
{
    m_loadingAnimation->setVisible(true);
}

void LoadingScreen::HideLoadingAnimation()
{
    m_loadingAnimation->setVisible(false);
}

void LoadingScreen::ShowDataConversionMessage()
{
    setMessage(text(QStringLiteral("converting_data_loading")));
}

void LoadingScreen::setMessage(const QString &message)
{
    if (m_message == message)
        return;
    m_message = message;
    emit messageChanged();
}

void LoadingScreen::ShowLoadingOverlay()
{
    m_gameIcon->setVisible(false);
    m_background->setOpacity(OverlayBackgroundOpacity);
    m_overlay->setVisible(true);
}

void LoadingScreen::HideLoadingOverlay()
{
    m_gameIcon->setVisible(true);
    m_background->setOpacity(1);
    m_overlay->setVisible(false);
}

Task<> LoadingScreen::TransitionIn(QColor colour)
{
    setActive(true);
    // The view stays active afterwards, so that the band can cover the screen until
    // TransitionOut().
    co_await finished(coverScreen(m_wipeOverlay, m_band, colour));
}

Task<> LoadingScreen::TransitionOut(QColor colour)
{
    setActive(true);
    co_await finished(uncoverScreen(m_wipeOverlay, m_band, colour));
    setActive(m_panel->isVisible());
}

} // namespace Pelmora
