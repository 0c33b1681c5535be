#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The titles that a player can wear under the name, a tab for each category. Template "Profile/TitlesPage".
class PlayerTitleController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tab MEMBER m_tab NOTIFY changed)
    Q_PROPERTY(QVariantList titles MEMBER m_titles NOTIFY changed)         // of the tab
    Q_PROPERTY(QVariantList categories MEMBER m_categories NOTIFY changed) // {unlocked, total}

public:
    using View::View;

    static QString WornTitle(); // in the player's language; empty when none was chosen yet

    Q_INVOKABLE void LoadTitles(int category);
    Q_INVOKABLE void OnClickedTitle(int id); // wears it, if it is the player's

signals:
    void changed();
    void worn();

protected:
    void enabled() override;

private:
    void RefreshTitles();

    int m_tab = 0;
    QVariantList m_titles;
    QVariantList m_categories;
};

} // namespace Pelmora
