/*
 * Binds a component to one season at a time and refreshes it on state changes.
 */
#include "framework/liveops/seasons/view/ASeasonComponent.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ASeasonComponent);

void ASeasonComponent::Describe(TypeBuilder<ASeasonComponent>& type) {}

void ASeasonComponent::Initialize(Ref<SeasonInstance> season) {
    // Without this the former season would go on refreshing the component.
    if (season_) Terminate();
    season_ = std::move(season);
    InitializeSeason();
    if (season_) season_->StateChanged().AddListener(Bind<&ASeasonComponent::OnSeasonStateChanged>(this).Weak());
    Refresh();
}

void ASeasonComponent::Terminate() {
    if (season_) season_->StateChanged().RemoveListener(Bind<&ASeasonComponent::OnSeasonStateChanged>(this).Weak());
    // The season is cleared only afterwards, so overrides can still reach it.
    TerminateSeason();
    season_ = nullptr;
}

} // namespace Qorv
