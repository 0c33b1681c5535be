/*
 * Offers more rows after the last wrong guess, for watching an ad or for gems. ShowPanel() resets
 * the state and opens the popup; a successful payment leads through paid() to AddAdditionalRows(),
 * a repeated refusal through lose() to ShowLoseGame(). Both payments and Dismiss() first check
 * m_open and m_paying, so a second answer can't come in while one is being handled.
 */
#include "Classic/ExtraTries/EndGamePurchaseController.h"

#include "Classic/ClassicController.h"
#include "Classic/ClassicSettings.h"
#include "Core/GameLogic/GameAround.h"
#include "Core/GameLogic/Rows.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Widgets/Clicks.h"
#include "Economy/Counters/LivesSource.h"
#include "Economy/EconomyManager.h"
#include "Engine/Json.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "Engine/Tween.h"
#include "Engine/WrittenNumbers.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"

namespace Pelmora {

namespace {

const QColor AlertColor(QStringLiteral("#F2565F"));
constexpr double SecondsBetweenLooks = 0.2; // how often to check whether an ad is ready

QString rows(int count)
{
    return text(QStringLiteral("tries")) + u' ' + writtenGain(count);
}

// With unlimited lives, or none left, a loss takes nothing, so no life is shown as being at stake.
bool costsLife()
{
    return !LivesSource::instance().IsUnlimitedLivesActive() &&
           EconomyManager::Instance()->GetBalance(CurrencyIds::NormalModeEnergyKey) > 0;
}

void showLoseIcon(QQuickItem *icon)
{
    icon->setVisible(true);
    icon->setScale(2);
    scaleTo(icon, 1, 0.3).ease(Ease::InQuad);
}

} // namespace

// The list must not be empty, because showTier() limits its index to the range from 0 to size() -
// 1. Text that can't be parsed and an empty table are therefore both replaced by the built-in one.
QList<EndGamePurchaseController::Tier> readExtraTriesTiers(const QString &json)
{
    using Tiers = QList<EndGamePurchaseController::Tier>;
    auto tiers = parseJson<Tiers>(json.toUtf8());
    if (tiers && !tiers->isEmpty()) {
        for (auto &tier : *tiers) {
            tier.rvad.reward = saneRows(tier.rvad.reward);
            tier.hc.reward = tier.hc.amount < 0 ? 0 : saneRows(tier.hc.reward); // a negative price would pay the player
        }
        return *tiers;
    }
    DebugUtils::LogError(QStringLiteral("The remote setting egp_tiers_table cannot be used"));
    return *parseJson<Tiers>(ClassicSettings::EndGamePurchasePriceTable.builtIn);
}

void EndGamePurchaseController::created()
{
    baseGameController = gameAround(this);
    if (const auto *game = qobject_cast<ClassicController *>(baseGameController))
        placement = game->Record.name + QStringLiteral("EndGamePopup");
    tiers = readExtraTriesTiers(ClassicSettings::EndGamePurchasePriceTable());
    connect(endGamePurchasePanel, &ExtraTriesPopup::declined, this, &EndGamePurchaseController::Dismiss);
    AddClickListener(videoAdButton, this, [this] { AdPayment(); });
    AddClickListener(hardCurrencyButton, this, [this] { HardCurrencyPayment(); });
}

void EndGamePurchaseController::started()
{
    AdManager::Instance()->SendRvSuggestedEvent(placement);
}

bool EndGamePurchaseController::IsAvailable() const
{
    return ClassicSettings::EndGamePurchaseEnabled();
}

// --- Opening ---

bool EndGamePurchaseController::CanShow() const
{
    // In Daily the offer stays closed until the saved status is Finished. GuessAccepted() asks the
    // same question to decide whether a wrong guess ends the game, so its answer has to agree with
    // ShowPanel().
    const bool isGuided = baseGameController->CurrentGameMode == GameMode::Daily &&
                          saved<PlayerDataHandler>().GetFtueDailyStatus() != DailyStatus::Finished;
    return !isGuided && IsAvailable();
}

bool EndGamePurchaseController::ShowPanel()
{
    if (!CanShow())
        return false;
    // The popup can open more than once in a level, so everything that an earlier opening left
    // behind is reset.
    m_warning.stop();
    letterLoseIcon->setVisible(false);
    streakLoseIcon->setVisible(false);
    alerted = false;
    dismissCount = 0;
    title = text(QStringLiteral("egp_title_one"));
    message = text(QStringLiteral("egp_message_one"));
    refusal = text(QStringLiteral("egp_decline"));
    // Set before showTier(), whose refreshButtons() enables the buttons only while the offer is
    // open.
    m_open = true;
    m_paying = false;
    showTier();
    // Its changed() signal also announces the texts and prices set above.
    showStreak();

    endGamePurchasePanel->setActive(true);
    m_boardState.stop();
    m_boardState = startTask(this, showBoardState());
    startTask(this, followAds());
    return true;
}

void EndGamePurchaseController::showTier()
{
    // Each purchase leads to the next tier, and the last one repeats: with three tiers, 1 purchase
    // gives index 1, and 5 purchases give index 2.
    currentTier = std::clamp(baseGameController->GetEndGamePurchasesCount(), 0, int(tiers.size()) - 1);
    triesAdButtonInfo = rows(tier().rvad.reward);
    triesHCButtonInfo = rows(tier().hc.reward);
    hcPrice = tier().hc.amount;
    // A reward below one row hides its button; with the built-in table only the ad remains.
    videoAdButton->setVisible(tier().rvad.reward >= 1);
    hardCurrencyButton->setVisible(tier().hc.reward >= 1);
    refreshButtons();
}

// Shows what the player loses with this word: only a life in the levels, all progress in a run.
void EndGamePurchaseController::showStreak()
{
    const GameMode mode = baseGameController->CurrentGameMode;
    const int streak = baseGameController->GetCurrentStreak();
    hasStreak = false;
    m_loss = QStringLiteral("egp_message_two");
    // A daily streak counts from 1, but a run only from 2. If no case applies, the general message
    // stays and no second counter is shown.
    if (mode == GameMode::NormalMode && costsLife()) {
        hasStreak = true;
        streakCount = writtenGain(-1);
        streakMessage = text(QStringLiteral("reward_name_energy"));
        m_loss = QStringLiteral("egp_message_two_life");
    } else if (mode == GameMode::Daily && streak > 0) {
        hasStreak = true;
        streakCount = written(streak);
        streakMessage = text(QStringLiteral("win_streak"));
    } else if (mode == GameMode::WordRun && streak > 1) {
        hasStreak = true;
        streakCount = fill(text(QStringLiteral("endless_level")), "level", streak);
        streakMessage = text(QStringLiteral("progress"));
        m_loss = QStringLiteral("egp_message_two_run");
    }
    // showBoardState() counts this up again as it turns over the tiles.
    lettersFound = 0;
    totalLetters = QStringLiteral("/%1").arg(baseGameController->Difficulty());
    emit changed();
}

// Reveals the letters that the player has found, one after another.
Task<> EndGamePurchaseController::showBoardState()
{
    // Copies, because the task goes on over several pauses.
    const QString word = baseGameController->CorrectWord;
    const QStringList attempts = baseGameController->Attempts;
    const int length = int(word.size());
    wordPanel->clear();
    co_await seconds(0.4);
    wordPanel->SetupBoard(1, length, 1);
    co_await seconds(0.2);
    for (int i = 0; i < length; ++i) {
        // A letter counts if some guess had it in the same place. For CRANE, the guesses CLOUD and
        // BRAIN give C, R and A, so lettersFound ends at 3.
        const bool found = std::any_of(attempts.begin(), attempts.end(),
                                       [&](const QString &guess) { return guess.mid(i, 1) == word.mid(i, 1); });
        LetterTileController *tile = wordPanel->rows[0]->letterTiles[i];
        tile->SetLetter(found ? word.mid(i, 1) : QString(), false);
        tile->SetTileColor(found ? LetterCheck::RightPlace : LetterCheck::DoesNotExist);
        lettersFound += found;
        emit changed();
        // The whole word takes one second whatever its length: 0.2 seconds for each of five
        // letters.
        co_await seconds(1.0 / length);
    }
}

Task<> EndGamePurchaseController::followAds()
{
    // Ends by itself once close() has cleared m_open.
    while (m_open) {
        refreshButtons();
        co_await seconds(SecondsBetweenLooks);
    }
}

void EndGamePurchaseController::refreshButtons()
{
    const bool canPay = m_open && !m_paying;
    videoAdButton->setEnabled(canPay && AdManager::Instance()->IsRewardedReady());
    hardCurrencyButton->setEnabled(canPay);
}

// --- Paying ---

void EndGamePurchaseController::AdPayment()
{
    if (!m_open || m_paying)
        return;
    // Set before the ad is requested, so that an answer, however quick, finds the payment marked
    // as running.
    m_paying = true;
    refreshButtons();
    AdManager::Instance()->ShowRewarded(
        [self = QPointer(this)](bool success) {
            if (self)
                self->paid(success, self->tier().rvad.reward);
        },
        placement);
}

void EndGamePurchaseController::HardCurrencyPayment()
{
    if (!m_open || m_paying)
        return;
    m_paying = true;
    refreshButtons();
    // WordRun has its own category; all other modes share the one of Daily.
    const Category category = baseGameController->CurrentGameMode == GameMode::WordRun
                                  ? Category::EndGamePurchaseWordRun
                                  : Category::EndGamePurchaseDaily;
    EconomyManager::Instance()->Use({CurrencyIds::GemsKey, tier().hc.amount}, category,
                                    [self = QPointer(this)](CurrencyRequest answer) {
                                        if (self)
                                            self->paid(bool(answer), self->tier().hc.reward);
                                    });
}

// The rows belong to the player from now on; they are shown once the popup has closed.
void EndGamePurchaseController::paid(bool success, int rows)
{
    if (success) {
        // Closing and adding the rows share one save scope. m_paying stays set after a success,
        // until ShowPanel() clears it; after a failure it is cleared at once, so the player can
        // try again.
        const SaveAsOne together;
        close();
        baseGameController->AddAdditionalRows(rows);
    } else {
        m_paying = false;
    }
    refreshButtons();
}

// --- Declining ---

void EndGamePurchaseController::Dismiss()
{
    if (!m_open || m_paying)
        return;
    // The first refusal only warns. A second one 0.3 seconds later is ignored, because warn() sets
    // `alerted` after 0.5 seconds; from then on a refusal loses the game.
    if (dismissCount++ == 0)
        m_warning = startTask(this, warn());
    else if (alerted) // otherwise nobody has read the question yet
        startTask(this, lose());
}

Task<> EndGamePurchaseController::warn()
{
    title = text(QStringLiteral("egp_title_two"));
    message = text(m_loss);
    refusal = text(QStringLiteral("egp_give_up"));
    emit changed();
    // Read before the animation starts, so that the frame can fade back to it.
    const QColor former = topFrame->property("color").value<QColor>();
    inTurn({colourTo(topFrame, "color", AlertColor, 0.2), colourTo(topFrame, "color", former, 1.3)});

    co_await seconds(0.5);
    alerted = true;
    emit changed();
    for (QQuickItem *counter : {lettersTopContainer, streakTopContainer})
        shake(counter, 10, 1);
    showLoseIcon(letterLoseIcon);
    co_await seconds(0.3);
    showLoseIcon(streakLoseIcon);
}

Task<> EndGamePurchaseController::lose()
{
    // Closing first blocks payments and further refusals during the pause, so the loss is reported
    // once.
    close();
    co_await seconds(0.4);
    baseGameController->ShowLoseGame();
}

void EndGamePurchaseController::close()
{
    m_open = false;
    // Otherwise the rest of the warning would still run on the closed popup.
    m_warning.stop();
    endGamePurchasePanel->Hide();
}

} // namespace Pelmora
