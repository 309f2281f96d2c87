#pragma once
// The way to the game's support: a conversation where the platform has that service, and a web page elsewhere.

#include "framework/core/services/AService.h"
#include "game/shell/support/ISupportConversation.h"

namespace Qorv {
class AExternalLink;
}

namespace Entities {

class HelpshiftManager : public ALoadableServiceManager<HelpshiftManager> {
public:
    static void Describe(TypeBuilder<HelpshiftManager>& type);

    void ShowConversation();

protected:
    Task<> LoadRoutine(Action<float> progress) override;

private:
    void Install();

    std::string AppId_;
    std::string AppIdIos_;
    std::string DomainName_;
    Ref<AExternalLink> ExternalLinkDefinition_;

    Ref<ISupportConversation> conversation_;
    ISupportConversation::Configuration configuration_;
};

} // namespace Entities
