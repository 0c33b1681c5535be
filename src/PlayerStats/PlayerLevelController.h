#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

#include <functional>

namespace Pelmora {

// The player's level with a bar of experience. Experience from the last game is added to the bar, and when it is full,
// the level rises. Screens use the template `PlayerLevel`.
class PlayerLevelController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *profileButton MEMBER m_profileButton)
    Q_PROPERTY(int level MEMBER m_level NOTIFY labelChanged)
    Q_PROPERTY(QString targetXPText MEMBER m_targetXPText NOTIFY labelChanged)
    Q_PROPERTY(QString addedXPText MEMBER m_addedXPText NOTIFY labelChanged) // empty if there is nothing to show
    Q_PROPERTY(QString profilePicture MEMBER m_profilePicture NOTIFY labelChanged)
    Q_PROPERTY(bool notifies MEMBER m_notifies NOTIFY labelChanged)
    Q_PROPERTY(double progress MEMBER m_progress NOTIFY progressChanged) // of the bar, 0 to 1
    Q_PROPERTY(bool hasProfile READ HasProfile CONSTANT)                 // there is a profile page to open

public:
    using View::View;

    void RefreshLabel();
    void RefreshProfilePicture();
    // Skips the animation, because the player is about to continue; finishes when all rewards are claimed.
    Task<> ShowNewLevels();
    Q_INVOKABLE void OpenPlayerProfile();
    bool HasProfile() const;

    // True from the moment the bar starts to fill up for a new level until all new levels are shown.
    bool IsPlayerLeveledUp = false;
    std::function<void()> OnPlayerLeveledUp; // called after the last new level

signals:
    void labelChanged();
    void progressChanged();
    void levelReached(); // starts the template's animation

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
    bool m_isSwitchedOff = false; // by remote settings
};

} // namespace Pelmora
