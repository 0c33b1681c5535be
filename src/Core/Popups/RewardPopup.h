#pragma once

#include "Core/Popups/SimplePopup.h"

#include <QUrl>

namespace Pelmora {

// Presents a permanent reward: a theme, an avatar or a title. Template "Core/RewardPopup".
class RewardPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString rewardType MEMBER m_rewardType NOTIFY changed)
    Q_PROPERTY(QUrl sprite MEMBER m_sprite NOTIFY changed)
    Q_PROPERTY(QString rewardName MEMBER m_rewardName NOTIFY changed)
    Q_PROPERTY(QQuickItem *continueButton MEMBER m_continueButton)

public:
    using SimplePopup::Show;
    using SimplePopup::SimplePopup;

    // `rewardType` is "THEME", "PLAYER_AVATAR" or "PLAYER_TITLE". If `sprite` is empty, the default picture of the type
    // is shown.
    void Show(const QString &rewardType, const QUrl &sprite, const QString &rewardName,
              std::function<void()> callback = {});

signals:
    void changed();

private:
    QString m_rewardType;
    QUrl m_sprite;
    QString m_rewardName;
    QQuickItem *m_continueButton = nullptr;
};

} // namespace Pelmora
