#pragma once

#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

struct SocialChallengeData
{
    int challengesSentCount = 0;
    int completedChallenges = 0; // challenges from friends that the player has won
    FIELDS(challengesSentCount, completedChallenges)
};

// Challenges sent to friends and received from them.
class SocialChallengeDataHandler : public SingleRecordHandler<SocialChallengeData>
{
public:
    explicit SocialChallengeDataHandler(const DataSource &source)
        : SingleRecordHandler(QStringLiteral("social_challenge"), source)
    {}

    int GetChallengesSent() const { return read()->challengesSentCount; }
    void SetChallengesSent(int challengesSent) { edit()->challengesSentCount = challengesSent; }
    int GetCompletedChallenges() const { return read()->completedChallenges; }
    void SetCompletedChallenge(int completedChallenge)
    {
        addTo(edit()->completedChallenges, completedChallenge);
    } // adds to the count
};

} // namespace Pelmora
