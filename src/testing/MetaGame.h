#pragma once
// What a player does between battles besides buying upgrades: claims what waits, opens and buys, levels up cards, and
// dresses the hero. Each step makes the call that its button makes, without opening the window around it.
//
//   MetaGame collection(game, MetaGame::Videos::Ignored);
//   const int thingsDone = collection.Tend();

#include "framework/offers/OfferTypes.h"
#include "testing/BootedGame.h"

namespace Entities {

class MetaGame {
public:
    enum class Videos { Ignored, Watched };
    static constexpr double VideoSeconds = 6.5;

    MetaGame(BootedGame& game, Videos videos) : game_(game), videos_(videos) {}

    // Does all that is possible now, and says how many things that were.
    int Tend();
    // False if the player can't pay, or would have to watch a video and doesn't like to. A ticket stands for one.
    bool TryBuy(const Ref<IBaseOffer>& offer);

private:
    void ClaimDailyReward();
    void ClaimQuests();
    void ClaimPass();
    void TakeDeals();
    void OpenChests();
    void SpendGemsAndRunes();
    void LevelUpCards();
    void EquipSkills();
    void DressHero();
    void CloseClaimWindows();

    BootedGame& game_;
    Videos videos_;
    int thingsDone_ = 0;
};

} // namespace Entities
