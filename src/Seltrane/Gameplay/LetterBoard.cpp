/*
 * Builds the grid of letter tiles, turns mouse events into a series of tile entries for the
 * controller, and runs the animations of the word, the message and the board. A press converts its
 * point to tile units and starts a trace, moves feed the stretch since the last point through
 * tilesOnTheWay(), and a release or a lost grab ends the trace once. Disabled tiles never start or
 * extend a trace, so what UpdateTileState() decides also controls touch. Initialize() has to come
 * first, since it sets the controller and creates the tiles that the other methods use.
 */
#include "Seltrane/Gameplay/LetterBoard.h"

#include "Core/Tutorial/CanvasPoint.h"
#include "Core/Widgets/Clicks.h"
#include "Engine/Texts.h"
#include "Seltrane/Gameplay/GameplayController.h"
#include "Seltrane/Gameplay/TraceRules.h"
#include "Shell/FeedbackManager.h"

#include <cmath>

namespace Pelmora::Seltrane::Gameplay {

BoardController::BoardController(QQuickItem *parent) : View(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton);
}

void BoardController::Initialize(GameplayController *controller, const LetterGrid &letters, bool enableRotationButton)
{
    m_controller = controller;
    UpdateWordLabelText({});
    setWordColor(originalWordLabelBackgroundColor);
    gridLayout->SetSize(letters.rows(), letters.columns());
    rotationButton->setVisible(enableRotationButton);
    if (enableRotationButton)
        AddClickListener(rotationButton, this, [this] { RotateBoard(); });

    TilesArray = Grid<LetterTile *>(letters.columns(), letters.rows());
    for (int y = 0; y < letters.rows(); ++y) {
        for (int x = 0; x < letters.columns(); ++x) {
            auto *tile = createView<LetterTile>("Seltrane/BoardTile", gridLayout);
            // The tile asks this board for its active colour at once, so the colours must already
            // be set here.
            tile->Initialize(this, {x, y}, letters[{x, y}]);
            TilesArray[{x, y}] = tile;
        }
    }
}

void BoardController::ReplaceTiles(const LetterGrid &letters)
{
    // Only the letters change: states and counters stay as they were until UpdateAllTiles() runs.
    // The new grid must cover each tile's ArrayPosition.
    for (LetterTile *tile : TilesArray)
        tile->ReplaceLetter(letters[tile->ArrayPosition]);
}

void BoardController::UpdateAllTiles(const QStringList &remainingScorableWords, const QStringList &remainingBonusWords)
{
    for (LetterTile *tile : TilesArray)
        UpdateTileState(tile, remainingScorableWords, remainingBonusWords);
}

void BoardController::UpdateTileState(LetterTile *tile, const QStringList &remainingScorableWords,
                                      const QStringList &remainingBonusWords)
{
    using State = LetterTile::State;
    // An empty cell is disabled before the controller is asked about it.
    if (tile->Letter.isNull()) {
        tile->FullUpdate(State::Disabled, 0, 0);
        return;
    }
    const QSet<QString> startWords = m_controller->GetWordsStartingBy(tile);
    const QSet<QString> usedWords = m_controller->GetWordsUsedBy(tile);
    const RemainingData scorable = GetTileRemainings(remainingScorableWords, startWords, usedWords);
    State state = State::Active;
    // Bonus words matter only when no scorable word is left: a tile with bonus words alone becomes
    // Inactive and can still be traced, and one with neither becomes Disabled. The counters come
    // from the scorable words in both cases, so an Inactive tile shows 0 and 0.
    if (scorable.total == 0)
        state =
            GetTileRemainings(remainingBonusWords, startWords, usedWords).total > 0 ? State::Inactive : State::Disabled;
    tile->FullUpdate(state, scorable.start, scorable.contains);
}

QColor BoardController::GetTileColorByState(LetterTile::State state) const
{
    switch (state) {
    case LetterTile::State::Active:
        return tileActiveColor;
    case LetterTile::State::Selected:
        return tileSelectedColor;
    case LetterTile::State::Inactive:
        return tileInactiveColor;
    case LetterTile::State::Disabled:
        return tileDisabledColor;
    case LetterTile::State::RandomWordHint:
        return randomWordHintColor;
    case LetterTile::State::WordCountHint:
        return wordCountHintColor;
    }
    return tileActiveColor;
}

