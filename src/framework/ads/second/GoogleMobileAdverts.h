#pragma once
// The adapter of the second network. It starts the network, and when that is ready, the formats beside it.

#include "framework/ads/adapters/AAdverts.h"
#include "framework/data/variables/AVariable.h"

namespace Qorv {

class GoogleMobileAdverts : public AAdverts {
public:
    static void Describe(TypeBuilder<GoogleMobileAdverts>& type);

    void Initialize();
    bool IsInitialized() const { return isInitialized_; }
    Event<>& OnInitialized() { return onInitialized_; }

    std::optional<std::string> CustomUserID() const;
    // The key under which a request carries the user's ID.
    const std::string& UserIdExtraKeyName() const { return UserIdExtraKeyName_; }

    void ShowAdInspector();

protected:
    void OnStart() override;

private:
    void InitializeFormats();

    bool InitializeOnStart_ = false;
    Ref<AVariable<std::string>> CustomUserID_;
    std::string UserIdExtraKeyName_ = "UserID";

    bool isInitialized_ = false;
    Event<> onInitialized_;
};

} // namespace Qorv
