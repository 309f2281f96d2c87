#pragma once
// An authored action, which a link selects by its ID. It brings the game into the state that it needs, and then takes
// its steps one after another. A step that fails ends it.

#include "framework/data/definitions/ADefinitionsProvider.h"
#include "framework/links/deep/IDeepLinkAction.h"

namespace Qorv {

class AppStatePrepareSetup;

class ADeepLinkSubAction : public Object {
public:
    virtual Task<> Execute(DeepLinkData data) = 0;
};

class DeepLinkAction : public AUniqueDefinition, public virtual IDeepLinkAction {
public:
    static void Describe(TypeBuilder<DeepLinkAction>& type);

    Task<> Execute(DeepLinkData data) override;

private:
    Ref<AppStatePrepareSetup> PrepareSetup_; // May be none.
    std::vector<Ref<ADeepLinkSubAction>> Segments_;
};

class DeepLinkActionsProvider : public ADefinitionsProvider<DeepLinkAction, DeepLinkActionsProvider> {};

} // namespace Qorv
