#pragma once
// Plays the platform's share sheet: the text goes to the clipboard, and a toast says so. Nobody can tell whether the
// player then passes it on.

#include "framework/core/platform/NativeShare.h"
#include "framework/core/services/AService.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "standins/StandIns.h"

namespace StandIns {

class ShareSheetStandIn : public AService<IShareSheet>, public virtual IShareSheet {
public:
    static void Describe(TypeBuilder<ShareSheetStandIn>& type);

    Task<ShareOutcome> Share(std::string text, std::string subject, std::string mediaType) override;

private:
    OrmunLocalizedString CopiedTerm_;
};

} // namespace StandIns
