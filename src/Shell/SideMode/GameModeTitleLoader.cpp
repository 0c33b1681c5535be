/*
 * Writes the title from the scene's GameModeContext once, then, for events, starts a task that
 * rewrites the remaining time every half second.
 */
#include "Shell/SideMode/GameModeTitleLoader.h"

#include "Core/Text/FormatUtils.h"
#include "Engine/Texts.h"
#include "Shell/ChronoManager.h"
#include "Shell/SideMode/GameModeContext.h"

namespace Pelmora {

void GameModeTitleLoader::started()
{
    const GameModeContext *context = GameModeContext::Instance();
    if (!context || !m_titleText)
        return;
    m_titleText->setProperty("text", context->Configuration.title);
    if (!context->IsEventGame() || !m_subTitleText)
        return;
    m_subTitleText->setVisible(true);
    startTask(this, followTime());
}

Task<> GameModeTitleLoader::followTime()
{
    // Context and clock are looked up again on each pass, after the wait: without a context the
    // task ends, without a clock the last text stays.
    while (const GameModeContext *context = GameModeContext::Instance()) {
        if (const ChronoManager *clock = ChronoManager::Instance()) {
            const QString left = FormatUtils::GetFormattedTimeLeft(context->EndTimestamp - clock->ServerTime());
            m_subTitleText->setProperty("text", text(QStringLiteral("remaining_time")).replace(u'%', left));
        }
        co_await realSeconds(0.5);
    }
}

} // namespace Pelmora
