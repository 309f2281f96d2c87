#pragma once
// The platform's part in app links: it reports each address that has started the game or was opened while it ran.

#include "framework/links/deep/IDeepLinkAction.h"

namespace Qorv {

class IAppLinkReceiver {
public:
    virtual ~IAppLinkReceiver() = default;

    // On the main thread, with the values of the address's query. A link waits until somebody listens.
    virtual Event<const DeepLinkData&>& LinkActivated() = 0;
};

} // namespace Qorv
