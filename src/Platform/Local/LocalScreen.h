#pragma once

#include "Platform/Ads.h"

#include <QObject>

// What a phone and its ad network would put on the screen. The game's window connects to these signals and shows it.
namespace Pelmora::Platform::Local {

struct TestAd
{
    AdFormat format = AdFormat::Rewarded;
    QString placement;
    double seconds = 3;
    std::function<void()> close; // ends it early: a rewarded one then gives nothing
};

class Screen : public QObject
{
    Q_OBJECT

public:
    static Screen &instance();

    bool adsReady = true;               // false: the network has no ad to show
    bool adsCanBeCalledOff = true;      // false: one that was asked for appears, however late
    void openLink(const QString &link); // as if the player had tapped it outside the game
    QString takeLink();
    QString link() const { return m_link; }

    // An ad or the store's window is over the game, which the system only calls inactive.
    static void coverGame(bool isCovered);

signals:
    void consentAsked(const std::function<void(bool allowed)> &answer); // the consent platform shows its form
    void adStarted(const Pelmora::Platform::Local::TestAd &ad);
    void adEnded();
    void bannerChanged(bool shown);
    void mediationDebuggerOpened(const QVariantList &units); // {unit, format, isLoaded, state}
    void textCopied(const QString &text);                    // a shared text is on the clipboard
    void reviewRequested();
    void storeOpened(const QString &appId);
    void linkOpened();
    void webPageOpened(const QString &address);
    void webPageClosed(); // sent by whoever shows it

private:
    QString m_link;
};

} // namespace Pelmora::Platform::Local
