/*
 * Keeps a tile's letter, state and counters, and decides which of three sources controls its face
 * colour: the state, the random-word hint or the word-count hint. All colour changes go through
 * one tween, so a new one replaces the old. While a hint's flag is set, state changes are stored
 * but not painted; selecting the tile clears both flags and takes the colour back.
 */
#include "Seltrane/Gameplay/LetterTile.h"

#include "Seltrane/Gameplay/LetterBoard.h"

namespace Pelmora::Seltrane::Gameplay {

void LetterTile::Initialize(BoardController *controller, TilePosition position, QChar letter)
{
    m_controller = controller;
    ArrayPosition = position;
    Letter = letter;
    m_faceColor = controller->GetTileColorByState(State::Active);
    emit faceColorChanged();
    emit changed();
}

void LetterTile::ReplaceLetter(QChar letter)
{
    Letter = letter;
    emit changed();
}

void LetterTile::FullUpdate(State state, int startCount, int containsCount)
{
    m_startCount = startCount;
    m_containsCount = containsCount;
    UpdateState(state);
}

void LetterTile::UpdateState(State state)
{
    CurrentState = state;
    if (state == State::Selected) {
        KillHighlightTween();
        m_wordCountHighlight = false; // its tween ends with the new colour
    }
    // Must follow the block above: a selected tile has just lost both flags, so its colour always
    // changes at once.
    if (!m_isHighlighted && !m_wordCountHighlight) // both return to the state's colour when they end
        colourFace(state, 0.3).ease(state == State::Selected ? Ease::OutExpo : Ease::OutQuad); // keeps up with a finger
    emit changed();
}

bool LetterTile::FadeIn(double duration)
{
    if (m_wordCountHighlight)
        return false;
    m_isHighlighted = true;
    // CurrentState stays as it is, which is how FadeOut() knows the colour to return to.
    colourFace(State::RandomWordHint, duration);
    return true;
}

void LetterTile::FadeOut(double duration)
{
    // The flag falls only at the end of the fade, so UpdateState() doesn't start a competing tween
    // before then.
    if (m_isHighlighted && !m_wordCountHighlight)
        colourFace(CurrentState, duration).onEnd([this] { m_isHighlighted = false; });
}

void LetterTile::KillHighlightTween()
{
    if (!std::exchange(m_isHighlighted, false))
        return;
    m_colour.kill();
}

void LetterTile::ActivateWordCounter()
{
    m_countsWords = true;
    emit changed();
}

void LetterTile::ActivateWordCounterWithAnimation(double duration)
{
    // Set before anything else so that FadeIn() refuses from now on. With a duration of 1, the
    // face takes 0.5 seconds to reach the hint's colour and 0.5 to return.
    m_wordCountHighlight = true;
    KillHighlightTween();
    ActivateWordCounter();
    colourFace(State::WordCountHint, duration / 2).onEnd([this, duration] {
        colourFace(CurrentState, duration / 2).onEnd([this] {
            m_wordCountHighlight = false;
            colourFace(CurrentState, 0.1); // a word found meanwhile may have changed the state
        });
    });
}

double LetterTile::labelsAlpha() const
{
    return CurrentState == State::Active || CurrentState == State::Selected ? 1 : 0.2;
}

QQuickItem *LetterTile::lettersLayer() const
{
    // Null before Initialize(), when QML may already read the property.
    return m_controller ? m_controller->lettersLayer : nullptr;
}

Tween LetterTile::colourFace(State state, double duration)
{
    m_colour.kill();
    m_colour = colourTo(this, "faceColor", m_controller->GetTileColorByState(state), duration);
    return m_colour;
}

} // namespace Pelmora::Seltrane::Gameplay
