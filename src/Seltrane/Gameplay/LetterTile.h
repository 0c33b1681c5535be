#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"
#include "Engine/View.h"
#include "SaveData/Records/TilePosition.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace Pelmora::Seltrane::Gameplay {

class BoardController;

// One tile of the letter board. Template "Seltrane/BoardTile".
class LetterTile : public View
{
    Q_OBJECT
    QML_NAMED_ELEMENT(BoardTile)
    Q_PROPERTY(QString letter READ letter NOTIFY changed)
    Q_PROPERTY(QColor faceColor MEMBER m_faceColor NOTIFY faceColorChanged)
    Q_PROPERTY(bool selected READ isSelected NOTIFY changed)
    Q_PROPERTY(double labelsAlpha READ labelsAlpha NOTIFY changed)
    Q_PROPERTY(bool countsWords READ countsWords NOTIFY changed) // after a hint has revealed the two counters
    Q_PROPERTY(int startCount READ startCount NOTIFY changed)
    Q_PROPERTY(int containsCount READ containsCount NOTIFY changed)
    Q_PROPERTY(QQuickItem *lettersLayer READ lettersLayer NOTIFY changed) // the parent of the labels, above the trace

public:
    enum class State { Active, Selected, Inactive, Disabled, RandomWordHint, WordCountHint };

    using View::View;

    void Initialize(BoardController *controller, TilePosition position, QChar letter);
    void ReplaceLetter(QChar letter);
    void FullUpdate(State state, int startCount, int containsCount);
    void UpdateState(State state);

    // Lights the tile up for the random-word hint. Returns false while the other hint's flash is running on it.
    bool FadeIn(double duration);
    void FadeOut(double duration);
    void KillHighlightTween();

    void ActivateWordCounter();
    void ActivateWordCounterWithAnimation(double duration);

    QChar Letter; // null if the tile has no letter
    TilePosition ArrayPosition;
    State CurrentState = State::Active;

signals:
    void changed();
    void faceColorChanged();

private:
    QString letter() const { return Letter.isNull() ? QString() : QString(Letter); }
    bool isSelected() const { return CurrentState == State::Selected; }
    double labelsAlpha() const;
    bool countsWords() const { return m_countsWords; }
    int startCount() const { return m_startCount; }
    int containsCount() const { return m_containsCount; }
    QQuickItem *lettersLayer() const;
    Tween colourFace(State state, double duration);

    BoardController *m_controller = nullptr;
    QColor m_faceColor;
    bool m_countsWords = false;
    int m_startCount = 0;
    int m_containsCount = 0;
    bool m_wordCountHighlight = false; // the flash of the word-count hint is running
    bool m_isHighlighted = false;      // the random-word hint controls the colour
    Tween m_colour;
};

} // namespace Pelmora::Seltrane::Gameplay
