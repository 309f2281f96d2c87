#pragma once
// The adapter of the second network. It starts the network, and when that is ready, the formats beside it.

#include "framework/ads/adapters/ANetworkAdverts.h"

namespace Qorv {

class GoogleMobileAdverts : public ANetworkAdverts {
public:
    static void Describe(TypeBuilder<GoogleMobileAdverts>& type);

    void Initialize();

    // The key under which a request carries the user's ID.
    const std::string& UserIdExtraKeyName() const { return UserIdExtraKeyName_; }

    void ShowAdInspector();

protected:
    void OnStart() override;

private:
    void InitializeFormats();

    bool InitializeOnStart_ = false;
    std::string UserIdExtraKeyName_ = "UserID";
};

} // namespace Qorv
