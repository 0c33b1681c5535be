#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The player's profile, with a page for each tab. Template "Profile/PlayerProfileScene".
class PlayerProfilePageController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int page MEMBER m_page NOTIFY pageChanged)
    Q_PROPERTY(QString picture READ picture NOTIFY changed)
    Q_PROPERTY(QString playerName READ playerName NOTIFY changed)
    Q_PROPERTY(QString title READ title NOTIFY changed) // translated; empty without one
    Q_PROPERTY(int level READ level NOTIFY changed)
    Q_PROPERTY(bool avatarNews READ avatarNews NOTIFY changed)
    Q_PROPERTY(bool badgeNews READ badgeNews NOTIFY changed)

public:
    enum Page { Avatars, Badges, Titles, Statistics, Settings };
    Q_ENUM(Page)

    using View::View;

    Q_INVOKABLE void LoadMainMenu();
    void BackButtonPress();

signals:
    void pageChanged();
    void changed(); // also emitted by pages that change something shown above them

protected:
    void created() override;
    void enabled() override;
    void disabled() override;

private:
    static QString picture();
    static QString playerName();
    static QString title();
    static int level();
    static bool avatarNews();
    static bool badgeNews();

    int m_page = Avatars;
};

} // namespace Pelmora
