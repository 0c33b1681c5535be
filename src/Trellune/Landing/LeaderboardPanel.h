#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora::Trellune {

// The event's leaderboard: the best players, with the player's own rank below. Template `EventBoard`.
class LeaderboardPanel : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList rows READ rows NOTIFY changed) // for the template PlayerEntryRow, like ownEntry
    Q_PROPERTY(QVariantMap ownEntry READ ownEntry NOTIFY changed)
    Q_PROPERTY(bool canRename READ canRename NOTIFY changed)

public:
    using View::View;

    void Initialize(); // loads the latest scores
    Q_INVOKABLE void ShowReward(int rank);
    Q_INVOKABLE void RequestNameChange();
    Q_INVOKABLE void OpenHelpPopup();

signals:
    void changed();

private:
    QVariantList rows() const;
    QVariantMap ownEntry() const;
    bool canRename() const;
};

} // namespace Pelmora::Trellune
