#pragma once

#include "Core/Popups/UIElements.h"
#include "Daily/DailyWordCards.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"
#include "Engine/View.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

struct MainMenuVisit;

// The main menu. It exists as long as its scene; `MainMenuEvents` signals when it is set up.
class MainMenuController : public View, public Service<MainMenuController>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *panel MEMBER m_panel)
    Q_PROPERTY(QQuickItem *popups MEMBER m_popups)
    Q_PROPERTY(QQuickItem *metaGroup MEMBER metaGroup)
    Q_PROPERTY(QQuickItem *merchandiseGroup MEMBER merchandiseGroup)
    Q_PROPERTY(QVariantList dailyWords READ dailyWords NOTIFY updated)
    Q_PROPERTY(QVariantList modes READ modes NOTIFY updated)
    Q_PROPERTY(QString date READ date NOTIFY updated)
    Q_PROPERTY(bool calendarHasReward READ calendarHasReward NOTIFY updated)
    Q_PROPERTY(bool suggestsLinking READ suggestsLinking NOTIFY updated)   // the player's account
    Q_PROPERTY(QString timeToNextWords READ timeToNextWords NOTIFY ticked) // empty while there is a word to play

public:
    explicit MainMenuController(QQuickItem *parent = nullptr);

    static inline bool GameLoaded = false; // the menu was set up once in this run

    void OpenMainMenu(const MainMenuVisit &visit); // asks for a language first if none is selected
    void ShowMainMenu(const MainMenuVisit &visit);
    void Refresh(); // shows what has changed since

    // --- Games ---
    Q_INVOKABLE void StartDailyWord(int wordLength);
    Q_INVOKABLE void enterMode(const QString &name); // one of `modes`

    // --- Popups: they belong to the menu and are made when first asked for ---
    template<typename T>
    T *popup(const QString &templatePath)
    {
        return m_elements.GetObjById<T>(templatePath, templatePath, m_popups);
    }
    Q_INVOKABLE void openCalendar();
    Q_INVOKABLE void openSettings();
    Q_INVOKABLE void openStatistics();
    Q_INVOKABLE void explainGems();
    static bool ShowNewContentPopup(); // if there is something new
    void CloseAllPopups();
    static bool IsCovered(); // by a popup, the calendar, an ad or the store: show nothing that wasn't asked for
    void ShowMessagePanel(const QString &message);

    QQuickItem *metaGroup = nullptr; // rows for the buttons of events and offers
    QQuickItem *merchandiseGroup = nullptr;

signals:
    void updated();
    void ticked();
    void messageShown(const QString &message);

protected:
    void enabled() override;
    void started() override;

private:
    QVariantList dailyWords() const;
    QVariantList modes() const;
    QString date() const;
    QString timeToNextWords() const;
    static bool calendarHasReward();
    static bool suggestsLinking();

    Task<> welcome(MainMenuVisit visit);
    bool askForRating(); // if it is time to
    bool openTutorialFirst();
    void finishFirstDailySteps();
    Task<> followTheClock();
    void showPanel(bool visible);

    QQuickItem *m_panel = nullptr;
    QQuickItem *m_popups = nullptr;
    QList<DailyWordCard> m_dailyWords;
    UIElements m_elements;
};

} // namespace Pelmora
