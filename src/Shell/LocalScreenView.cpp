/*
 * Turns the signals of the local Screen into what the player sees: ads and banners become state of
 * this view, while the other requests become a notice, a short note or a popup. created() makes
 * the connections; the slots then update m_ad or m_hasBanner and notify QML. Changes to the
 * banner, the stage size or the room reserved by AdManager all end in keepRoomForBanner(), which
 * works out the layout anew.
 */
#include "Shell/LocalScreenView.h"

#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Shell/AdManager.h"
#include "Shell/LocalWebPage.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora {

void LocalScreenView::created()
{
    using Platform::Local::Screen;
    const Screen *screen = &Screen::instance();
    connect(screen, &Screen::adStarted, this, &LocalScreenView::showAd);
    connect(screen, &Screen::adEnded, this, &LocalScreenView::endAd);
    connect(screen, &Screen::bannerChanged, this, &LocalScreenView::showBanner);
    connect(&Stage::instance(), &Stage::resized, this, &LocalScreenView::keepRoomForBanner);
    if (const AdManager *ads = AdManager::Instance())
        connect(ads, &AdManager::bannerRoomChanged, this, &LocalScreenView::keepRoomForBanner);
    connect(screen, &Screen::textCopied, this,
            [this] { emit noted(text(QStringLiteral("share_copied")), QStringLiteral("UI/copy")); });
    connect(screen, &Screen::consentAsked, this, [](const std::function<void(bool)> &answer) {
        showNotice(
            {"UI/lock", "consent_title", "consent_form_message", "consent_form_allow", "consent_form_decline"},
            [answer] { answer(true); }, [answer] { answer(false); });
    });
    connect(screen, &Screen::reviewRequested, this,
            [this] { emit noted(text(QStringLiteral("review_requested")), QStringLiteral("UI/star")); });
    connect(screen, &Screen::webPageOpened, this, [this](const QString &address) {
        // Created inactive, because Open() calls Show() itself.
        if (auto *page = createView<LocalWebPage>(QStringLiteral("Shell/LocalWebPage"), this, {{"active", false}}))
            page->Open(address);
    });
    connect(screen, &Screen::storeOpened, this,
            [this] { emit noted(text(QStringLiteral("store_opened")), QStringLiteral("UI/shop")); });
}

void LocalScreenView::destroyed()
{
    // The foot belongs to the stage, which would otherwise keep the space after this view is gone.
    Stage::instance().setFoot(0);
}

void LocalScreenView::showAd(const Platform::Local::TestAd &ad)
{
    m_ad = ad;
    emit adChanged();
}

void LocalScreenView::endAd()
{
    m_ad.reset();
    emit adChanged();
}

void LocalScreenView::showBanner(bool isShown)
{
    m_hasBanner = isShown;
    m_banner->setVisible(isShown);
    keepRoomForBanner();
}

// Zero while the banner is shown, since it then fills the space itself.
double LocalScreenView::emptyFoot() const
{
    const AdManager *ads = AdManager::Instance();
    return !m_hasBanner && ads && ads->KeepsRoomForBanner() ? m_banner->height() : 0;
}

void LocalScreenView::keepRoomForBanner()
{
    Stage &stage = Stage::instance();
    // With a banner 50 high and a stage of 800: if it is shown, the foot is 50 and the two layers
    // below get 750. If its room is only reserved, the foot is still 50, but the layers get 800.
    // Otherwise the foot is 0.
    stage.setFoot(m_hasBanner ? m_banner->height() : emptyFoot());
    emit footChanged();
    // The banner is hidden while these are shown.
    for (const Stage::Layer layer : {Stage::Layer::Popups, Stage::Layer::Loading})
        stage.layer(layer)->setHeight(stage.height() - (m_hasBanner ? m_banner->height() : 0));
}

void LocalScreenView::closeAd()
{
    // m_ad isn't cleared here; endAd() does that when adEnded arrives.
    if (m_ad)
        m_ad->close();
}

} // namespace Pelmora
