#pragma once

#include "Core/Popups/SimplePopup.h"

namespace Pelmora {

// A short result after an endless level. Set the three members, then call Show(). The share button has no action.
// Template "Endless/EndlessEndGamePopup".
class EndlessEndGamePopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(QString tries MEMBER m_tries NOTIFY changed)
    Q_PROPERTY(QString rating MEMBER m_rating NOTIFY changed) // empty for a random level
    Q_PROPERTY(bool canShare READ canShare NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    int Attempts = 0;
    int Level = 0; // starts at 0
    bool RandomLevel = false;

    Q_INVOKABLE void Continue(); // to the next level

signals:
    void changed();

protected:
    void UpdatePopupContents() override;

private:
    bool canShare() const { return !RandomLevel; }

    QString m_title;
    QString m_tries;
    QString m_rating;
};

} // namespace Pelmora
