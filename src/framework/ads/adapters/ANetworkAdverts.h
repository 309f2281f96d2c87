#pragma once
// The base of the adapters whose network has to be started, and may be told who the player is.

#include "framework/ads/adapters/AAdverts.h"
#include "framework/data/variables/AVariable.h"

namespace Qorv {

class ANetworkAdverts : public AAdverts {
public:
    static void Describe(TypeBuilder<ANetworkAdverts>& type);

    bool IsInitialized() const { return isInitialized_; }
    // Raised once the network is ready and its formats have been started.
    Event<>& OnInitialized() { return onInitialized_; }

    // None without a variable.
    std::optional<std::string> CustomUserID() const;

protected:
    void FinishInitializing();

private:
    Ref<AVariable<std::string>> CustomUserID_;

    bool isInitialized_ = false;
    Event<> onInitialized_;
};

} // namespace Qorv
