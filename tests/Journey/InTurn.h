#pragma once

#include "Accounts/TwoPhones.h"
#include "Journey/ShownPages.h"

// A player who uses two phones one after the other, never both at the same time.
class InTurn : public TwoPhones
{
protected:
    void press(const QString &button) // if the player sees it
    {
        if (sees(button))
            tap(button);
    }
    void goHome() // and collects everything on the way
    {
        int calm = 0;
        for (int tries = 0; calm < 2 && tries < 60; ++tries) {
            for (const char *button : {"collectResult", "Collect", "Let's go"})
                press(button);
            waitFor([] { // the game may have restarted
                const auto *game = Pelmora::GameManager::Instance();
                return game && game->IsInitialized && !game->loadingScreen->isActive();
            });
            ASSERT_FALSE(sees("keepLocal")) << "the player never used both phones at the same time";
            calm = isInMenu() ? calm + 1 : 0;
            if (calm == 0)
                Player::pressKey(Qt::Key_Back);
            Player::wait(1.5);
        }
        ASSERT_EQ(calm, 2);
        press("tab_home");
    }
};
