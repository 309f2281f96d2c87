#pragma once
// Lists what merging all has made and refunded. The player has all of it already.

#include "framework/heroequip/merging/MergeAllContext.h"
#include "framework/view/windows/WindowController.h"

namespace Engine {
class ScrollView;
}

namespace Qorv {
class RewardInstanceDisplayController;
}

namespace Entities {

class RewardSummaryRevealController;

class MergeAllCompleteWindowController : public WindowController<MergeAllContext> {
public:
    static void Describe(TypeBuilder<MergeAllCompleteWindowController>& type);

protected:
    void PrepareToOpenWindow(const Ref<MergeAllContext>& context) override;
    void OnWindowOpened() override;
    void OnWindowClosing() override;

private:
    Ref<RewardInstanceDisplayController> SummaryDisplay_;
    Ref<RewardSummaryRevealController> RewardSummaryRevealController_; // Optional.
    Ref<ScrollView> Scroller_;
};

} // namespace Entities
