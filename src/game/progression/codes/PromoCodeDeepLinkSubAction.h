#pragma once
// The step of a link that hands its value "code" to the redeem window. The back-end judges the code, so the link itself
// grants nothing.

#include "framework/links/deep/WindowDeepLinkSubAction.h"

namespace Entities {

class PromoCodeDeepLinkSubAction : public WindowDeepLinkSubAction {
protected:
    Any ResolveWindowContext(const DeepLinkData& data) const override;
};

} // namespace Entities
