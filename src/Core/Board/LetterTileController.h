#pragma once

#include "Core/Words/Writing.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// One letter tile of the board.
class LetterTileController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString letter READ letter NOTIFY changed)
    Q_PROPERTY(QString hint READ hint NOTIFY changed)
    Q_PROPERTY(QString points READ points NOTIFY changed)
    Q_PROPERTY(QString languageId MEMBER m_languageId NOTIFY changed)
    Q_PROPERTY(int check READ check NOTIFY changed)
    Q_PROPERTY(bool marked READ isMarked NOTIFY changed)
    Q_PROPERTY(QVariantList subTiles READ subTiles NOTIFY changed)
    Q_PROPERTY(bool smooth MEMBER m_smooth NOTIFY smoothChanged)
    Q_PROPERTY(double flip MEMBER m_flip NOTIFY flipChanged)
    Q_PROPERTY(double glow MEMBER m_glow NOTIFY glowChanged)

public:
    static constexpr double FlipSeconds = 0.26;

    using View::View;

    QString currentLetter;

    void SetLetter(const QString &letter, bool shouldBounce);
    void DeleteLetter(bool shouldBounce);
    void SetTileColor(LetterCheck check); // fades in 0.2 s
    void ResetState();                    // back to the default colour
    void SetPoints(const QString &text);

    void setHint(const QString &letter); // shown faintly while no letter is typed here
    void setMarked(bool marked);         // marks where the next letter goes
    void setSubTiles(const QList<KeyCheck> &keys);
    void reveal(LetterCheck check, const QList<KeyCheck> &keys, double delay); // flips the tile and shows its colour
    void showAtOnce(const QString &letter, LetterCheck check, const QList<KeyCheck> &keys);
    void hop(double delay);   // part of the wave after a win
    void flash(double delay); // highlights a new row

    QString letter() const { return currentLetter; }
    QString hint() const { return m_hint; }
    QString points() const { return m_points; }
    int check() const { return int(m_check); }
    bool isMarked() const { return m_marked; }
    QVariantList subTiles() const { return m_subTiles; }

signals:
    void changed();
    void smoothChanged();
    void flipChanged();
    void glowChanged();

private:
    void show(LetterCheck check, bool smoothly);
    void bounce(double size);

    QString m_hint;
    QString m_points;
    QString m_languageId;
    LetterCheck m_check = LetterCheck::Default;
    bool m_marked = false;
    QVariantList m_subTiles;
    bool m_smooth = false;
    double m_flip = 0; // 0: the tile is flat; 1: seen from its edge
    double m_glow = 0;
    Tween m_bounce;
};

} // namespace Pelmora
