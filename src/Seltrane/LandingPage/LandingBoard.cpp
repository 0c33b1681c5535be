/*
 * Covers a picture with one button per level and uncovers it field by field as levels are
 * completed. Initialize() creates a button and a picture field for each level, and Refresh() sets
 * both from the player's progress. Clicks go to the controller, which plays or unlocks the level.
 * The coroutines animate a newly completed level and then the finished picture, while
 * DisplayFinalImage() shows that end state directly.
 */
#include "Seltrane/LandingPage/LandingBoard.h"

#include "Core/Widgets/Clicks.h"
#include "Engine/Texts.h"
#include "EventGames/EventGameHandler.h"
#include "Seltrane/LandingPage/LandingPageController.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShareManager.h"

namespace Pelmora::Seltrane::LandingPage {

// --- A level's button ---

void BoardButtonElement::Initialize(const Level &level, int number, const QColor &borderColor)
{
    m_cost = level.cost;
    m_number = number;
    m_borderColor = borderColor;
    emit changed();
}

void BoardButtonElement::ChangeState(State state)
{
    m_state = state;
    // Takes effect at once and replaces whatever scale an animation has left: 0 hides a completed
    // button, 1 brings the others back.
    m_xScale = state == State::Completed ? 0 : 1;
    emit xScaleChanged();
    emit changed();
}

void BoardRevealElement::Activate(bool enable)
{
    // The opposite of the button's scale, so only one of the two shows in each place.
    m_xScale = enable ? 1 : 0;
    emit xScaleChanged();
}

// --- All levels ---

void BoardController::Initialize(LandingPageController *controller, const SeltraneConfig &currentConfig,
                                 int unlockedLevel, const QList<int> &completedLevels)
{
    m_controller = controller;
    levels = currentConfig.levels;
    showPicture(currentConfig);
    eventCompletedRibbon->setVisible(false);
    shareButton->setVisible(false);
    // A config without a grid size gets a single cell.
    const GridSize size = currentConfig.gridSize.value_or(GridSize{1, 1});
    // Both layouts need the same size, so that each button lies exactly over its field.
    for (FlexibleGridLayout *layout : {revealLayout, buttonsLayout})
        layout->SetSize(size.y, size.x);

    const QList<Difficulty> difficulties = controller->GetDifficulties();
    for (int i = 0; i < levels.size(); ++i) {
        // Stays an invalid colour if no difficulty has the level's id.
        QColor border;
        for (const Difficulty &difficulty : difficulties) {
            if (difficulty.id == levels[i].difficultyId)
                border = QColor(difficulty.borderColor);
        }
        // Fields and buttons are appended together, so one index fits `levels`, `revealElements`
        // and `buttonElements`. The player sees that index plus one: level 0 is labelled 1.
        revealElements.append(createView<BoardRevealElement>("Seltrane/RevealedField", revealLayout,
                                                             {{"board", QVariant::fromValue(this)}}));
        auto *button = createView<BoardButtonElement>("Seltrane/LevelButton", buttonsLayout);
        button->Initialize(levels[i], i + 1, border);
        connect(button, &BoardButtonElement::clicked, this, [this, i] { clicked(i); });
        buttonElements.append(button);
    }
    Refresh(unlockedLevel, completedLevels);
}

void BoardController::showPicture(const SeltraneConfig &config)
{
    m_image = assetUrl(QStringLiteral("Art/Seltrane/") + config.backgroundImage);
    // Falls back to a fixed picture if the configured one has no asset.
    if (m_image.isEmpty())
        m_image = assetUrl(QStringLiteral("Art/Seltrane/September 1"));
    emit changed();
}

BoardController::State BoardController::GetElementState(int targetLevel, int unlockedLevel,
                                                        const QList<int> &completedLevels)
{
    // Completion is checked first and wins over the rest. With level 3 unlocked and 0 to 2
    // completed, 1 is Completed, 3 is Playable and 4 is Locked. A negative `unlockedLevel` means
    // that none is unlocked, and each remaining level is then Purchasable.
    if (completedLevels.contains(targetLevel))
        return State::Completed;
    if (unlockedLevel < 0)
        return State::Purchasable;
    return targetLevel == unlockedLevel ? State::Playable : State::Locked;
}

void BoardController::Refresh(int unlockedLevel, const QList<int> &completedLevels)
{
    for (int i = 0; i < buttonElements.size(); ++i) {
        const State state = GetElementState(i, unlockedLevel, completedLevels);
        revealElements[i]->Activate(state == State::Completed);
        buttonElements[i]->ChangeState(state);
    }
}

void BoardController::clicked(int levelIndex)
{
    BoardButtonElement *button = buttonElements[levelIndex];
    // Whatever isn't playable is sent on as an unlock request, locked levels included, and the
    // controller decides what comes of it.
    if (button->property("state").value<State>() == State::Playable)
        PlayLevel(levels[levelIndex]);
    else
        RequestUnlock(levels[levelIndex], button);
}

void BoardController::RequestUnlock(const Level &level, QQuickItem *button)
{
    m_controller->UnlockLevel(level, button);
}

void BoardController::PlayLevel(const Level &level)
{
    m_controller->PlayLevel(level);
}

void BoardController::DisableInput(bool disable)
{
    m_takesInput = !disable;
    emit changed();
}

// --- The picture ---

Task<> BoardController::revealElement(int levelIndex)
{
    // An index outside the board, such as -1, ends the task without animation or confetti.
    if (levelIndex < 0 || levelIndex >= buttonElements.size())
        co_return;
    // Works like turning a card: the button narrows to nothing in 0.5 seconds, then the field
    // widens in 0.3. If Refresh() has already marked the level as completed, both scales are at
    // their ends and no turn is seen.
    const Tween turnedAway = propertyTo(buttonElements[levelIndex], "xScale", 0, 0.5).ease(Ease::InCubic);
    co_await reveal.show(turnedAway);
    m_controller->PlayConfetti(buttonElements[levelIndex]);
    const Tween turnedUp = propertyTo(revealElements[levelIndex], "xScale", 1, 0.3).ease(Ease::OutCubic);
    co_await reveal.show(turnedUp);
}

Task<> BoardController::revealPicture()
{
    m_isWhole = true;
    emit changed();
    offerSharing();
    // offerSharing() has just made the button visible, so it is made transparent until the last
    // step fades it in.
    shareButton->setOpacity(0);
    const Tween grown = inTurn(
        {scaleTo(imageContainer, 1.5, 0.5).ease(Ease::OutCubic), scaleTo(imageContainer, 1, 0.3).ease(Ease::InExpo)});
    co_await reveal.show(grown);
    eventCompletedRibbon->setVisible(true);
    // Set in the same step as the visibility, so the ribbon doesn't appear at full size before it
    // unrolls.
    eventCompletedRibbon->setScale(0);
    const Tween unrolled = scaleTo(eventCompletedRibbon, 1, 0.3).delay(0.1).ease(Ease::OutCubic);
    co_await reveal.show(unrolled);
    // Held back until the ribbon is out, unlike `m_isWhole`, which is set before the picture
    // grows.
    m_celebrates = true;
    emit changed();
    const Tween offered = fadeTo(shareButton, 1, 0.8).delay(0.4);
    co_await reveal.show(offered);
}

void BoardController::DisplayFinalImage(const SeltraneConfig &currentConfig)
{
    // Unlike revealPicture(), this also loads the picture, so it doesn't depend on Initialize()
    // for it.
    showPicture(currentConfig);
    m_isWhole = true;
    m_celebrates = true;
    emit changed();
    eventCompletedRibbon->setVisible(true);
    offerSharing();
}

void BoardController::offerSharing()
{
    shareButton->setVisible(true);
    AddClickListener(shareButton, this, [] {
        // The text and the link are read at the click, not when the button appears. Without a
        // share manager the click does nothing.
        if (ShareManager *share = ShareManager::Instance())
            share->ShareMessage(text(QStringLiteral("seltrane_share_event_message"))
                                    .replace(QStringLiteral("%link%"), RemoteConfigManager::ShareLink()) +
                                ShareTags);
    });
}

} // namespace Pelmora::Seltrane::LandingPage
