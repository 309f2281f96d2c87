/*
 * Passes campaign links from a static slot to whoever listens. The slot and the event are shared
 * by the whole process and cleared on a reboot. LastDeepLink fills the slot, and either
 * DispatchLinkActivated or the next AddLinkActivated empties it, so a stored link is handed over
 * in one go and not again.
 */
#include "framework/tracking/attribution/AppsFlyerComponents.h"

#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

Event<const DeepLinkData&> linkActivatedInternal;
// Room for one link: a second one stored before the first is handed over replaces it.
std::optional<DeepLinkData> lastDeepLink;

} // namespace

REGISTER_TYPE(AAppsFlyerComponent);
REGISTER_TYPE(AppsFlyerManager);
REGISTER_TYPE(AppsFlyerDeepLinkingComponent);
REGISTER_TYPE(AppsFlyerDeepLinkAdapter);
REGISTER_TYPE(PublisherLoader);
CLEAR_ON_REBOOT(0, linkActivatedInternal);
CLEAR_ON_REBOOT(0, lastDeepLink);

void AppsFlyerManager::Describe(TypeBuilder<AppsFlyerManager>& type) {
    type.Base<Component>();
    type.Field("DevKey", &AppsFlyerManager::DevKey_);
    type.Field("AppID", &AppsFlyerManager::AppID_);
    type.Field("Components", &AppsFlyerManager::Components_);
}

void AppsFlyerDeepLinkingComponent::AddLinkActivated(const LinkHandler& handler) {
    linkActivatedInternal.Add(handler);
    // The slot is emptied before the handler runs, so a handler that adds another listener doesn't
    // pass the same link on twice.
    if (const auto link = std::exchange(lastDeepLink, std::nullopt)) handler(*link);
}

void AppsFlyerDeepLinkingComponent::RemoveLinkActivated(const LinkHandler& handler) {
    linkActivatedInternal.Remove(handler);
}

void AppsFlyerDeepLinkingComponent::LastDeepLink(DeepLinkData link) {
    lastDeepLink = std::move(link);
}

void AppsFlyerDeepLinkingComponent::DispatchLinkActivated() {
    if (!lastDeepLink || !linkActivatedInternal) return;
    // Taken out before the call, so that a link stored by a handler meanwhile isn't wiped.
    const auto link = std::exchange(lastDeepLink, std::nullopt);
    linkActivatedInternal.Invoke(*link);
}

void AppsFlyerDeepLinkAdapter::Initialize() {
    AppsFlyerDeepLinkingComponent::AddLinkActivated(Bind<&AppsFlyerDeepLinkAdapter::OnLinkActivated>(this));
}

void AppsFlyerDeepLinkAdapter::Terminate() {
    // A second Bind of the same object and method has to equal the one added in Initialize, or the
    // removal would find nothing.
    AppsFlyerDeepLinkingComponent::RemoveLinkActivated(Bind<&AppsFlyerDeepLinkAdapter::OnLinkActivated>(this));
}

void AppsFlyerDeepLinkAdapter::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<AppsFlyerManager, AppsFlyerDeepLinkingComponent>();
}

void PublisherLoader::Describe(TypeBuilder<PublisherLoader>& type) {
    type.Base<Component>();
    type.Field("PublisherTembrel", &PublisherLoader::PublisherTembrel_);
}

} // namespace Qorv
