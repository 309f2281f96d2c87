/*
 * Gives the redeem window the link's "code" as its context, or an empty context if the link
 * carries none.
 */
#include "game/progression/codes/PromoCodeDeepLinkSubAction.h"

#include "engine/reflection/Describe.h"
#include "game/progression/codes/RedeemPromoCodeWindowController.h"

namespace Entities {

REGISTER_SUBTYPE(PromoCodeDeepLinkSubAction, WindowDeepLinkSubAction);

Any PromoCodeDeepLinkSubAction::ResolveWindowContext(const DeepLinkData& data) const {
    const auto code = data.find("code");
    return code == data.end() ? Any() : PromoCodeWindowContext{.PromoCode = code->second};
}

} // namespace Entities
