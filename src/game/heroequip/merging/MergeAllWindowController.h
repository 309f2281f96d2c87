#pragma once
// The show after merging all: the consumed pieces whirl together while the results are counted. When its animation
// ends, the list of the results takes its place.

#include "engine/tween/Tween.h"
#include "framework/heroequip/merging/MergeAllContext.h"
#include "framework/view/windows/WindowController.h"

namespace Engine {
class Text;
}

namespace Qorv {
class AItemMasterDisplay;
class ColorVisualID;
class ItemRarityDisplay;
class WindowDefinition;
} // namespace Qorv

namespace Entities {

class MergeAllAnimationSignals;

class MergeAllWindowController : public WindowController<MergeAllContext> {
public:
    static void Describe(TypeBuilder<MergeAllWindowController>& type);

    const Ref<MergeAllContext>& Context() const { return CurrentContext(); }

protected:
    void PrepareToOpenWindow(const Ref<MergeAllContext>& context) override;
    void OnWindowClosed(bool onPreload) override;

private:
    void ShowCount(float progress);
    void PaintCount();
    void OpenResults();
    void OnResultsOpened(const Ref<WindowDetail>&) { CloseWindowImmediately(); }

    Ref<ItemRarityDisplay> BestRarityDisplay_;
    std::vector<Ref<AItemMasterDisplay>> ConsumedItemDisplays_; // Items repeat if there are fewer.
    Ref<MergeAllAnimationSignals> AnimSignals_;
    Ref<WindowDefinition> MergeAllCompletedWindowDefinition_;
    Ref<Text> ResultingItemCountDisplay_; // Optional.
    Ease ItemCountTweenEase_ = Ease::OutCubic;
    float ItemCountTweenDuration_ = 0.5f;
    Ref<ColorVisualID> ItemCountRarityColorID_; // The finished count takes this colour of the best rarity.
};

} // namespace Entities
