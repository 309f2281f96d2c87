/*
 * Chooses pop-up offers in three steps: filter the configured records by availability, draw from
 * the triggered ones and then from the regular ones up to a shared cap, and note the choice. Three
 * limits work together: a global timer, a timer for each definition, and a count of battles. The
 * timers arrive through KeepTimers, which LoadRoutine sets up, so loading must come before any
 * choice.
 */
#include "game/shop/upsell/UpsellingManager.h"

#include "framework/persistence/timers/ITimerManager.h"
#include "framework/persistence/timers/TimerUtils.h"
#include "framework/utils/random/AdaptiveSampling.h"
#include "framework/view/windows/WindowDefinition.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/shop/upsell/UpsellOfferDisplayData.h"
#include "game/shop/upsell/UpsellingDataConfig.h"
#include "game/shop/upsell/definitions/UpsellDraw.h"

namespace Entities {
namespace {

// Matches by definition and not by record, so a definition that stands in both lists is found from
// either. Gives end() if there is none.
UpsellRecords::const_iterator FindRecord(const UpsellRecords& records, const UpsellRecord& wanted) {
    return std::ranges::find_if(records, [&](const Ref<UpsellRecord>& record) {
        return record && record->Definition() == wanted.Definition();
    });
}

std::vector<float> RecordWeights(const UpsellRecords& records) {
    return UpsellDraw::WeightsOf(records, [](const Ref<UpsellRecord>& record) { return record->Weight(); });
}

} // namespace

REGISTER_TYPE(UpsellingManager);

void UpsellingManager::Describe(TypeBuilder<UpsellingManager>& type) {
    type.Base<ALoadableServiceManager>();
    type.Field("PopupWindowDefinition", &UpsellingManager::PopupWindowDefinition_);
    type.Field("UpsellingDataConfig", &UpsellingManager::UpsellingDataConfig_).Required();
    type.Field("UpsellOfferDisplayVariable", &UpsellingManager::UpsellOfferDisplayVariable_);
    type.Field("LastUpsellingChapterPackVariable", &UpsellingManager::LastUpsellingChapterPackVariable_);
}

Task<> UpsellingManager::LoadRoutine(Action<float> progress) {
    AGame::OnServiceWeak<ITimerManager>(Bind<&UpsellingManager::KeepTimers>(this));
    // One counter for each cool-down record, by position. The list must keep its length and order
    // from here on, since DisplayCounterOf indexes by it. The counters are not saved and start at
    // 0 on each load.
    displayedOffersIndexes_.assign(UpsellingDataConfig_->CooldownOffers.size(), 0);
    random_->InitState(TimerUtils::Now().Second());
    co_return;
}

bool UpsellingManager::TryGetOffersToDisplay(UpsellRecords& upsellOffers) {
    upsellOffers.clear();
    const UpsellingDataConfig& config = *UpsellingDataConfig_;
    // Cleared before the checks below, so the first call uses up the start-up choice even if it
    // returns false.
    const bool isFirst = std::exchange(isFirstDisplayedOffer_, false);
    if (!config.Enabled || !ConditionExtensions::TryEvaluate(config.ConditionToDisplay)) return false;

    const auto placement = isFirst ? UpsellPlacementType::OnStart : UpsellPlacementType::InGame;
    // The first choice ignores a global cool-down that is still running.
    const bool isCoolingDown = !isFirst && timers_->IsTimerRunning(UPSELL_DISPLAY_TIMER);
    const UpsellRecords triggered = AvailableRecords(config.TriggerOffers, placement);
    const UpsellRecords regular = isCoolingDown ? UpsellRecords() : AvailableRecords(config.CooldownOffers, placement);
    if (triggered.empty() && regular.empty()) return false;

    const int cap = isFirst ? config.MaxOffersOnAppOpen : config.MaxOffersOnMenuEnter;
    const auto drawTriggered = [](const UpsellRecords& candidates) { return DrawByWeight(candidates); };
    const auto drawRegular = [&](const UpsellRecords& candidates) {
        return config.UseAdaptiveWeights ? DrawAdaptively(candidates) : DrawByWeight(candidates);
    };
    // Both draws fill the same list, so the cap covers them together: with a cap of 3 and two
    // triggered offers drawn, one place is left for a regular one.
    DrawUpTo(cap, triggered, drawTriggered, upsellOffers);
    DrawUpTo(cap, regular, drawRegular, upsellOffers);
    NoteChoice(upsellOffers);
    return !upsellOffers.empty();
}

UpsellRecords UpsellingManager::AvailableRecords(const UpsellRecords& records, UpsellPlacementType placement) const {
    UpsellRecords available;
    for (const Ref<UpsellRecord>& record : records)
        if (record && IsAvailable(*record, placement)) available.push_back(record);
    return available;
}

// The definition is tested first because the checks after it use it. Its ID also names the timer
// that RecordDisplayedOffer starts.
bool UpsellingManager::IsAvailable(const UpsellRecord& record, UpsellPlacementType placement) const {
    const Ref<AUpsellDefinition>& definition = record.Definition();
    return definition && record.HasValidBattleInterval(UpsellOfferDisplayVariable_) && definition->CanBeDisplayed() &&
           UpsellPlacementTypeExtensions::HasFlagFast(definition->PlacementType(), placement) &&
           !timers_->IsTimerRunning(definition->UniqueID());
}

// Takes the candidates by value, as it removes from them while drawing. It ends at the cap, when
// no candidate is left, or when the draw gives -1.
void UpsellingManager::DrawUpTo(int cap, UpsellRecords candidates, Draw draw, UpsellRecords& chosen) {
    const auto isChosen = [&](const Ref<UpsellRecord>& record) { return FindRecord(chosen, *record) != chosen.end(); };
    while (std::ssize(chosen) < cap) {
        // Removes the last pick along with any record of the same definition, including those
        // chosen by an earlier call. The index drawn next refers to this shortened list.
        std::erase_if(candidates, isChosen);
        const int index = candidates.empty() ? -1 : draw(candidates);
        if (index < 0) return;
        chosen.push_back(candidates[index]);
    }
}

int UpsellingManager::DrawByWeight(const UpsellRecords& candidates) {
    return UpsellDraw::ByWeight(RecordWeights(candidates));
}

int UpsellingManager::DrawAdaptively(const UpsellRecords& candidates) {
    std::vector<int> counts;
    // Built in the order of the candidates, so that counts and weights line up by index.
    for (const Ref<UpsellRecord>& record : candidates)
        counts.push_back(DisplayCounterOf(*record));
    int index = -1;
    RandomHelper::RandomAdaptiveWeighted(*random_, RecordWeights(candidates), counts, index,
                                         UpsellingDataConfig_->SkewnessCoefficient);
    // Stays -1 if the draw picked nothing, and then no counter moves.
    if (index >= 0) ++DisplayCounterOf(*candidates[index]);
    return index;
}

// Takes only records whose definition is among the cool-down offers; for another, at() throws.
// Returns a reference so that the caller can raise the counter in place.
int& UpsellingManager::DisplayCounterOf(const UpsellRecord& record) {
    const UpsellRecords& records = UpsellingDataConfig_->CooldownOffers;
    return displayedOffersIndexes_.at(FindRecord(records, record) - records.begin());
}

void UpsellingManager::NoteChoice(const UpsellRecords& chosen) {
    timers_->CreateTimer(UPSELL_DISPLAY_TIMER, UpsellingDataConfig_->GlobalCooldown.Value());

    const int now = static_cast<int>(Time::Now());
    // A time of 0 means that nothing was chosen yet, which gives 0. Choices at 100 and 280 seconds
    // give 180. The old time must be read before the next line replaces it.
    intervalSinceLastDisplayedOffer_ = lastDisplayedOfferTime_ == 0 ? 0 : now - lastDisplayedOfferTime_;
    lastDisplayedOfferTime_ = now;

    const Ref<UpsellOfferDisplayData> displays = UpsellOfferDisplayVariable_->GetValue();
    const int played = CurrentCampaign().GamesPlayedCount();
    // All offers of one choice get the same battle count, whether or not their windows have opened
    // yet.
    for (const Ref<UpsellRecord>& record : chosen)
        displays->SetLastMatchDisplayForUpsellOffer(record->Definition()->UniqueID(), played);
}

// Called by the pop-up task for each window in turn. Until then, a chosen record is held back only
// by its battle interval and the global cool-down.
void UpsellingManager::RecordDisplayedOffer(const UpsellRecord& record) {
    timers_->CreateTimer(record.Definition()->UniqueID(), record.RecordCooldown());
}

} // namespace Entities
