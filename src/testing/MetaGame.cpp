/*
 * Does what a player can do between battles: claims rewards, shops, levels up and equips, as far
 * as the campaign's progress has opened each of these. Every step adds what it achieved to one
 * shared counter, which is reset at the start of a round and returned at its end, so 0 means that
 * the round found nothing to do. Claims come before purchases, and chests before the hero's gear,
 * so that later steps can use what earlier ones brought in.
 */
#include "testing/MetaGame.h"

#include "framework/data/logic/ISafeCommand.h"
#include "framework/heroequip/gear/HeroEquipItemsModule.h"
#include "framework/heroequip/gear/IHeroEquipItemLevelModule.h"
#include "framework/heroequip/merging/IHeroEquipMergeModule.h"
#include "framework/heroequip/merging/MergeAllContext.h"
#include "framework/inventory/cards/equipped/EquippedCardsInventoryItemsModule.h"
#include "framework/inventory/cards/passive/PassiveCardsInventoryItemsModule.h"
#include "framework/liveops/pass/BattlePassSeasonModule.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/offers/skip/SkipitsManager.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/progression/daily/ADailyRewardTrack.h"
#include "game/progression/quests/IBaseQuestInstance.h"
#include "game/shop/daily/DailyShopManager.h"
#include "game/shop/offers/manager/LocalOfferManager.h"
#include "game/shop/offers/model/OfferInstance.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"
#include "game/shop/upsell/seasonal/OffersSeasonModule.h"

