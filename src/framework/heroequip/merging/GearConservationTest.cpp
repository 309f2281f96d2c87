// A player does whatever the armoury allows, in random order. Whatever she owns then must be worth exactly what she has
// been given: merges, downgrades and levels only change its form.

#include "framework/data/logic/ISafeCommand.h"
#include "framework/heroequip/merging/MergeAllContext.h"
#include "framework/heroequip/merging/MergePattern.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/model/RewardInstances.h"
#include "testing/TestGear.h"

#include <gtest/gtest.h>

#include <random>
#include <set>

namespace Qorv {
namespace {

// For each slot: its pieces and ingots, counted in Common pieces, and its blueprints, spent or not.
using GearWorth = std::map<std::string, int>;

// Plays the random steps and keeps the account. The three Gain steps raise givenWorth_ by what
// they hand out; the others leave it alone, so after each step a fresh count of what is owned has
// to match it.
class RandomArmourer {
public:
    explicit RandomArmourer(unsigned seed) : random_(seed) {}

    void TakeStep() {
        const auto& [name, step] = Pick(Steps);
        SCOPED_TRACE(name);
        // False means that the step found nothing to do or was refused, which is no failure here.
        if ((this->*step)()) successes_.insert(name);
        // Frames run after about one step in three, so steps also meet a merge state that has not
        // been refreshed since the last change.
        if (Chance(3)) game_.RunFrames();
        EXPECT_EQ(OwnedWorth(), givenWorth_);
        ExpectEachWornPieceOwnedAndWornOnce();
    }

    // The set holds a name once however often its step succeeds, so equal sizes mean that no step
    // is missing.
    bool HasDoneEverything() const { return successes_.size() == Steps.size(); }

private:
    bool GainPieces() {
        const char* id = Pick(std::array{"star-lance", "mammoth-club", "wolf-pelt"});
        const char* rarity = Pick(std::array{"common", "common", "fine", "rare", "epic", "epic-plus"});
        // Gives one piece and then another with even odds, two on average. They share id and
        // rarity, so partners for a merge turn up often.
        do
            AddWorth(game_.GiveGear(id, rarity), givenWorth_);
        while (Chance(2));
        return true;
    }

    bool GainIngot() {
        const auto ingot = MakeMaterial(Chance(2) ? "weapon-ingot" : "cloak-ingot");
        // The worth is booked before the ingot is added, so an ingot that is not accepted shows up
        // as a loss.
        AddWorth(ingot, givenWorth_);
        return game_.Materials()->AddItem(ingot);
    }

    bool GainBlueprints() {
        const char* blueprints = Pick(Blueprints);
        game_.SetBalance(blueprints, game_.Balance(blueprints) + 10);
        givenWorth_[blueprints] += 10;
        return true;
    }

    bool Wear() { return game_.Wear(AnyPiece()); }

    bool LevelUp() {
        const auto piece = AnyPiece();
        const int before = piece->Level();
        // Stops when no further level can be had, or by chance before any of them, so the level
        // may not change at all.
        while (piece->CanLevelUp() && !Chance(4))
            piece->TryLevelUp();
        return piece->Level() > before;
    }

    bool Merge() {
        ItemList pool = game_.Manager()->GetAllItems();
        std::ranges::shuffle(pool, random_);
        // A merge takes one unit of a material, so each stack in the pool is replaced by a single
        // unit with the same id. The owned stack is left for the merge to draw on.
        for (Ref<IItemInstance>& item : pool)
            if (item.Is<IItemWithStack>()) item = MakeMaterial(item->BaseDefinition()->UniqueID());

        const auto target = AnyPiece();
        Ref<IMergePattern> pattern;
        ItemList offer;
        if (!game_.Merging()->TryGetMergePattern(target, pattern) || !pattern->TrySelectMergeItems(target, pool, offer))
            return false;
        RewardList refunds;
        EXPECT_TRUE(game_.Merging()->TryMergeItems(target, offer, refunds));
        // TryMergeItems only lists the refunds. Unless they are claimed here, the blueprints spent
        // on the consumed pieces would be missing from the count.
        AGame::Service<IGlobalRewardClaimer>()->TryClaim(New<MultiRewardInstance>(refunds), nullptr);
        return true;
    }

    bool MergeAll() {
        Ref<MergeAllContext> result;
        return game_.Merging()->TryMergeAll(result);
    }

    bool Downgrade() {
        return Dismantle([&](auto&&... all) { return game_.Merging()->TryPrepareRarityDowngrade(all...); });
    }

    bool ResetLevel() {
        return Dismantle([&](auto&&... all) { return game_.Levels()->TryPrepareLevelDown(all...); });
    }

