#pragma once

#include "Core/Widgets/FlexibleGridLayout.h"
#include "Engine/Reveal.h"
#include "Seltrane/SeltraneConfig.h"

#include <QColor>
#include <QUrl>

namespace Pelmora::Seltrane::LandingPage {

class LandingPageController;

// The button of one level, on top of its field of the picture. Template "Seltrane/LevelButton".
class BoardButtonElement : public View
{
    Q_OBJECT
    QML_NAMED_ELEMENT(LevelButton)
    Q_PROPERTY(State state READ state NOTIFY changed)
    Q_PROPERTY(int cost READ cost NOTIFY changed)
    Q_PROPERTY(int number READ number NOTIFY changed)
    Q_PROPERTY(QColor borderColor READ borderColor NOTIFY changed) // invalid if there is no border
    Q_PROPERTY(double xScale MEMBER m_xScale NOTIFY xScaleChanged) // shrinks to 0 when the level is finished

public:
    enum class State { Purchasable, Locked, Playable, Completed };
    Q_ENUM(State)

    using View::View;

    void Initialize(const Level &level, int number, const QColor &borderColor);
    void ChangeState(State state);

signals:
    void changed();
    void xScaleChanged();
    void clicked(); // only if the level can be bought or played

private:
    State state() const { return m_state; }
    int cost() const { return m_cost; }
    int number() const { return m_number; }
    QColor borderColor() const { return m_borderColor; }

    State m_state = State::Locked;
    int m_cost = 0;
    int m_number = 0;
    QColor m_borderColor;
    double m_xScale = 1;
};

// One field of the picture. Template "Seltrane/RevealedField".
class BoardRevealElement : public View
{
    Q_OBJECT
    QML_NAMED_ELEMENT(RevealedField)
    Q_PROPERTY(double xScale MEMBER m_xScale NOTIFY xScaleChanged) // 0 while the field is covered

public:
    using View::View;

    void Activate(bool enable);

signals:
    void xScaleChanged();

private:
    double m_xScale = 0;
};

// The hidden picture under the level buttons. Template "LandingPicture".
class BoardController : public View
{
    Q_OBJECT
    QML_NAMED_ELEMENT(LandingBoard)
    Q_PROPERTY(Pelmora::FlexibleGridLayout *revealLayout MEMBER revealLayout)
    Q_PROPERTY(Pelmora::FlexibleGridLayout *buttonsLayout MEMBER buttonsLayout)
    Q_PROPERTY(QQuickItem *imageContainer MEMBER imageContainer)
    Q_PROPERTY(QQuickItem *eventCompletedRibbon MEMBER eventCompletedRibbon)
    Q_PROPERTY(QQuickItem *shareButton MEMBER shareButton)
    Q_PROPERTY(QUrl image MEMBER m_image NOTIFY changed)
    Q_PROPERTY(bool isWhole MEMBER m_isWhole NOTIFY changed)       // shows only the picture, without fields and buttons
    Q_PROPERTY(bool celebrates MEMBER m_celebrates NOTIFY changed) // shows confetti
    Q_PROPERTY(bool takesInput MEMBER m_takesInput NOTIFY changed)

public:
    using State = BoardButtonElement::State;
    using View::View;

    void Initialize(LandingPageController *controller, const SeltraneConfig &currentConfig, int unlockedLevel,
                    const QList<int> &completedLevels);
    void Refresh(int unlockedLevel, const QList<int> &completedLevels);
    static State GetElementState(int targetLevel, int unlockedLevel, const QList<int> &completedLevels);
    void DisableInput(bool disable);
    const QList<BoardButtonElement *> &GetButtonTiles() const { return buttonElements; }

    void RequestUnlock(const Level &level, QQuickItem *button);
    void PlayLevel(const Level &level);

    Task<> revealElement(int levelIndex);
    Task<> revealPicture();                                      // after the last level
    void DisplayFinalImage(const SeltraneConfig &currentConfig); // without animation

    FlexibleGridLayout *revealLayout = nullptr;
    FlexibleGridLayout *buttonsLayout = nullptr;
    QQuickItem *imageContainer = nullptr;
    QQuickItem *eventCompletedRibbon = nullptr;
    QQuickItem *shareButton = nullptr;
    Reveal reveal; // the animations after a finished level

signals:
    void changed();

private:
    void showPicture(const SeltraneConfig &config);
    void clicked(int levelIndex);
    void offerSharing();

    LandingPageController *m_controller = nullptr;
    QList<Level> levels;
    QList<BoardRevealElement *> revealElements; // one per level, like buttonElements
    QList<BoardButtonElement *> buttonElements;
    QUrl m_image;
    bool m_isWhole = false;
    bool m_celebrates = false;
    bool m_takesInput = true;
};

} // namespace Pelmora::Seltrane::LandingPage
