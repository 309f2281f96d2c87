/*
 * Connects the attribution service's campaign links to the game's deep link signal. Initialize
 * takes the service's only handler slot, so a handler set later would take over the links.
 * Listeners get just the parameters; the link itself, its passthrough and the deferred flag go no
 * further than the log.
 */
#include "framework/tracking/attribution/SingularDeepLinkAdapter.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/StringExtensions.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// Text from a link is stripped of control characters, so that a line break inside it can't split
// the log entry.
std::string DebugText(const IAttributionService::ResolvedLink& link) {
    using StringExtensions::WithoutControlCharacters;
    std::string text =
        Format("[SingularDeepLinkAdapter] Deeplink resolved (deferred:{0}): {1}\nPassthrough:{2}", link.isDeferred,
               WithoutControlCharacters(link.link), WithoutControlCharacters(link.passthrough));
    if (link.parameters.empty()) return text;
    std::vector<std::string> parameters;
    for (const auto& [name, value] : link.parameters)
        parameters.push_back(WithoutControlCharacters(Format("[{0}, {1}]", name, value)));
    return text + "\nParameters:" + Strings::Join(";", parameters);
}

} // namespace

REGISTER_SUBTYPE(SingularDeepLinkAdapter, ADeepLinkAdapter);

void SingularDeepLinkAdapter::Initialize(IAttributionService& service) {
    service.SetLinkHandler(Bind<&SingularDeepLinkAdapter::OnLinkResolved>(this));
}

void SingularDeepLinkAdapter::OnLinkResolved(const IAttributionService::ResolvedLink& link) {
    Debug::Log([&] { return DebugText(link); });
    DeepLinkReceived().Dispatch(link.parameters);
}

} // namespace Qorv
