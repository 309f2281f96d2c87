#pragma once
// The shop's section of packs: it lists the available ones with the newest in the middle, or says that there are none.
// All its parts are optional.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class ScrollView;
class Text;
} // namespace Engine

namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

class OfferScrollerController;

class ChapterPackTabViewController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ChapterPackTabViewController>& type);

    void UpdateOffers();

protected:
    void OnShow() override;
    void OnHide() override;

private:
    Ref<ScrollView> ScrollRect_;
    Ref<Text> NoOffersText_;
    Ref<OfferScrollerController> ScrollerController_;
    // Despite its name, it is on while there are packs.
    Ref<AToggleableBehaviour> NoOfferAvailableToggle_;
};

} // namespace Entities