    // Now and then the piece changes while the command waits, or a second command for it is confirmed too.
    template <class Prepare> bool Dismantle(Prepare prepare) {
        auto pieces = game_.Gear()->GetAllItems();
        std::ranges::shuffle(pieces, random_);
        Ref<IRewardInstance> preview;
        Ref<ISafeCommand> command, second;
        for (const auto& piece : pieces) {
            if (!prepare(piece, nullptr, preview, command)) continue;
            // Both commands are prepared from the same state of the piece. If both paid out, the
            // refund would be granted twice and the worth would be too high.
            prepare(piece, nullptr, preview, second);
            if (Chance(4) && piece->CanLevelUp()) piece->TryLevelUp();
            const bool isDone = command->TryExecute();
            if (Chance(2)) second->TryExecute();
            return isDone;
        }
        return false;
    }

    bool Restart() {
        // With ten steps to pick from, this gives about one restart in 40 steps, or ten in a run
        // of 400.
        if (!Chance(4)) return false;
        game_.Reboot();
        return true;
    }

    GearWorth OwnedWorth() const {
        GearWorth worth;
        for (const Ref<IItemInstance>& item : game_.Manager()->GetAllItems())
            AddWorth(item, worth);
        // Maps are equal only if their keys are too, so both blueprints get an entry even at a
        // balance of 0.
        for (const char* blueprints : Blueprints)
            worth[blueprints] += game_.Balance(blueprints);
        return worth;
    }

    // The numbers are written out, so that a fault in the game's own sums cannot hide here too.
    static void AddWorth(const Ref<IItemInstance>& item, GearWorth& worth) {
        // Three of a grade make the next, up to Epic at 27. Epic Plus takes two Epics, 54, and
        // Legendary three Epic Plus, 162. An Epic ingot replaces one Epic piece and so counts 27
        // as well.
        static const GearWorth commonPieces{{"common", 1}, {"fine", 3},       {"rare", 9},
                                            {"epic", 27},  {"epic-plus", 54}, {"legendary", 162}};
        const std::string slot = item.As<IItemWithType>()->Type()->UniqueID();
        const auto stack = item.As<IItemWithStack>();
        worth[slot] +=
            commonPieces.at(item.As<IItemWithRarity>()->Rarity()->UniqueID()) * (stack ? stack->StackCount() : 1);
        const auto piece = item.As<IItemWithLevel>();
        // Level 1 costs nothing. A piece at level 4 adds 1 + 1 + 3 = 5 blueprints, and an item
        // without levels skips the loop.
        for (int level = 2; piece && level <= piece->Level(); ++level)
            worth[slot + "-blueprints"] += level / 2 * 2 - 1; // 1, 1, 3, 3, 5, 5 …
    }

    void ExpectEachWornPieceOwnedAndWornOnce() const {
        const auto controller = game_.Gear()->EquipController();
        std::set<int> worn;
        for (const auto& slot : game_.Gear()->EquipmentSlotDefinitions()) {
            int id = 0;
            if (!controller->TryGetEquippedItemID(slot, id)) continue;
            EXPECT_TRUE(game_.Gear()->HasItem(id)) << slot->UniqueID();
            // An id that is already in the set is worn in two slots at once.
            EXPECT_TRUE(worn.insert(id).second) << slot->UniqueID();
        }
    }

    Ref<HeroEquipItemInstance> AnyPiece() { return Pick(game_.Gear()->GetAllItems()); }
    // The list must not be empty, as the remainder is taken by its size.
    template <class List> typename List::value_type Pick(const List& list) { return list[random_() % list.size()]; }
    bool Chance(unsigned oneIn) { return random_() % oneIn == 0; }

    using Self = RandomArmourer;
    // The names are the keys of successes_, so two steps with one name would keep
    // HasDoneEverything from ever being true.
    static inline const std::vector<std::pair<std::string, bool (Self::*)()>> Steps{
        {"gain pieces", &Self::GainPieces},
        {"gain an ingot", &Self::GainIngot},
        {"gain blueprints", &Self::GainBlueprints},
        {"wear", &Self::Wear},
        {"level up", &Self::LevelUp},
        {"merge", &Self::Merge},
        {"merge all", &Self::MergeAll},
        {"downgrade", &Self::Downgrade},
        {"reset a level", &Self::ResetLevel},
        {"restart", &Self::Restart}};
    static constexpr std::array Blueprints{"weapon-blueprints", "cloak-blueprints"};

    TestGear game_;
    std::mt19937 random_;
    // Starts from what a new game already owns. The initialiser reads game_, which therefore has
    // to be declared above it.
    GearWorth givenWorth_ = OwnedWorth();
    std::set<std::string> successes_;
};

class GearConservation : public testing::TestWithParam<unsigned> {};

TEST_P(GearConservation, NothingIsMadeFromNothingOrLostOrWornTwice) {
    RandomArmourer player(GetParam());
    // Stops at the first failure, so the trace names the step that upset the balance and not the
    // ones after it.
    for (int step = 0; step < 400 && !HasFailure(); ++step)
        player.TakeStep();
    // Without this, a run whose merges or downgrades were all refused would pass without having
    // tested them.
    EXPECT_TRUE(player.HasDoneEverything());
}

// A fixed seed repeats its run with the same standard library; std::ranges::shuffle may order
// things differently in another.
INSTANTIATE_TEST_SUITE_P(Seeds, GearConservation, testing::Values(1, 2, 3));

} // namespace
} // namespace Qorv
