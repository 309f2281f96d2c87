/*
 * Plays the show between merging all and the list of results. Opening spreads the consumed items
 * over the displays, listens for the end of the animation and starts a tween that counts up the
 * results. The animation's signal, not the tween, moves things on: it opens the results window
 * with the same context, and this window closes once that one is open.
 */
#include "game/heroequip/merging/MergeAllWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/tween/Shortcuts.h"
#include "framework/core/game/AGame.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/inventory/displays/ItemDefinitionDisplays.h"
#include "framework/ui/atomic/PresetAtomicDisplays.h"
#include "framework/ui/visuals/VisualPresets.h"
#include "framework/view/windows/WindowManager.h"
#include "game/heroequip/merging/MergeAnimationEvents.h"

namespace Entities {

REGISTER_TYPE(MergeAllWindowController);

void MergeAllWindowController::Describe(TypeBuilder<MergeAllWindowController>& type) {
    using Self = MergeAllWindowController;
    type.Base<AWindowController>();
    type.Field("BestRarityDisplay", &Self::BestRarityDisplay_);
    type.Field("ConsumedItemDisplays", &Self::ConsumedItemDisplays_);
    type.Field("AnimSignals", &Self::AnimSignals_);
    type.Field("MergeAllCompletedWindowDefinition", &Self::MergeAllCompletedWindowDefinition_);
    type.Field("ResultingItemCountDisplay", &Self::ResultingItemCountDisplay_);
    type.Field("ItemCountTweenEase", &Self::ItemCountTweenEase_);
    type.Field("ItemCountTweenDuration", &Self::ItemCountTweenDuration_);
    type.Field("ItemCountRarityColorID", &Self::ItemCountRarityColorID_);
}

void MergeAllWindowController::PrepareToOpenWindow(const Ref<MergeAllContext>& context) {
    using Self = MergeAllWindowController;
    WindowController::PrepareToOpenWindow(context);
    const ItemList& consumed = context->ConsumedItems();
    // The index wraps round, so 3 items on 8 displays appear as 0, 1, 2, 0, 1, 2, 0, 1, while
    // items beyond the number of displays are not shown. The check for an empty list also keeps
    // the modulo from dividing by zero.
    for (std::size_t index = 0; index < ConsumedItemDisplays_.size(); ++index)
        ConsumedItemDisplays_[index]->DisplayItemInstance(consumed.empty() ? nullptr
                                                                           : consumed[index % consumed.size()]);
    BestRarityDisplay_->SetDefinition(context->BestRarity());
    // Must come before the early return below, or a window without a count would never reach the
    // results. OnWindowClosed removes the listener again.
    AnimSignals_->SignalAnimationCompleted().AddListener(Bind<&Self::OpenResults>(this));

    if (!ResultingItemCountDisplay_) return;
    // Sets the text at once, so that no old number shows before the first step of the tween.
    ShowCount(0);
    Tweens::Progress(this, ItemCountTweenDuration_, [this](float progress) { ShowCount(progress); })
        .Eased(ItemCountTweenEase_)
        .Unscaled()
        .OnComplete(Bind<&Self::PaintCount>(this));
}

void MergeAllWindowController::ShowCount(float progress) {
    // Progress is a share of the total: with 12 results, 0.3 gives 3.6 and shows 4.
    const int count = Numbers::RoundToInt(progress * static_cast<float>(Context()->ResultRewardsCount()));
    ResultingItemCountDisplay_->Content(ToText(count));
}

// Runs only when the tween completes, and that starts only if there is a count display, so the
// display needs no check here. Without a colour for the rarity the text keeps the one it has.
void MergeAllWindowController::PaintCount() {
    const auto colors = PresetOf<ColorVisualPreset>(Context()->BestRarity());
    if (Any color; ItemCountRarityColorID_ && colors && colors->TryGet(ItemCountRarityColorID_, color))
        ResultingItemCountDisplay_->SetColor(color.Get<Color>());
}

void MergeAllWindowController::OpenResults() {
    // This window stays until the callback reports the results as open, so nothing behind the two
    // shows through in between.
    AGame::Service<WindowManager>()->OpenWindowOnRoot(MergeAllCompletedWindowDefinition_, Context(), {},
                                                      Bind<&MergeAllWindowController::OnResultsOpened>(this));
}

void MergeAllWindowController::OnWindowClosed(bool onPreload) {
    // The binding has to name the same method and object as the one added in PrepareToOpenWindow,
    // or a later opening could leave two listeners and open the results twice.
    AnimSignals_->SignalAnimationCompleted().RemoveListener(Bind<&MergeAllWindowController::OpenResults>(this));
    WindowController::OnWindowClosed(onPreload);
}

} // namespace Entities
