#pragma once
// The shop's card that opens the offer wall. Its looks are the states Unavailable, Ready and Opened.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {
class AMultiStateBehaviour;
class IAds;
} // namespace Qorv

namespace Entities {

enum class OfferWallState { Unavailable, Ready, Opened };

class OfferWallDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<OfferWallDisplay>& type);

    void RefreshVisual();

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

private:
    OfferWallState State() const;
    void OnOfferWallChange(bool) { RefreshVisual(); }
    void OnClick();

    // Empty for the wall's own placement.
    std::string LocationID_;
    Ref<Button> Button_;
    Ref<AMultiStateBehaviour> MultiState_;

    Ref<IAds> adsManager_;
};

} // namespace Entities
