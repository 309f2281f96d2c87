#pragma once
// The source of app links: addresses that the platform hands to the game.

#include "framework/links/deep/ADeepLinkAdapter.h"

namespace Qorv {

class IAppLinkReceiver;

class UniversalDeepLinkAdapter : public ADeepLinkAdapter {
public:
    static void Describe(TypeBuilder<UniversalDeepLinkAdapter>& type);

    void Initialize() override;
    void Terminate() override;
    std::string GetDisplayName() const override { return "Universal Deep Link"; }

private:
    // None where this adapter is to stay silent.
    Ref<IAppLinkReceiver> Receiver() const;
    void OnLinkActivated(const DeepLinkData& parameters) { DeepLinkReceived().Dispatch(parameters); }

    bool EditorOnly_ = false;
};

} // namespace Qorv
