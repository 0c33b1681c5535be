/*
 * Keeps the state that a QML template shows while newly found pieces are added to one picture. The
 * grid size, the counts and the flags are bound as properties that share one signal, and the
 * template hands its picture and piece items back through two more. A caller awaits EnableScreen()
 * and destroys the view afterwards, as ThemeShardingManager does.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// One picture with the player's pieces, and a new piece that moves to its place. Template "Themes/ThemePieceScreen".
class ThemePieceScreenController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString theme MEMBER m_theme NOTIFY changed)
    Q_PROPERTY(QString rarity MEMBER m_rarity NOTIFY changed)
    Q_PROPERTY(int columns MEMBER m_columns NOTIFY changed)
    Q_PROPERTY(int rows MEMBER m_rows NOTIFY changed)
    Q_PROPERTY(int collected MEMBER m_collected NOTIFY changed)
    Q_PROPERTY(int found MEMBER m_found NOTIFY changed) // new pieces
    Q_PROPERTY(QQuickItem *picture MEMBER m_picture)
    Q_PROPERTY(QQuickItem *piece MEMBER m_piece)
    Q_PROPERTY(bool canGoOn MEMBER m_canGoOn NOTIFY changed)
    Q_PROPERTY(bool complete MEMBER m_complete NOTIFY changed)
    Q_PROPERTY(bool chosen MEMBER m_chosen NOTIFY changed)

public:
    using View::View;

    Task<> EnableScreen(QString themeId, int newPieces); // pieces already saved; finishes when the player continues
    Q_INVOKABLE void OnClickedNextButton();
    Q_INVOKABLE void OnClickedSelectTheme();

signals:
    void changed();
    void pieceLanded();
    void themeSelected();

private:
    Task<> fly(int place);
    Task<> closeSoon();

    // A MEMBER property emits its NOTIFY signal only when it is written through the property
    // system. C++ code that assigns these fields has to emit changed() itself, or the template
    // keeps the old values.
    QString m_theme;
    QString m_rarity = QStringLiteral("common");
    int m_columns = 1;
    int m_rows = 1;
    int m_collected = 0;
    int m_found = 0;
    QQuickItem *m_picture = nullptr;
    QQuickItem *m_piece = nullptr;
    bool m_canGoOn = false;
    bool m_complete = false;
    bool m_chosen = false;
    Reply<bool> m_closed;
};

} // namespace Pelmora
