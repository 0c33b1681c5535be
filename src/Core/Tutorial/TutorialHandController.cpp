#include "Core/Tutorial/TutorialHandController.h"

#include "Core/Tutorial/CanvasPoint.h"
#include "Engine/View.h"

namespace Pelmora {

TutorialHandController::TutorialHandController(QQuickItem *handContainer)
    : m_hand(createItem(QStringLiteral("Core/TutorialHand"), handContainer, {{"visible", false}}))
{}

TutorialHandController::~TutorialHandController()
{
    hide();
    destroyItem(m_hand);
}

void TutorialHandController::PlayClickRequest(QPointF position, From side)
{
    constexpr double PressSeconds = 0.35;
    constexpr double PressedScale = 0.82;
    hide();
    if (!m_hand)
        return;
    placeAt(position);
    m_hand->setProperty("fromAbove", side == Above);
    m_hand->setVisible(true);
    m_motion = inTurn({scaleTo(m_hand, PressedScale, PressSeconds), scaleTo(m_hand, 1, PressSeconds), pause(0.3)});
    m_motion.loops(Tween::Forever);
}

void TutorialHandController::StartHandPath(const QList<QPointF> &points)
{
    m_path = points;
    PlayHandPath();
}

void TutorialHandController::PlayHandPath()
{
    constexpr double UnitsInSecond = 620;
    constexpr double FadeSeconds = 0.2;
    hide();
    if (!m_hand || m_path.isEmpty())
        return;
    placeAt(m_path.first());
    m_hand->setVisible(true);

    std::vector<Tween> steps{call(m_hand, [this] { placeAt(m_path.first()); }), fadeTo(m_hand, 1, FadeSeconds)};
    for (qsizetype i = 1; i < m_path.size(); ++i) {
        const double distance = QLineF(m_path[i - 1], m_path[i]).length();
        steps.push_back(moveTo(m_hand, FromCanvas(m_hand->parentItem(), m_path[i]), distance / UnitsInSecond)
                            .ease(Ease::InOutSine));
    }
    steps.insert(steps.end(), {pause(0.3), fadeTo(m_hand, 0, FadeSeconds), pause(0.3)});
    m_hand->setOpacity(0);
    m_motion = inTurn(std::move(steps));
    m_motion.loops(Tween::Forever);
}

void TutorialHandController::placeAt(QPointF canvasPoint)
{
    if (m_hand)
        m_hand->setPosition(FromCanvas(m_hand->parentItem(), canvasPoint));
}

void TutorialHandController::hide()
{
    m_motion.kill();
    if (!m_hand)
        return;
    m_hand->setVisible(false);
    m_hand->setScale(1);
    m_hand->setOpacity(1);
}

} // namespace Pelmora
