#pragma once

#include "Core/Core.h"
#include "Core/Popups/SimplePopup.h"
#include "Engine/Record.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

class BaseGameController;
class WordPanelController;

// The popup of the offer. Closing it by button or back key counts as an answer, otherwise the game would be stuck.
class ExtraTriesPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SimplePopup::SimplePopup;

signals:
    void declined();

protected:
    void CloseClicked() override { emit declined(); }
};

// Offers more rows after the last one, for a rewarded ad or for gems. The first "no" shows a warning, the second one
// loses the game. Each classic mode that can be lost places the template `ExtraTriesOffer` in its scene.
class EndGamePurchaseController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::ExtraTriesPopup *endGamePurchasePanel MEMBER endGamePurchasePanel)
    Q_PROPERTY(QQuickItem *topFrame MEMBER topFrame)
    Q_PROPERTY(Pelmora::WordPanelController *wordPanel MEMBER wordPanel)
    Q_PROPERTY(QQuickItem *lettersTopContainer MEMBER lettersTopContainer)
    Q_PROPERTY(QQuickItem *letterLoseIcon MEMBER letterLoseIcon)
    Q_PROPERTY(QQuickItem *streakTopContainer MEMBER streakTopContainer)
    Q_PROPERTY(QQuickItem *streakLoseIcon MEMBER streakLoseIcon)
    Q_PROPERTY(QQuickItem *videoAdButton MEMBER videoAdButton)
    Q_PROPERTY(QQuickItem *hardCurrencyButton MEMBER hardCurrencyButton)
    Q_PROPERTY(QString placement MEMBER placement)

    Q_PROPERTY(QString title MEMBER title NOTIFY changed)
    Q_PROPERTY(QString message MEMBER message NOTIFY changed)
    Q_PROPERTY(QString refusal MEMBER refusal NOTIFY changed)
    Q_PROPERTY(int lettersFound MEMBER lettersFound NOTIFY changed)
    Q_PROPERTY(QString totalLetters MEMBER totalLetters NOTIFY changed)
    Q_PROPERTY(bool hasStreak MEMBER hasStreak NOTIFY changed)
    Q_PROPERTY(QString streakCount MEMBER streakCount NOTIFY changed)
    Q_PROPERTY(QString streakMessage MEMBER streakMessage NOTIFY changed)
    Q_PROPERTY(bool alerted MEMBER alerted NOTIFY changed) // the counters show what is about to be lost
    Q_PROPERTY(QString triesAdButtonInfo MEMBER triesAdButtonInfo NOTIFY changed)
    Q_PROPERTY(QString triesHCButtonInfo MEMBER triesHCButtonInfo NOTIFY changed)
    Q_PROPERTY(int hcPrice MEMBER hcPrice NOTIFY changed)

public:
    using View::View;

    struct Requirements
    {
        int reward = 0; // rows
        int amount = 0; // gems
        FIELDS(reward, amount)
    };
    struct Tier
    {
        Requirements rvad;
        Requirements hc;
        FIELDS(rvad, hc)
    };

    bool IsAvailable() const;
    bool CanShow() const; // whether this player can get the offer in this mode
    bool ShowPanel();     // false when there is no offer: the game is then lost
    Q_INVOKABLE void Dismiss();
    void AdPayment();
    void HardCurrencyPayment();

signals:
    void changed();

protected:
    void created() override;
    void started() override;

private:
    const Tier &tier() const { return tiers[currentTier]; }
    void showTier();
    void showStreak();
    void refreshButtons();
    Task<> showBoardState();
    Task<> followAds();
    void paid(bool success, int rows);
    Task<> warn();
    Task<> lose();
    void close();

    ExtraTriesPopup *endGamePurchasePanel = nullptr;
    QQuickItem *topFrame = nullptr; // has a colour
    WordPanelController *wordPanel = nullptr;
    QQuickItem *lettersTopContainer = nullptr;
    QQuickItem *letterLoseIcon = nullptr;
    QQuickItem *streakTopContainer = nullptr;
    QQuickItem *streakLoseIcon = nullptr;
    QQuickItem *videoAdButton = nullptr;
    QQuickItem *hardCurrencyButton = nullptr;
    QString placement = QStringLiteral("DailyEndGamePopup");

    QString title;
    QString message;
    QString refusal;
    int lettersFound = 0;
    QString totalLetters;
    bool hasStreak = false;
    QString streakCount;
    QString streakMessage;
    bool alerted = false;
    QString triesAdButtonInfo;
    QString triesHCButtonInfo;
    int hcPrice = 0;

    BaseGameController *baseGameController = nullptr;
    QList<Tier> tiers; // never empty
    int currentTier = 0;
    int dismissCount = 0;
    QString m_loss;        // key of the text that names what is lost
    bool m_open = false;   // the player can answer
    bool m_paying = false; // one payment at a time, and no answer meanwhile
    TaskHandle m_boardState;
    TaskHandle m_warning;
};

// Reads the tiers of the offer from the remote setting. Returns the built-in ones if it is invalid.
QList<EndGamePurchaseController::Tier> readExtraTriesTiers(const QString &json);

} // namespace Pelmora
