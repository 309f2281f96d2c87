/*
 * Leads the player to support through a conversation service or, failing that, an external link.
 * LoadRoutine looks the service up and keeps it in conversation_, and ShowConversation later
 * chooses by whether that reference is set. A service registered after loading is therefore not
 * noticed.
 */
#include "game/shell/support/HelpshiftManager.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/links/external/AExternalLink.h"
#include "framework/utils/logging/Debug.h"

namespace Entities {

REGISTER_TYPE(HelpshiftManager);

void HelpshiftManager::Describe(TypeBuilder<HelpshiftManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("AppId", &HelpshiftManager::AppId_);
    type.Field("AppIdIos", &HelpshiftManager::AppIdIos_);
    type.Field("DomainName", &HelpshiftManager::DomainName_);
    type.Field("ExternalLinkDefinition", &HelpshiftManager::ExternalLinkDefinition_).Required();
}

Task<> HelpshiftManager::LoadRoutine(Action<float>) {
    if (AGame::TryGetService(conversation_)) Install();
    co_return;
}

// A support service that fails must not keep anybody from playing.
void HelpshiftManager::Install() {
    // An exception ends here as a logged error, so loading completes. conversation_ stays set, and
    // later requests still go to the service, not to the link.
    try {
        conversation_->Install(AppId_, DomainName_, configuration_);
        Debug::LogWarning("Helpshift installed! appId:" + AppId_);
    } catch (const std::exception& error) {
        Debug::LogError(std::string("Error initializing HelpshiftSdk: ") + error.what());
    }
}

void HelpshiftManager::ShowConversation() {
    if (conversation_)
        conversation_->ShowConversation(configuration_);
    else
        ExternalLinkDefinition_->Open();
}

} // namespace Entities
