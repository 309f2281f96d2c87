#pragma once
// The name under which others see the player. Start-up gives the fall-back name to whoever has none, so that no entry
// of a leaderboard is nameless.

#include "framework/core/services/AService.h"

namespace Qorv {
class AuthenticationManager;
}

namespace Entities {

class PublicProfileManager : public ALoadableServiceManager<PublicProfileManager> {
public:
    // Both are empty until the service has begun to load.
    std::string PlayerName() const;
    std::string FallBackUserName() const;
    // With the new full name.
    Signal<std::string>& NameChangedSignal();

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;

private:
    Ref<AuthenticationManager> authManager_;
};

} // namespace Entities
