/*
 * Turns one entry of a board into the texts and pictures of a row. SetData passes the data to the
 * base and then fills place, player and score, each from the entry alone. Each part writes its
 * fallback as well as its normal value, so a row that is given new data keeps nothing of the entry
 * before. Parts that are tested for null may be left out of a layout, the others must be set.
 */
#include "game/progression/leaderboards/view/OnlineLeaderboardPlayerView.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/core/game/AGame.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"
#include "game/progression/leaderboards/view/SettableFlag.h"

#include <numeric>

namespace Entities {
namespace {

constexpr std::size_t IdDigitsInPlaceOfAName = 6;

// Compares ids and not names, since an entry may have no name. Without the account service no row
// counts as the player's own.
bool IsSignedInPlayer(const LeaderboardEntry& entry) {
    const auto account = AGame::Service<AuthenticationManager>();
    return account && account->PlayerId() == entry.playerId;
}

} // namespace

REGISTER_ENUM(OnlineLeaderboardPlayerView::RankState, Default, First, Second, Third);
REGISTER_TYPE(OnlineLeaderboardPlayerView);

void OnlineLeaderboardPlayerView::Describe(TypeBuilder<OnlineLeaderboardPlayerView>& type) {
    using Self = OnlineLeaderboardPlayerView;
    type.Base<ALeaderboardElementDisplay>();
    type.Field("PositionText", &Self::PositionText_);
    type.Field("RankMultiState", &Self::RankMultiState_);
    type.Field("ParticipantNameText", &Self::ParticipantNameText_);
    type.Field("ParticipantNameSuffixText", &Self::ParticipantNameSuffixText_);
    type.Field("IsPlayer", &Self::IsPlayer_);
    type.Field("PlayerAvatar", &Self::PlayerAvatar_);
    type.Field("DefaultPlayerAvatar", &Self::DefaultPlayerAvatar_);
    type.Field("RivalAvatars", &Self::RivalAvatars_);
    type.Field("SettableFlag", &Self::SettableFlag_);
    type.Field("ScoreText", &Self::ScoreText_);
    type.Field("ScoreNumberFormatter", &Self::ScoreNumberFormatter_);
    type.Field("ScoreImage", &Self::ScoreImage_);
}

void OnlineLeaderboardPlayerView::SetData(const Ref<OnlineLeaderboardPlayerData>& data) {
    ALeaderboardElementView::SetData(data);
    ShowPlace(*data);
    ShowPlayer(data->Entry());
    ShowScore(*data);
}

void OnlineLeaderboardPlayerView::ShowPlace(const OnlineLeaderboardPlayerData& data) {
    PositionText_->Content(data.Ranked() ? Format("{0}.", data.Position()) : "---");
    if (!RankMultiState_) return;
    // The position counts from one and Default is zero, so the position is itself the value of the
    // state: 2 becomes Second. Position 4 and a player without a rank both get Default.
    const bool hasMedal = data.Ranked() && data.Position() <= int(RankState::Third);
    RankMultiState_->ApplyState(hasMedal ? RankState(data.Position()) : RankState::Default);
}

void OnlineLeaderboardPlayerView::ShowPlayer(const LeaderboardEntry& entry) {
    // "Knight#1234" is split into "Knight" and "#1234". An empty name makes both texts fall back,
    // the second one on the start of the id, so that nameless players can be told apart.
    const auto [name, suffix] = AuthenticationManager::SplitNameAndSuffix(entry.playerName);
    ParticipantNameText_->Content(name.empty() ? "Player" : name);
    if (ParticipantNameSuffixText_)
        ParticipantNameSuffixText_->Content(name.empty() ? "_" + entry.playerId.substr(0, IdDigitsInPlaceOfAName)
                                                         : suffix);
    IsPlayer_->State(IsSignedInPlayer(entry));
    if (PlayerAvatar_) PlayerAvatar_->SetSprite(FaceOf(entry));
    // Entries don't say where a player is from.
    if (SettableFlag_) SettableFlag_->GetObject().SetActive(false);
}

// Nobody chooses a face, so each rival is given one that stays the same on every board.
Ref<Sprite> OnlineLeaderboardPlayerView::FaceOf(const LeaderboardEntry& entry) const {
    // The test for an empty list also keeps the remainder below from dividing by zero.
    if (RivalAvatars_.empty() || IsSignedInPlayer(entry)) return DefaultPlayerAvatar_;
    // Adds up the character codes of the id and takes the remainder by the number of faces. "abc"
    // gives 97 + 98 + 99 = 294, which with five faces is index 4, the last one. Adding or removing
    // a face therefore changes the faces of many rivals.
    return RivalAvatars_[std::accumulate(entry.playerId.begin(), entry.playerId.end(), 0u) % RivalAvatars_.size()];
}

void OnlineLeaderboardPlayerView::ShowScore(const OnlineLeaderboardPlayerData& data) {
    const double score = data.Entry().score;
    // A row without a formatter of its own still shows its score, in the general number format.
    ScoreText_->Content(ScoreNumberFormatter_ ? ScoreNumberFormatter_->FormatValue(score) : Format("{0:N0}", score));
    if (ScoreImage_) ScoreImage_->SetSprite(data.ScoreImage());
}

} // namespace Entities
