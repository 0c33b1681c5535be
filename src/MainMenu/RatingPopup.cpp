/*
 * Decides when to ask for a rating, and stores what the player answers. `takeTurn` says whether a
 * prompt is due and uses up that turn; the popup then ends in `send` or `CloseClicked`. Both leave
 * a flag in the player's save data that keeps `takeTurn` false from then on.
 */
#include "MainMenu/RatingPopup.h"

#include "Engine/Device.h"
#include "Engine/Texts.h"
#include "MainMenu/MainMenuController.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

namespace {

constexpr int GamesBeforeAsking = 10;
constexpr int DaysBetweenPrompts = 30; // for players who closed the game instead of answering
constexpr int StarsForTheStore = 4;

} // namespace

// Not a mere query: a true result also stores the current date, so a second call right after it
// returns false. After a prompt on 1 March, the next can come on 31 March at the earliest.
bool RatingPopup::takeTurn()
{
    const bool due =
        !saved<PlayerDataHandler>().GetPlayerDidRate() && !saved<PlayerDataHandler>().GetPlayerDismissRatingPopup() &&
        saved<DailyDataHandler>().TotalFinishedGames() >= GamesBeforeAsking &&
        localNow() - saved<PlayerDataHandler>().GetDateOfLastRatingPrompt() >= TimeSpan::fromDays(DaysBetweenPrompts);
    if (due)
        saved<PlayerDataHandler>().SetDateOfLastRatingPrompt(localNow());
    return due;
}

// Starts from the saved rating, so stars that were picked but never sent are dropped.
void RatingPopup::UpdatePopupContents()
{
    m_stars = saved<PlayerDataHandler>().GetPlayerRating();
    emit starsChanged();
}

void RatingPopup::send()
{
    // A second tap while the popup is no longer shown must not save or ask again.
    if (!IsShown())
        return;
    saved<PlayerDataHandler>().SetPlayerRating(m_stars);
    saved<PlayerDataHandler>().SetPlayerDidRate(true);
    // Calls the base version directly, as this class's own `CloseClicked` is for players who leave
    // without answering.
    SimplePopup::CloseClicked();
    // With 4 stars the phone's review is requested; with 3 the menu only shows a thank-you.
    if (m_stars >= StarsForTheStore)
        Platform::services().phone->requestReview();
    else
        MainMenuController::Instance()->ShowMessagePanel(text(QStringLiteral("rating_thanks")));
}

// Players who close it aren't asked again.
void RatingPopup::CloseClicked()
{
    // A player who has already rated and opens the popup again can close it without being marked
    // as having dismissed it.
    if (IsShown() && !saved<PlayerDataHandler>().GetPlayerDidRate())
        saved<PlayerDataHandler>().SetPlayerDismissRatingPopup(true);
    SimplePopup::CloseClicked();
}

} // namespace Pelmora
