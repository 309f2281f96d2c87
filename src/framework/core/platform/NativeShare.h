#pragma once
// Offers a text to the player's other apps, through the platform's share sheet.

#include "engine/Engine.h"
#include "framework/core/services/IService.h"

namespace Qorv {

class IShareSheet : public virtual IService {
public:
    virtual void Share(const std::string& text, const std::string& subject, const std::string& mediaType) = 0;
};

namespace NativeShare {

// Does nothing on a platform without a share sheet.
void ShareText(const std::string& text, const std::string& subject, bool asJson);

} // namespace NativeShare

} // namespace Qorv