LetterTile *BoardController::GetLetterTile(TilePosition position) const
{
    return TilesArray.contains(position) ? TilesArray[position] : nullptr;
}

QPointF BoardController::placeOf(const LetterTile *tile) const
{
    // In the coordinates of the tile's parent, not of the board, so turning the board doesn't
    // change the result.
    return tile->position() + QPointF(tile->width() / 2, tile->height() / 2);
}

// --- Touch ---

QPointF BoardController::inTiles(QPointF point) const
{
    const LetterTile *first = TilesArray[{0, 0}];
    const double spacing = gridLayout->property("spacing").toDouble();
    // Mapping into the grid undoes the turntable's rotation, so a trace works the same on a turned
    // board. Half a gap is added to put the border between two tiles in the middle of the gap:
    // with tiles 90 wide and a spacing of 10, x = 45 gives 0.5, the centre of the first tile, and
    // x = 95 gives 1.0. Both axes are divided by the width, so tiles must be square.
    const QPointF offset = gridLayout->mapFromItem(this, point) - first->position() + QPointF(spacing, spacing) / 2;
    return offset / (first->width() + spacing);
}

LetterTile *BoardController::touchableTile(TilePosition position) const
{
    LetterTile *tile = GetLetterTile(position);
    return tile && tile->CurrentState != LetterTile::State::Disabled ? tile : nullptr;
}

void BoardController::mousePressEvent(QMouseEvent *event)
{
    // inTiles() needs a first tile that the layout has already sized.
    if (TilesArray.isEmpty() || TilesArray[{0, 0}]->width() <= 0) {
        event->ignore();
        return;
    }
    m_turn.complete(); // the letters mustn't move under a finger
    m_finger = inTiles(event->position());
    // A press takes the whole cell, corners included, while moves count only near a centre.
    // floor() keeps points left of or above the grid outside it: -0.3 becomes -1, where a plain
    // cast would give 0.
    m_entered = {int(std::floor(m_finger.x())), int(std::floor(m_finger.y()))};
    LetterTile *tile = touchableTile(m_entered);
    if (!tile) {
        event->ignore();
        return;
    }
    m_traces = true;
    FirstTileSelected(tile);
}

void BoardController::mouseMoveEvent(QMouseEvent *event)
{
    if (!m_traces)
        return;
    const QPointF finger = inTiles(event->position());
    for (const TilePosition entered : tilesOnTheWay(m_finger, finger)) {
        // tilesOnTheWay() drops repeats within one call only; m_entered does so across events. It
        // also advances over disabled tiles and places outside the board.
        if (entered == m_entered)
            continue;
        m_entered = entered;
        if (LetterTile *tile = touchableTile(entered))
            TileSelected(tile);
    }
    m_finger = finger;
}

void BoardController::mouseReleaseEvent(QMouseEvent *event)
{
    // The stretch up to the release point can still enter a tile, so it is handled before the
    // trace ends.
    mouseMoveEvent(event);
    release();
}

void BoardController::mouseUngrabEvent()
{
    release();
}

void BoardController::release()
{
    // A release can be followed by the loss of the grab, and the exchange lets only the first of
    // them reach the controller.
    if (!std::exchange(m_traces, false))
        return;
    m_controller->FingerReleased();
    // Checked after FingerReleased(), which may change the word or start a flash. A running flash
    // returns to the original colour itself.
    if (m_word.isEmpty() && !m_wordFlash.isRunning()) // a single letter is no word to judge
        setWordColor(originalWordLabelBackgroundColor);
}

void BoardController::FirstTileSelected(LetterTile *tile)
{
    m_controller->FirstTileSelected(tile);
    setWordColor(selectedWordLabelBackground);
    FeedbackManager::PlayHapticPattern(HapticPreset::LightImpact);
}

