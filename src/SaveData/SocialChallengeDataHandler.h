#pragma once

#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

struct SocialChallengeData
{
    int challengesSentCount = 0;
    int completedChallenges = 0; // received from friends and won
    FIELDS(challengesSentCount, completedChallenges)
};

// Challenges between friends.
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
    } // adds
};

} // namespace Pelmora
