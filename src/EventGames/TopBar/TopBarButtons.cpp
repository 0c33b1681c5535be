/*
 * Gives each button one click action, replacing the earlier one on a repeated SetUp; the help
 * button checks m_reacts at each click, so EnableClickAction needs no new SetUp.
 */
#include "EventGames/TopBar/TopBarButtons.h"

#include "Core/Widgets/Clicks.h"

namespace Pelmora {

void BackButton::SetUp(std::function<void()> clickCallback)
{
    RemoveClickListeners(this);
    AddClickListener(this, this, std::move(clickCallback));
}

void HelpButton::SetUp(std::function<void()> clickCallback)
{
    RemoveClickListeners(this);
    AddClickListener(this, this, [this, run = std::move(clickCallback)] {
        if (m_reacts)
            run();
    });
}

void HelpButton::EnableClickAction(bool enable)
{
    m_reacts = enable;
}

} // namespace Pelmora
