/*
 * Ties a click on the button to the consent form. The listener is added on enabling and removed on
 * disabling, so repeated enabling doesn't stack it up.
 */
#include "framework/ads/mediation/ApplovinShowCMPButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ads/IAds.h"
#include "framework/ads/mediation/ApplovinMaxAdverts.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(ApplovinShowCMPButton);

void ApplovinShowCMPButton::Describe(TypeBuilder<ApplovinShowCMPButton>& type) {
    type.Base<Component>();
    type.Requires<Button>();
}

void ApplovinShowCMPButton::OnEnable() {
    GetComponent<Button>()->OnClick().Add(Bind<&ApplovinShowCMPButton::OnClick>(this));
}

void ApplovinShowCMPButton::OnDisable() {
    // The button may be gone already when this component is disabled.
    if (const auto button = GetComponent<Button>())
        button->OnClick().Remove(Bind<&ApplovinShowCMPButton::OnClick>(this));
}

void ApplovinShowCMPButton::OnClick() {
    // Looked up at each click, so the button can be enabled before the ads service exists.
    const auto ads = AGame::Service<IAds>();
    if (const auto adverts = ads ? ads->GetFirstAdvert<ApplovinMaxAdverts>() : nullptr) adverts->ShowCmpFlow();
}

} // namespace Qorv
