#pragma once

#include "Engine/Task.h"
#include "EventGames/Hints/IHintsHandler.h"
#include "SaveData/SeltraneDataHandler.h"

#include <QObject>

namespace Pelmora::Seltrane::Gameplay {

class GameplayController;
class LetterTile;

// The two hints of the letter board. One lights up the tiles of a word, again and again until it is found. The other
// shows on a tile how many words start there and how many use it.
class HintsHandler : public QObject, public Hints::IHintsHandler
{
    Q_OBJECT

public:
    explicit HintsHandler(GameplayController *controller);

    int GetUsedRVAds() const override;
    DateTime GetLastResetDate() const override;
    int GetPurchasesCount(const QString &hintId) const override;
    void ResetData() override;
    bool IsHintUsable(const QString &hintId) const override;
    bool IsHintAvailable(const QString & /*hintId*/) const override { return true; }
    bool IsSelling() const override;
    void PaymentRequested(const QString &hintId) override;
    void PaymentFailed(const QString &hintId) override;
    void PaymentSucceeded(const QString &hintId, const QString &paymentCurrencyId, Hints::HintPaymentType paymentType,
                          std::function<void()> onFinish) override;

    void ActivateRandomWordHint(const QList<TilePosition> &tiles);
    void CheckRandomWordHintUsage(const QString &foundWord); // ends the hint if this is its word
    // Kept after the hint has ended: saving the found words compares the last one with it.
    QString randomWordHintWord;

private:
    SeltraneDataHandler::Tiles ActivateWordCountHint();
    QList<LetterTile *> GetWordCountHintAvailableTiles() const;
    QList<LetterTile *> hintedTiles() const;
    Task<> HighlightRandomWordHint();

    GameplayController *m_controller;
    QList<TilePosition> m_randomWordHintTiles; // empty while the hint isn't active
    SeltraneDataHandler::Tiles m_wordCountHintTiles;
    TaskHandle m_highlight;
};

} // namespace Pelmora::Seltrane::Gameplay
