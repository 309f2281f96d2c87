#pragma once
// One section of the shop's panel, to which an open context can scroll.

#include "framework/viewtree/ParentViewBehaviour.h"
#include "game/shop/screen/ShopOpenContext.h"

namespace Engine {
class RectTransform;
}

namespace Entities {

class ShopSectionController : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<ShopSectionController>& type);

    ShopSection Section() const { return Section_; }
    ShopRewardTypeFlag RewardTypes() const { return RewardTypes_; }
    // Gives the section's own rectangle unless another is authored.
    Ref<RectTransform> ScrollTarget() const;
    void SetEnabled(bool isEnabled) { GetObject().SetActive(isEnabled); }

private:
    ShopSection Section_ = ShopSection::Unknown;
    ShopRewardTypeFlag RewardTypes_;
    Ref<RectTransform> ScrollTarget_;
};

} // namespace Entities
