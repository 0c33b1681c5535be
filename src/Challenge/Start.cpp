/*
 * Registers writing and playing a challenge as two modes of GameManager. Each names its scene and
 * screen, and its start function finds the controller there and hands over to it.
 */
#include "Challenge/PlayChallengeController.h"
#include "Challenge/SendChallengeController.h"
#include "Engine/Scenes.h"
#include "Engine/Services.h"
#include "Shell/GameManager.h"

namespace Pelmora {

void startChallenge(Services &)
{
    GameManager &game = *GameManager::Instance();
    game.registerMode(
        {.name = QStringLiteral("SendChallenge"),
         .scene = QStringLiteral("SendChallengeScene"),
         .screen = QStringLiteral("Challenge/SendChallengeScene"),
         .start =
             [] {
                 // If the scene has no such controller, nothing is started.
                 if (auto *screen = Scenes::instance().find<SendChallengeController>())
                     screen->Setup();
             },
         .button = {QStringLiteral("mode_challenge"), QStringLiteral("Games/challenge"), QStringLiteral("Challenge")}});
    // This mode gets no button, because it needs a received challenge. Without one, StartChallenge
    // leaves at once.
    game.registerMode({.name = QStringLiteral("PlayChallenge"),
                       .scene = QStringLiteral("PlayChallengeScene"),
                       .screen = QStringLiteral("Challenge/PlayChallengeScene"),
                       .start = [] {
                           if (auto *screen = Scenes::instance().find<PlayChallengeController>())
                               screen->StartChallenge();
                       }});
}

} // namespace Pelmora
