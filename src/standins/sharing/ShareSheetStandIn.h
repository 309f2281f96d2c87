#pragma once
// Plays the platform's share sheet: the text goes to the clipboard, and a toast says so.

#include "framework/core/platform/NativeShare.h"
#include "framework/core/services/AService.h"
#include "standins/StandIns.h"

namespace StandIns {

class ShareSheetStandIn : public AService<IShareSheet>, public virtual IShareSheet {
public:
    static void Describe(TypeBuilder<ShareSheetStandIn>& type);

    void Share(const std::string& text, const std::string& subject, const std::string& mediaType) override;
};

} // namespace StandIns
