#pragma once
// Offers a text to the player's other apps, through the platform's share sheet.

#include "engine/Engine.h"
#include "framework/core/services/IService.h"

namespace Qorv {

// Unknown if the platform can't tell.
enum class ShareOutcome { Unknown, Shared, NotShared };

class IShareSheet : public virtual IService {
public:
    // Opens the sheet, and ends when the player has left it.
    virtual Task<ShareOutcome> Share(std::string text, std::string subject, std::string mediaType) = 0;
};

namespace NativeShare {

inline constexpr const char* PlainText = "text/plain";

// Does nothing on a platform without a share sheet.
void ShareText(const std::string& text, const std::string& subject, bool asJson);

} // namespace NativeShare

} // namespace Qorv
