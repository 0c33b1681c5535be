#pragma once

#include "Platform/Ads.h"

#include <QObject>

// What a phone and its ad network would show on the screen. The game's window connects to these signals and shows it.
namespace Pelmora::Platform::Local {

struct TestAd
{
    AdFormat format = AdFormat::Rewarded;
    QString placement;
    double seconds = 3;
    std::function<void()> close; // closes the ad early: a rewarded ad then gives no reward
};

class Screen : public QObject
{
    Q_OBJECT

public:
    static Screen &instance();

    bool adsReady = true;               // false: no ads are available
    bool adsCanBeCalledOff = true;      // false: callOff() has no effect
    void openLink(const QString &link); // as if the player had tapped a link outside the game
    QString takeLink();
    QString link() const { return m_link; }

    // Call it when an ad or the store's window opens and closes. As on a phone, the game is only inactive meanwhile.
    static void coverGame(bool isCovered);

signals:
    void consentAsked(const std::function<void(bool allowed)> &answer); // the consent platform shows its form
    void adStarted(const Pelmora::Platform::Local::TestAd &ad);
    void adEnded();
    void bannerChanged(bool shown);
    void mediationDebuggerOpened(const QVariantList &units); // each unit is {unit, format, isLoaded, state}
    void textCopied(const QString &text);                    // a shared text is on the clipboard
    void reviewRequested();
    void storeOpened(const QString &appId);
    void linkOpened();
    void webPageOpened(const QString &address);
    void webPageClosed(); // emitted by the window that shows the page

private:
    QString m_link;
};

} // namespace Pelmora::Platform::Local
