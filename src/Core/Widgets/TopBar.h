#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

#include <functional>
#include <optional>

namespace Pelmora {

// The bar above the board of the classic modes. Screens use the template `GameTopBar`.
class TopBar : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *backButton MEMBER backButton)
    Q_PROPERTY(QQuickItem *helpButton MEMBER helpButton)
    Q_PROPERTY(QQuickItem *titleLabel MEMBER titleLabel)
    Q_PROPERTY(QQuickItem *playerLabel MEMBER playerLabel)
    Q_PROPERTY(int playerLevel MEMBER m_playerLevel NOTIFY playerLabelChanged)
    Q_PROPERTY(bool onEndGameScreen MEMBER m_onEndGameScreen NOTIFY playerLabelChanged)

public:
    using View::View;

    void Hide(); // makes it invisible but keeps it active, until Show()
    void Show();
    void ShouldShowHelpButton(bool show);
    void SetTitleLabelActive();                   // shows the title instead of the player's level
    void EnablePlayerLabel(bool isEndGameScreen); // does nothing while players can't reach levels yet

    // Returns the player's level, or nothing if it isn't shown yet; set at start-up.
    static inline std::function<std::optional<int>()> PlayerLevel;

    QQuickItem *backButton = nullptr;
    QQuickItem *helpButton = nullptr;
    QQuickItem *titleLabel = nullptr;
    QQuickItem *playerLabel = nullptr;

signals:
    void playerLabelChanged();

private:
    int m_playerLevel = 0;
    bool m_onEndGameScreen = false;
};

} // namespace Pelmora
