#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

#include <functional>

namespace Pelmora {

// The player's level with the bar of experience. What the last game brought runs into the bar; when that is full, the
// level rises. Screens place the template `PlayerLevel`.
class PlayerLevelController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *profileButton MEMBER m_profileButton)
    Q_PROPERTY(int level MEMBER m_level NOTIFY labelChanged)
    Q_PROPERTY(QString targetXPText MEMBER m_targetXPText NOTIFY labelChanged)
    Q_PROPERTY(QString addedXPText MEMBER m_addedXPText NOTIFY labelChanged) // empty: nothing to show
    Q_PROPERTY(QString profilePicture MEMBER m_profilePicture NOTIFY labelChanged)
    Q_PROPERTY(bool notifies MEMBER m_notifies NOTIFY labelChanged)
    Q_PROPERTY(double progress MEMBER m_progress NOTIFY progressChanged) // of the bar
    Q_PROPERTY(bool hasProfile READ HasProfile CONSTANT)                 // there is a page to open

public:
    using View::View;

    void RefreshLabel();
    void RefreshProfilePicture();
    Task<> ShowNewLevels(); // at once: the player is about to go on. Ends when he has claimed the last
    Q_INVOKABLE void OpenPlayerProfile();
    bool HasProfile() const;

    // From the moment the bar fills up for a new level until nothing is left to rise.
    bool IsPlayerLeveledUp = false;
    std::function<void()> OnPlayerLeveledUp; // after the last of the new levels

signals:
    void labelChanged();
    void progressChanged();
    void levelReached(); // for the template to celebrate

protected:
    void created() override;
    void enabled() override;
    void disabled() override;

private:
    void fillBar(double from, double to, Ease ease, std::function<void()> filled);
    void finishLevel();

    QQuickItem *m_profileButton = nullptr;
    int m_level = 0;
    QString m_targetXPText;
    QString m_addedXPText;
    QString m_profilePicture;
    bool m_notifies = false;
    double m_progress = 0;
    Tween m_filling;
    bool m_isSwitchedOff = false; // from afar
};

} // namespace Pelmora
