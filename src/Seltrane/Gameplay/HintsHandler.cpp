/*
 * Connects the letter board with the hint bar: it answers what can be bought, blocks input during
 * a payment and applies the hint that was paid for. The constructor first restores hints from the
 * saves, so they survive leaving the level. The word hint runs as an endless highlight task until
 * its word is found, and the count hint adds counters to tiles. Without a manager it runs in test
 * mode and leaves the saves alone.
 */
#include "Seltrane/Gameplay/HintsHandler.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/Category.h"
#include "Economy/CurrencyIds.h"
#include "Engine/Device.h"
#include "EventGames/Hints/HintsManager.h"
#include "Seltrane/EventHandler.h"
#include "Seltrane/Gameplay/GameplayController.h"
#include "Seltrane/SeltraneManager.h"
#include "Seltrane/SeltraneSettings.h"
#include "Shell/RemoteConfigManager.h"

namespace Pelmora::Seltrane::Gameplay {

HintsHandler::HintsHandler(GameplayController *controller) : QObject(controller), m_controller(controller)
{
    if (const SeltraneManager *manager = controller->Manager()) {
        // A missing or empty list means that no word hint was active.
        if (const auto tiles = manager->GetRandomWordHintTiles(); tiles && !tiles->isEmpty())
            ActivateRandomWordHint(*tiles);
        m_wordCountHintTiles = manager->GetWordCountHintTiles();
    }
    // The list is optional, so an unset one is treated as empty.
    for (const TilePosition position : m_wordCountHintTiles.value_or(QList<TilePosition>())) {
        if (LetterTile *tile = controller->boardController->GetLetterTile(position))
            tile->ActivateWordCounter();
    }
    const bool isTestMode = !controller->Manager();
    if (isTestMode)
        DebugUtils::Log(QStringLiteral("Seltrane Hints are being initialized in test mode!"));
    const QString config =
        isTestMode
            ? Hints::testConfig({{CurrencyIds::SeltraneWordCountHint, 100}, {CurrencyIds::SeltraneRandomWordHint, 50}})
            : SeltraneSettings::SeltraneHintsConfig();
    // Comes last, because IsHintUsable depends on the hint tiles restored above.
    controller->hintsManager->Initialize(config, this, int(Category::SeltraneHints), isTestMode);
}

// --- Queries of the hint bar ---

int HintsHandler::GetUsedRVAds() const
{
    // The saves are read only with a manager. Test mode answers with neutral values here and in
    // the queries below.
    return m_controller->Manager() ? SeltraneManager::saves().GetHintsUsedRVAds() : 0;
}

DateTime HintsHandler::GetLastResetDate() const
{
    return m_controller->Manager() ? SeltraneManager::saves().GetHintsLastResetDate() : today();
}

int HintsHandler::GetPurchasesCount(const QString &hintId) const
{
    if (!m_controller->Manager())
        return 0;
    return SeltraneManager::saves().GetHintsPurchasesCount().value_or(OrderedMap<QString, int>()).value(hintId);
}

void HintsHandler::ResetData()
{
    DebugUtils::Log(QStringLiteral("Seltrane Data reset was requested!"));
    if (m_controller->Manager())
        SeltraneManager::saves().ResetHints();
}

bool HintsHandler::IsHintUsable(const QString &hintId) const
{
    // One word hint at a time: it can be bought again only after its word is found and while
    // others remain. This also guarantees that ActivateRandomWordHint has a word to pick.
    if (hintId == CurrencyIds::SeltraneRandomWordHint)
        return m_randomWordHintTiles.isEmpty() && !m_controller->GetRemainingScorableWords().isEmpty();
    // Usable while at least one tile can still get a counter, which ActivateWordCountHint relies
    // on.
    return hintId == CurrencyIds::SeltraneWordCountHint && !GetWordCountHintAvailableTiles().isEmpty();
}

bool HintsHandler::IsSelling() const
{
    // Hints are sold until the event has ended. Test mode has no event and keeps selling.
    return !m_controller->Manager() || !m_controller->Manager()->EventHandler->HasEnded();
}

// --- Purchases ---

void HintsHandler::PaymentRequested(const QString & /*hintId*/)
{
    // Drops a trace in progress. With the word cleared, lifting the finger afterwards judges
    // nothing.
    m_controller->ResetInput();
    m_controller->DisableInput(true);
}

void HintsHandler::PaymentFailed(const QString & /*hintId*/)
{
    m_controller->DisableInput(false);
}

void HintsHandler::PaymentSucceeded(const QString &hintId, const QString &paymentCurrencyId,
                                    Hints::HintPaymentType paymentType, std::function<void()> onFinish)
{
    DebugUtils::Log(QStringLiteral("Seltrane Hint requested: ") + hintId);
    // Filled by activating the hint, which therefore has to happen before the usage is saved. An
    // unknown id leaves it unset.
    SeltraneDataHandler::Tiles tiles;
    if (hintId == CurrencyIds::SeltraneWordCountHint)
        tiles = ActivateWordCountHint();
    else if (hintId == CurrencyIds::SeltraneRandomWordHint)
        tiles = m_controller->ActivateRandomWordHint();
    else
        DebugUtils::Log(QStringLiteral("Seltrane Hint '%1' is not set!").arg(hintId));
    if (SeltraneManager *manager = m_controller->Manager())
        manager->SaveHintUsage(m_controller->GetBoardSetup(), hintId, paymentCurrencyId, paymentType, tiles,
                               int(m_controller->GetRemainingScorableWords().size()),
                               int(m_controller->GetRemainingBonusWords().size()));
    m_controller->DisableInput(false); // the player can go on while the hint lights up
    onFinish();                        // the bar then shows the next price
}

// --- The word hint ---

void HintsHandler::ActivateRandomWordHint(const QList<TilePosition> &tiles)
{
    m_randomWordHintTiles = tiles;
    // The word is read back from the board: tiles with C, A and T give "CAT". The tiles must
    // therefore be in the order of the word, or CheckRandomWordHintUsage won't recognize it.
    randomWordHintWord.clear();
    for (const LetterTile *tile : hintedTiles())
        randomWordHintWord += tile->Letter;
    // Stops the previous highlight first, so that two tasks never light tiles at the same time.
    m_highlight.stop();
    m_highlight = startTask(this, HighlightRandomWordHint());
}

QList<LetterTile *> HintsHandler::hintedTiles() const
{
    QList<LetterTile *> tiles;
    for (const TilePosition position : m_randomWordHintTiles) {
        if (LetterTile *tile = m_controller->boardController->GetLetterTile(position))
            tiles.append(tile);
    }
    return tiles;
}

// The tiles light up one after the other, stay lit for a moment and fade together.
Task<> HintsHandler::HighlightRandomWordHint()
{
    const QList<LetterTile *> tiles = hintedTiles();
    // With three tiles the pauses are 0.3, 0.3 and 0.5 seconds, then all fade for 1.3 seconds and
    // i returns to 0. The loop has no end of its own unless the list is empty; stopping
    // m_highlight ends it.
    for (qsizetype i = 0; !tiles.isEmpty();) {
        if (tiles[i]->CurrentState == LetterTile::State::Selected) {
            // A tile in the player's trace is passed over to keep its selected look. Waiting a
            // frame keeps the loop from spinning without a pause when all tiles are selected.
            co_await nextFrame();
            ++i;
        } else {
            const bool lit = tiles[i]->FadeIn(0.5);
            i = lit ? i + 1 : 0; // starts over while the other hint's flash is running on this tile
            co_await seconds(i < tiles.size() ? 0.3 : 0.5);
        }
        if (i < tiles.size())
            continue;
        for (LetterTile *tile : tiles) {
            if (tile->CurrentState != LetterTile::State::Selected)
                tile->FadeOut(1.3);
        }
        co_await seconds(1.3);
        i = 0;
    }
}

void HintsHandler::CheckRandomWordHintUsage(const QString &foundWord)
{
    if (foundWord != randomWordHintWord)
        return;
    // The task must stop before the tweens are killed, or it could light a tile again. The
    // positions are cleared last because hintedTiles reads them, and the empty list makes the hint
    // usable again.
    m_highlight.stop();
    for (LetterTile *tile : hintedTiles())
        tile->KillHighlightTween();
    m_randomWordHintTiles.clear();
}

// --- The word-count hint ---

QList<LetterTile *> HintsHandler::GetWordCountHintAvailableTiles() const
{
    QList<LetterTile *> tiles;
    for (LetterTile *tile : m_controller->boardController->TilesArray) {
        const bool isShown = m_wordCountHintTiles && m_wordCountHintTiles->contains(tile->ArrayPosition);
        const auto remaining =
            GetTileRemainings(m_controller->GetRemainingScorableWords(), m_controller->GetWordsStartingBy(tile),
                              m_controller->GetWordsUsedBy(tile));
        // A tile qualifies if it has no counter yet and still takes part in a remaining scorable
        // word, so a counter is not spent on a tile with nothing left.
        if (!isShown && remaining.total > 0)
            tiles.append(tile);
    }
    return tiles;
}

SeltraneDataHandler::Tiles HintsHandler::ActivateWordCountHint()
{
    const QList<LetterTile *> available = GetWordCountHintAvailableTiles();
    // The upper bound is exclusive: 6 tiles give an index from 0 to 5. The list must not be empty.
    LetterTile *tile = available[randomInt(0, int(available.size()))];
    if (!m_wordCountHintTiles)
        m_wordCountHintTiles.emplace();
    m_wordCountHintTiles->append(tile->ArrayPosition);
    tile->ActivateWordCounterWithAnimation(1.3);
    // Returns all tiles with a counter, not only the new one, because the constructor restores the
    // complete list from the saves.
    return m_wordCountHintTiles;
}

} // namespace Pelmora::Seltrane::Gameplay
