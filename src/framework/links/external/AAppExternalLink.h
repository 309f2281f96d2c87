#pragma once
// A link that tries another app first, and the browser if that didn't open. The app's scheme has to be allowed with
// Device::AllowLinkScheme, which is only for addresses that remote data can't change.

#include "framework/links/external/AExternalLink.h"

namespace Qorv {

// No platform says whether an app took the address. The sign is that the game stood still for over a second.
bool TryOpenInApp(const std::string& appLink);

class AAppExternalLink : public AExternalLink {
public:
    void Open() override;

    virtual std::string AppLink() const = 0;
    virtual std::string WebAddress() const = 0;
};

} // namespace Qorv
