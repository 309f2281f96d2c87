/*
 * Answers a share request at once by copying the text to the clipboard and showing a toast; the
 * subject and media type go unused, and the outcome is Unknown.
 */
#include "standins/sharing/ShareSheetStandIn.h"

#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"

namespace StandIns {

REGISTER_TYPE(ShareSheetStandIn);

void ShareSheetStandIn::Describe(TypeBuilder<ShareSheetStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<IShareSheet>();
    type.Field("CopiedTerm", &ShareSheetStandIn::CopiedTerm_);
}

Task<ShareOutcome> ShareSheetStandIn::Share(std::string text, std::string, std::string) {
    Device::Clipboard(text);
    Device::ShowToast(CopiedTerm_);
    co_return ShareOutcome::Unknown;
}

} // namespace StandIns
