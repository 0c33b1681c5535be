/*
 * Turns the result of an endless level into the popup's texts and leads on to the next level. QML
 * reads the texts again on changed(), which also covers canShare.
 */
#include "Endless/EndlessEndGamePopup.h"

#include "Endless/EndlessController.h"
#include "Endless/EndlessResults.h"
#include "Engine/Scenes.h"
#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"

namespace Pelmora {

void EndlessEndGamePopup::UpdatePopupContents()
{
    m_title = RandomLevel ? text(QStringLiteral("endless_endgame_random_title"))
                          : fill(text(QStringLiteral("endless_endgame_title")), "level", Level + 1);
    m_tries = fill(text(QStringLiteral("endless_endgame_text")), "tries", Attempts);
    // A random level gets no rating, so one from an earlier use must go.
    m_rating.clear();
    if (!RandomLevel) {
        const auto percentage = qint64(EndlessStatisticsWidget::GetPercentage(Attempts)); // 99.9 isn't everybody
        m_rating = text(QStringLiteral("endless_endgame_better"))
                       .replace(QStringLiteral("%percentage%"), writtenPercent(percentage));
    }
    emit changed();
}

void EndlessEndGamePopup::Continue()
{
    Hide();
    // Without an EndlessController, the popup only closes.
    if (auto *game = Scenes::instance().find<EndlessController>())
        game->ContinueToNextLevel();
}

} // namespace Pelmora
