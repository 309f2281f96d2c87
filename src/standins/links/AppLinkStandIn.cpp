/*
 * Collects the links given by the debug command and passes them on, decoded and in order, in the
 * first frame in which somebody listens.
 */
#include "standins/links/AppLinkStandIn.h"

#include "engine/app/DebugCommands.h"
#include "engine/reflection/Describe.h"

namespace StandIns {
namespace {

std::vector<std::string> waitingLinks;
CLEAR_WITH_MODES(waitingLinks);

DEBUG_COMMAND("link:QUERY", "open an app link, such as act=shop",
              [](const std::string& link) { waitingLinks.push_back(link); });

} // namespace

REGISTER_TYPE(AppLinkStandIn);

void AppLinkStandIn::Describe(TypeBuilder<AppLinkStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<IAppLinkReceiver>();
}

void AppLinkStandIn::OnFrame() {
    if (!linkActivated_) return;
    // The list is emptied before the calls, so a link added by a listener waits for the next
    // frame.
    for (const std::string& link : std::exchange(waitingLinks, {}))
        linkActivated_.Invoke(UriUtils::DecodeAndUnescape(link));
}

} // namespace StandIns