namespace Entities {
namespace {

// Numbers of completed ages, as HasReached compares them: what is tied to CastleAge opens once two
// ages are completed.
constexpr int BronzeAge = 1, CastleAge = 2, PowderAge = 3, StarAge = 5;
constexpr int BattlesBeforeDailyRewards = 3;

// What has opened stays open after a travel.
bool HasReached(int age) {
    return CurrentCampaign().AgesCompleted() >= age;
}

// The loops below ask again before every purchase, so they go on with whatever offer the provider
// has by then.
Ref<IBaseOffer> CurrentOffer(const char* provider) {
    return Assets::Load<ABaseOfferDefinitionProvider<>>(provider)->GetCurrentBaseOffer();
}

// The one that was bought less often, so that gems go into both the army and the hero.
const char* NextForGems() {
    // With 2 chests and 3 packs bought the chest is next; at 3 each it is the pack again. Before
    // CastleAge it is always the pack.
    const auto timesBought = [](const char* offer) { return LocalOfferManager::Find()->OfferPurchasedCount(offer); };
    const bool isChestDue = HasReached(CastleAge) && timesBought("iron-chest") < timesBought("artefact-pack");
    return isChestDue ? "offers/chests/iron" : "offers/armoury/artefact-pack";
}

// None of none.
template <class TItem> Ref<TItem> BestOf(const std::vector<Ref<TItem>>& items) {
    // Rarity outranks level: a rarer item at level 1 beats a commoner one at level 9. Among equals
    // the first in the list wins.
    const auto isWorse = [](const Ref<TItem>& left, const Ref<TItem>& right) {
        return left->Rarity() == right->Rarity() ? left->Level() < right->Level() : left->Rarity() < right->Rarity();
    };
    const auto best = std::ranges::max_element(items, isWorse);
    return best == items.end() ? nullptr : *best;
}

// The blueprints in its levels are for the piece that takes its place.
void TakeBackLevels(const HeroEquipItemRef& piece) {
    Ref<IRewardInstance> preview;
    Ref<ISafeCommand> command;
    if (AGame::Service<IHeroEquipItemLevelModule>()->TryPrepareLevelDown(piece, nullptr, preview, command))
        command->TryExecute();
}

} // namespace

int MetaGame::Tend() {
    thingsDone_ = 0;
    // Tied to battles played, not to ages, so it can open before the first age is completed.
    if (CurrentCampaign().GamesPlayedCount() >= BattlesBeforeDailyRewards) ClaimDailyReward();
    ClaimQuests();
    ClaimPass();
    if (HasReached(BronzeAge)) {
        TakeDeals();
        SpendGemsAndRunes();
        LevelUpCards();
        EquipSkills();
    }
    if (HasReached(CastleAge)) {
        OpenChests();
        DressHero();
    }
    CloseClaimWindows();
    return thingsDone_;
}

void MetaGame::ClaimDailyReward() {
    const auto week = Assets::Load<ADailyRewardTrack>("daily/tracks/week");
    // The week's track decides for both. The streak is claimed along with it, and the two count as
    // one thing done.
    if (!week->IsClaimable()) return;
    week->ClaimCurrentDailyReward();
    Assets::Load<ADailyRewardTrack>("daily/tracks/streak")->ClaimCurrentDailyReward();
    ++thingsDone_;
}

// The ladders come last, because they count the claims of the others.
void MetaGame::ClaimQuests() {
    for (const char* name : {"menu", "daily", "weekly", "achievements", "daily-ladder", "weekly-ladder", "loyalty"}) {
        const auto category = Assets::Load<AQuestCategoryDefinition>(Format("quests/categories/{0}", name));
        // Goes over a list of its own, as a claim may change the category's current quests.
        for (const QuestRef& quest : QuestList(category->GetCurrentQuests())) {
            if (!quest->IsClaimable()) continue;
            quest.As<IBaseQuestInstance>()->ClaimQuestRewards(nullptr);
            ++thingsDone_;
        }
    }
}

void MetaGame::ClaimPass() {
    Ref<BattlePassSeasonModule> pass;
    const auto id = Assets::Load<SeasonModuleID>("seasons/modules/pass");
    if (!AGame::Service<SeasonalityManager>()->TryGetActiveUniqueModule(id, pass) || !pass->IsBattlePassUnlocked())
        return;
    if (pass->HasUnclaimedRewards()) thingsDone_ += pass->TryClaimReward(BattlePassClaimMode::All, -1, nullptr);
    if (pass->IsBonusBankClaimable()) thingsDone_ += pass->TryClaimBonusBankReward();
}

void MetaGame::TakeDeals() {
    // Gathers the offers before buying any, so that a purchase can't disturb the lists they come
    // from.
    std::vector<Ref<IBaseOffer>> offers;
    for (const Ref<OfferInstance>& deal : AGame::Service<DailyShopManager>()->CurrentOffers())
        offers.push_back(deal);
    if (const auto season = OffersSeasonModule::FindActive(); season && HasReached(PowderAge))
        for (const auto& provider : season->Offers())
            offers.push_back(provider->GetCurrentBaseOffer());

    for (const Ref<IBaseOffer>& offer : offers) {
        // A provider without a current offer gives null, which counts as Undefined and is passed
        // over. Deals with any other price are left alone.
        const PricingType price = offer ? offer->PricingType() : PricingType::Undefined;
        if (price == PricingType::Free || price == PricingType::Advert) thingsDone_ += TryBuy(offer);
    }
}

void MetaGame::OpenChests() {
    while (TryBuy(CurrentOffer("offers/chests/wooden")))
        ++thingsDone_;
}

void MetaGame::SpendGemsAndRunes() {
    // The skill pack is tried only when the offer chosen for gems can't be bought. The choice is
    // made anew on each pass, so purchases alternate as the counts change.
    while (TryBuy(CurrentOffer(NextForGems())) || TryBuy(CurrentOffer("offers/armoury/skill-pack")))
        ++thingsDone_;
}

// False if the offer is missing, unavailable, too dear, without a handler or failed. The loops
// above rely on that to end.
bool MetaGame::TryBuy(const Ref<IBaseOffer>& offer) {
    Ref<AOfferHandler<>> handler;
    if (!offer || !offer->IsAvailable() || !AOfferHandler<>::CanAffordPrices(*offer) ||
        !AGame::Service<OfferManager>()->TryGetPurchaseHandler(offer, handler))
        return false;
    // An advert offer needs no video while there is enough skip currency to pay for it.
    const bool takesVideo =
        offer->PricingType() == PricingType::Advert && !AGame::Service<SkipitsManager>()->HasEnoughCurrency();
    // Leaves before the purchase begins, so an ignored video has no effect on the offer.
    if (takesVideo && videos_ == Videos::Ignored) return false;

    const auto purchase = New<PurchaseContext>("shop");
    handler->TryPurchaseOffer(offer, purchase, [](const Ref<PurchaseContext>&) {});
    // The outcome of a video is known only after it has played, so time must pass before the
    // context is asked. Other purchases are judged at once.
    if (takesVideo) game_.RunSeconds(VideoSeconds);
    return !purchase->HasFailed();
}

void MetaGame::LevelUpCards() {
    // Generic, because the two modules hold different types of card. Each card is raised until it
    // refuses, and every level counts: from 3 to 6 adds 3.
    const auto levelUp = [this](const auto& cards) {
        for (const auto& card : cards)
            while (card->TryLevelUp())
                ++thingsDone_;
    };
    levelUp(AGame::Service<PassiveCardsInventoryItemsModule>()->GetAllItems());
    levelUp(AGame::Service<EquippedCardsInventoryItemsModule>()->GetAllItems());
}

void MetaGame::EquipSkills() {
    const auto skills = AGame::Service<EquippedCardsInventoryItemsModule>();
    const auto slots = skills->EquipController();
    for (const auto& [name, age] : {std::pair{"skill-1", BronzeAge}, {"skill-2", PowderAge}, {"skill-3", StarAge}}) {
        const auto slot = Assets::Load<IEquipmentSlotDefinition>(Format("inventory/slots/skills/{0}", name));
        // Looked up again for each slot, so that a skill just put into one isn't chosen for the
        // next.
        const auto best = BestOf(skills->GetItems([&](const auto& card) { return !slots->IsItemEquipped(card); }));
        // Fills free slots only; a skill that is already equipped stays, even if a better one has
        // turned up.
        if (!HasReached(age) || !slots->IsSlotFree(slot) || !best) continue;
        slots->TrySetEquippedItem(slot, best, DirtyFlag::OnEndOfFrame);
        ++thingsDone_;
    }
}

void MetaGame::DressHero() {
    const auto merging = AGame::Service<IHeroEquipMergeModule>();
    Ref<MergeAllContext> merged;
    // Merging comes first, so that the choice below is made among the pieces that are left and
    // includes the merged ones.
    if (merging->IsMergeAllAvailable()) thingsDone_ += merging->TryMergeAll(merged);

    const auto gear = AGame::Service<IHeroEquipItemsModule>().As<HeroEquipItemsModule>();
    for (const auto& slot : gear->EquipmentSlotDefinitions()) {
        const auto best = BestOf(gear->GetItems([&](const auto& piece) { return piece->Type() == slot->Type(); }));
        if (!best) continue;
        Ref<HeroEquipItemInstance> worn;
        gear->EquipController()->TryGetEquippedItem(slot, worn);
        // An empty slot leaves this null, which differs from any piece, so the best one is put on
        // with no levels to take back.
        if (worn != best) {
            if (worn) TakeBackLevels(worn);
            gear->EquipController()->TrySetEquippedItem(slot, best, DirtyFlag::OnEndOfFrame);
            ++thingsDone_;
        }
        // Also for a piece that was worn before, so that new blueprints go into it. After a change
        // it can use those that the old piece gave back.
        while (best->TryLevelUp())
            ++thingsDone_;
    }
}

// They come one after another.
void MetaGame::CloseClaimWindows() {
    const auto windows = AGame::Service<WindowManager>();
    // Half a second lets the next window open before the check. The loop ends only when none has
    // followed.
    do {
        windows->CloseAllWindowsImmediately();
        game_.RunSeconds(0.5);
    } while (!windows->OpenedWindows().empty());
}

} // namespace Entities
