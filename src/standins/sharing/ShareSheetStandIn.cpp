#include "standins/sharing/ShareSheetStandIn.h"

#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"

namespace StandIns {

REGISTER_TYPE(ShareSheetStandIn);

void ShareSheetStandIn::Describe(TypeBuilder<ShareSheetStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<IShareSheet>();
}

void ShareSheetStandIn::Share(const std::string& text, const std::string& subject, const std::string&) {
    Device::Clipboard(text);
    Device::ShowToast("Copied to the clipboard: " + subject);
}

} // namespace StandIns
