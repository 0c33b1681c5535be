/*
 * Connects the QML template, which supplies the child items and colours as properties, with the
 * controller, which is told about the trace. Callers push words, messages and tile states in, and
 * mouse events go out as tile entries. The items are null until the template sets them, so
 * Initialize() can run only after that. The mouse handlers share the trace state at the end of the
 * class, and each lasting animation keeps its tween in a member so that a later call can stop or
 * finish it.
 */
#pragma once

#include "Core/Widgets/FlexibleGridLayout.h"
#include "Engine/Tween.h"
#include "Seltrane/Gameplay/LetterTile.h"
#include "Seltrane/Levels/Grid.h"

namespace Pelmora::Seltrane::Gameplay {

class GameplayController;

// The board of letters, with the traced word above it. Reports the tiles that the finger enters; the game screen
// decides what that means. Template "GameplayBoard".
class BoardController : public View
{
    Q_OBJECT
    QML_NAMED_ELEMENT(LetterBoard)
    Q_PROPERTY(Pelmora::FlexibleGridLayout *gridLayout MEMBER gridLayout)
    Q_PROPERTY(QQuickItem *turntable MEMBER turntable) // the grid and everything that rotates with it
    Q_PROPERTY(QQuickItem *lettersLayer MEMBER lettersLayer)
    Q_PROPERTY(QQuickItem *rotationButton MEMBER rotationButton)
    Q_PROPERTY(QQuickItem *bottomContainer MEMBER bottomContainer)
    Q_PROPERTY(QQuickItem *wordLabel MEMBER wordLabel)
    Q_PROPERTY(QColor tileActiveColor MEMBER tileActiveColor)
    Q_PROPERTY(QColor tileSelectedColor MEMBER tileSelectedColor)
    Q_PROPERTY(QColor tileInactiveColor MEMBER tileInactiveColor)
    Q_PROPERTY(QColor tileDisabledColor MEMBER tileDisabledColor)
    Q_PROPERTY(QColor randomWordHintColor MEMBER randomWordHintColor)
    Q_PROPERTY(QColor wordCountHintColor MEMBER wordCountHintColor)
    Q_PROPERTY(QColor originalWordLabelBackgroundColor MEMBER originalWordLabelBackgroundColor)
    Q_PROPERTY(QColor selectedWordLabelBackground MEMBER selectedWordLabelBackground)
    Q_PROPERTY(QString word MEMBER m_word NOTIFY wordChanged)
    Q_PROPERTY(QColor wordColor MEMBER m_wordColor NOTIFY wordColorChanged) // background of the word
    Q_PROPERTY(QString info MEMBER m_info NOTIFY infoChanged)
    Q_PROPERTY(double infoOpacity MEMBER m_infoOpacity NOTIFY infoChanged)

public:
    explicit BoardController(QQuickItem *parent = nullptr);

    void Initialize(GameplayController *controller, const LetterGrid &letters, bool enableRotationButton);
    void ReplaceTiles(const LetterGrid &letters);
    // Takes the words still to be found, so it has to be called again whenever one of the lists
    // changes.
    void UpdateAllTiles(const QStringList &remainingScorableWords, const QStringList &remainingBonusWords);
    void UpdateTileState(LetterTile *tile, const QStringList &remainingScorableWords,
                         const QStringList &remainingBonusWords);

    // Tiles fetch their colours here, including those of the two hints, which are colours to flash
    // and not states that UpdateTileState() sets.
    QColor GetTileColorByState(LetterTile::State state) const;
    LetterTile *GetLetterTile(TilePosition position) const; // null outside the board
    QPointF placeOf(const LetterTile *tile) const;          // the tile's centre, for the trace

    void UpdateWordLabelText(const QString &word);
    // With `shake` the label also shakes and the haptic pattern is the one for failure; otherwise
    // it is the one for success. The callback is optional.
    void AnimateWordLabelBackground(const QColor &color, bool shake, std::function<void()> callback = {});
    void StopWordLabelBackgroundAnimation();
    void AnimateInfoLabel(const QString &messageKey);
    // `canvasTarget` is in canvas coordinates and is converted to the board's own before the
    // flight.
    void AnimateWordFound(QPointF canvasTarget, const QString &word, std::function<void()> callback);

    void RotateBoard();

    // Indexed by {x, y}, column first, and equal to each tile's ArrayPosition.
    Grid<LetterTile *> TilesArray;
    FlexibleGridLayout *gridLayout = nullptr;
    QQuickItem *turntable = nullptr;
    QQuickItem *lettersLayer = nullptr;
    QQuickItem *rotationButton = nullptr;
    QQuickItem *bottomContainer = nullptr;
    QQuickItem *wordLabel = nullptr;
    QColor tileActiveColor, tileSelectedColor, tileInactiveColor, tileDisabledColor;
    QColor randomWordHintColor, wordCountHintColor;
    QColor originalWordLabelBackgroundColor, selectedWordLabelBackground;

signals:
    void wordChanged();
    void wordColorChanged();
    void infoChanged();

protected:
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void mouseUngrabEvent() override;

private:
    QPointF inTiles(QPointF point) const; // converts to the coordinates of tilesOnTheWay()
    LetterTile *touchableTile(TilePosition position) const;
    void FirstTileSelected(LetterTile *tile);
    void TileSelected(LetterTile *tile);
    void release();
    void setWordColor(const QColor &color);

    // Must be set before a tile is updated or touched, as neither checks it for null.
    GameplayController *m_controller = nullptr;
    QString m_word;
    QColor m_wordColor;
    QString m_info;
    double m_infoOpacity = 0;
    // Its running state also tells release() to leave the colour of the word alone.
    Tween m_wordFlash;
    Tween m_wordShake;
    Tween m_infoFade;
    // Finished early when a press or another turn comes.
    Tween m_turn;
    // True from a press on a touchable tile until release(); moves are ignored and the board can't
    // be turned while it is false and true respectively.
    bool m_traces = false;
    // The last point handled, in tile units; the next move continues from it.
    QPointF m_finger;
    // The last tile entered, touchable or not, kept so that staying on it isn't reported twice.
    TilePosition m_entered;
};

} // namespace Pelmora::Seltrane::Gameplay
