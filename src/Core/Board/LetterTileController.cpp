/*
 * Holds what a letter tile displays and animates its changes. The setters store a value and emit
 * changed(), which most properties share as their notify signal, so one emit refreshes them
 * together. Colours go through show(), which also decides whether the change fades, and typing and
 * deleting go through bounce().
 */
#include "Core/Board/LetterTileController.h"

#include <QVariantMap>

namespace Pelmora {

void LetterTileController::SetLetter(const QString &letter, bool shouldBounce)
{
    currentLetter = letter;
    emit changed();
    if (shouldBounce)
        bounce(1.12);
}

void LetterTileController::DeleteLetter(bool shouldBounce)
{
    currentLetter.clear();
    emit changed();
    if (shouldBounce)
        bounce(0.92);
}

void LetterTileController::SetTileColor(LetterCheck check)
{
    show(check, true);
}

void LetterTileController::ResetState()
{
    // Needs no signal of its own, because show() emits changed() right after.
    m_subTiles.clear();
    show(LetterCheck::Default, false);
}

void LetterTileController::SetPoints(const QString &text)
{
    m_points = text;
    emit changed();
}

void LetterTileController::setHint(const QString &letter)
{
    m_hint = letter;
    emit changed();
}

void LetterTileController::setMarked(bool marked)
{
    if (m_marked == marked)
        return;
    m_marked = marked;
    emit changed();
}

void LetterTileController::setSubTiles(const QList<KeyCheck> &keys)
{
    m_subTiles.clear();
    // QML reads these as maps, so the check is stored as a number.
    for (const KeyCheck &key : keys)
        m_subTiles.append(QVariantMap{{QStringLiteral("key"), key.key}, {QStringLiteral("check"), int(key.check)}});
    emit changed();
}

void LetterTileController::reveal(LetterCheck check, const QList<KeyCheck> &keys, double delay)
{
    // The parts and the colour change halfway, when the tile is seen from its edge, so the swap is
    // invisible and needs no fade. Each half takes 0.13 s. The lambda copies the keys because it
    // runs after this method has returned.
    inTurn({propertyTo(this, "flip", 1, FlipSeconds / 2).ease(Ease::InQuad).delay(delay).onEnd([=, this] {
                setSubTiles(keys);
                show(check, false);
            }),
            propertyTo(this, "flip", 0, FlipSeconds / 2).ease(Ease::OutQuad)});
}

void LetterTileController::showAtOnce(const QString &letter, LetterCheck check, const QList<KeyCheck> &keys)
{
    currentLetter = letter;
    setSubTiles(keys);
    show(check, false);
}

void LetterTileController::hop(double delay)
{
    // Read once, so that the fall ends where the jump began. A tile 100 high rises by 30.
    const double ground = y();
    inTurn({moveYTo(this, ground - 0.3 * height(), 0.16).ease(Ease::OutQuad).delay(delay),
            moveYTo(this, ground, 0.34).ease(Ease::OutBounce)});
}

void LetterTileController::flash(double delay)
{
    inTurn({propertyTo(this, "glow", 1, 0.12).delay(delay), propertyTo(this, "glow", 0, 0.3)});
}

void LetterTileController::show(LetterCheck check, bool smoothly)
{
    m_smooth = smoothly;
    emit smoothChanged(); // first, because it decides whether the new colour fades in
    m_check = check;
    emit changed();
}

void LetterTileController::bounce(double size)
{
    // Stop the previous bounce first, or two tweens would change the scale at once during fast
    // typing.
    m_bounce.kill();
    setScale(size);
    m_bounce = scaleTo(this, 1, 0.16).ease(Ease::OutQuad);
}

} // namespace Pelmora