void BoardController::TileSelected(LetterTile *tile)
{
    m_controller->TileSelected(tile);
    FeedbackManager::PlayHapticPattern(HapticPreset::LightImpact);
}

// --- The word above the board ---

void BoardController::setWordColor(const QColor &color)
{
    m_wordColor = color;
    emit wordColorChanged();
}

void BoardController::UpdateWordLabelText(const QString &word)
{
    m_word = word;
    emit wordChanged();
}

void BoardController::AnimateWordLabelBackground(const QColor &color, bool shakes, std::function<void()> callback)
{
    // Clears the previous flash first, so that two tweens don't write wordColor together. The new
    // one takes 0.2 + 0.5 + 0.2 = 0.9 seconds, and the callback waits for its end.
    StopWordLabelBackgroundAnimation();
    FeedbackManager::PlayHapticPattern(shakes ? HapticPreset::Failure : HapticPreset::Success);
    m_wordFlash = inTurn({colourTo(this, "wordColor", color, 0.2), pause(0.5),
                          colourTo(this, "wordColor", originalWordLabelBackgroundColor, 0.2)});
    if (callback)
        m_wordFlash.onEnd(std::move(callback));
    if (shakes)
        m_wordShake = shake(wordLabel, 8, 0.5);
}

void BoardController::StopWordLabelBackgroundAnimation()
{
    if (!m_wordFlash.isRunning())
        return;
    m_wordFlash.kill();
    // Completed rather than killed, so that the label doesn't stay off its place in the middle of
    // a shake.
    m_wordShake.complete();
    setWordColor(originalWordLabelBackgroundColor);
}

void BoardController::AnimateInfoLabel(const QString &messageKey)
{
    const auto fade = [this](double from, double to) {
        return tweenValue(this, from, to, 0.2, [this](double opacity) {
            m_infoOpacity = opacity;
            emit infoChanged();
        });
    };
    m_info = text(messageKey);
    // A message that interrupts another starts again from opacity 0, and the old fade must not go
    // on writing m_infoOpacity.
    m_infoFade.kill();
    m_infoFade = inTurn({fade(0, 1), pause(0.5), fade(1, 0)});
}

void BoardController::AnimateWordFound(QPointF canvasTarget, const QString &word, std::function<void()> callback)
{
    QQuickItem *label = createItem("Seltrane/FlyingWord", this, {{"text", word}});
    // Positions are top-left corners, so half the label's size is taken off to put its centre on
    // the point.
    const auto centred = [label](QPointF point) { return point - QPointF(label->width(), label->height()) / 2; };
    const QPointF start = centred(mapFromItem(wordLabel, QPointF(wordLabel->width() / 2, wordLabel->height() / 2)));
    label->setPosition(start);
    const QPointF target = centred(FromCanvas(this, canvasTarget));
    // The word grows and rises for 0.35 seconds, then shrinks into the target for 0.3. The
    // callback runs after the label is destroyed and, unlike the one for the flash, must not be
    // empty.
    inTurn({together({scaleTo(label, 1.5, 0.35), moveTo(label, start - QPointF(0, 100), 0.35)}),
            together({fadeTo(label, 0, 0.3), scaleTo(label, 0, 0.3), moveTo(label, target, 0.3)})})
        .onEnd([label, callback = std::move(callback)] {
            destroyItem(label);
            callback();
        });
}

// Rotates only what is shown: the letters stay upright, and the tiles keep their neighbours.
void BoardController::RotateBoard()
{
    if (m_traces)
        return;
    // The targets below start from the current angles. Without finishing the earlier turn, a
    // second click at -40 degrees would aim at -130 and leave the board askew.
    m_turn.complete();
    std::vector<Tween> turns{rotateTo(turntable, turntable->rotation() - 90, 0.6)};
    // Each tile turns by the opposite angle over the same time, so the two rotations cancel out
    // throughout the turn.
    for (LetterTile *tile : TilesArray)
        turns.push_back(rotateTo(tile, tile->rotation() + 90, 0.6));
    m_turn = together(std::move(turns));
}

} // namespace Pelmora::Seltrane::Gameplay
