#pragma once
// A player's row: place, face, name and score. The list is made of these, and the player's own stands below it.

#include "game/progression/leaderboards/view/ALeaderboardElementView.h"
#include "game/progression/leaderboards/view/LeaderboardElementData.h"

namespace Engine {
class Image;
class Text;
} // namespace Engine

namespace Qorv {
class ABaseNumberFormatterDefinition;
class AMultiStateBehaviour;
class AToggleableBehaviour;
} // namespace Qorv

namespace Entities {

class SettableFlag;

class OnlineLeaderboardPlayerView : public ALeaderboardElementView<OnlineLeaderboardPlayerData> {
public:
    enum class RankState { Default, First, Second, Third };

    static void Describe(TypeBuilder<OnlineLeaderboardPlayerView>& type);

    void SetData(const Ref<OnlineLeaderboardPlayerData>& data) override;

private:
    void ShowPlace(const OnlineLeaderboardPlayerData& data);
    void ShowPlayer(const LeaderboardEntry& entry);
    void ShowScore(const OnlineLeaderboardPlayerData& data);
    Ref<Sprite> FaceOf(const LeaderboardEntry& entry) const;

    Ref<Text> PositionText_;
    Ref<AMultiStateBehaviour> RankMultiState_;

    Ref<Text> ParticipantNameText_, ParticipantNameSuffixText_;
    Ref<AToggleableBehaviour> IsPlayer_;
    Ref<Image> PlayerAvatar_;
    Ref<Sprite> DefaultPlayerAvatar_; // The player's own.
    std::vector<Ref<Sprite>> RivalAvatars_;
    Ref<SettableFlag> SettableFlag_;

    Ref<Text> ScoreText_;
    Ref<ABaseNumberFormatterDefinition> ScoreNumberFormatter_;
    Ref<Image> ScoreImage_;
};

} // namespace Entities
