#pragma once
// The service that chooses which offers pop up by themselves, and keeps the cool-downs between them. The
// UpsellWindowPopupTask asks it, and opens the windows.

#include "engine/base/FunctionRef.h"
#include "framework/core/services/AService.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/utils/random/RandomSources.h"
#include "game/shop/upsell/UpsellRecord.h"

namespace Qorv {
class ITimerManager;
class WindowDefinition;
} // namespace Qorv

namespace Entities {

class UpsellingDataConfig;

class UpsellingManager : public ALoadableServiceManager<UpsellingManager> {
public:
    static void Describe(TypeBuilder<UpsellingManager>& type);

    // The timer of the global cool-down.
    static constexpr const char* UPSELL_DISPLAY_TIMER = "UpsellDisplayTimer";

    const Ref<WindowDefinition>& PopupWindowDefinition() const { return PopupWindowDefinition_; }
    // The age in which an age's pack last popped up.
    const Ref<PersistentIntVariable>& LastUpsellingChapterPackVariable() const {
        return LastUpsellingChapterPackVariable_;
    }
    // The seconds of game time between the last two choices of this session.
    int IntervalSinceLastDisplayedOffer() const { return intervalSinceLastDisplayedOffer_; }

    // A choice counts as a showing: it starts the global cool-down, and the wait for further battles.
    bool TryGetOffersToDisplay(UpsellRecords& upsellOffers);
    // Starts the record's own cool-down.
    void RecordDisplayedOffer(const UpsellRecord& record);

protected:
    Task<> LoadRoutine(Action<float> progress) override;

private:
    // Gives an index of the candidates, or -1 for none.
    using Draw = FunctionRef<int(const UpsellRecords& candidates)>;

    void KeepTimers(Ref<ITimerManager> timers) { timers_ = std::move(timers); }
    UpsellRecords AvailableRecords(const UpsellRecords& records, UpsellPlacementType placement) const;
    bool IsAvailable(const UpsellRecord& record, UpsellPlacementType placement) const;
    static void DrawUpTo(int cap, UpsellRecords candidates, Draw draw, UpsellRecords& chosen);
    static int DrawByWeight(const UpsellRecords& candidates);
    int DrawAdaptively(const UpsellRecords& candidates);
    int& DisplayCounterOf(const UpsellRecord& record);
    void NoteChoice(const UpsellRecords& chosen);

    Ref<WindowDefinition> PopupWindowDefinition_;
    Ref<UpsellingDataConfig> UpsellingDataConfig_;
    Ref<UpsellOfferDisplayVariable> UpsellOfferDisplayVariable_;
    Ref<PersistentIntVariable> LastUpsellingChapterPackVariable_;

    Ref<ITimerManager> timers_;
    Ref<StandaloneOrmunRandom> random_ = New<StandaloneOrmunRandom>();
    // How often the adaptive draw has chosen each of the cool-down records, in their order.
    std::vector<int> displayedOffersIndexes_;
    bool isFirstDisplayedOffer_ = true;
    int lastDisplayedOfferTime_ = 0;
    int intervalSinceLastDisplayedOffer_ = 0;
};

} // namespace Entities
