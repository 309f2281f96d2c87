/*
 * Tells components about the screen size on one of two paths: the service's signal, or a check of
 * their own in each update. Both end in OnResolutionChanged, which the widescreen base reduces to
 * a yes or no and passes on only when it differs from the last one.
 */
#include "framework/ui/responsive/AResponsiveBehaviour.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/responsive/ScreenResolutionManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AResponsiveBehaviour);
REGISTER_TYPE(AWidescreenResponsiveBehaviour);

void AResponsiveBehaviour::Describe(TypeBuilder<AResponsiveBehaviour>& type) {
    type.Base<Component>();
    type.Field("AlwaysRefresh", &AResponsiveBehaviour::AlwaysRefresh_);
}

void AResponsiveBehaviour::OnEnable() {
    if (!AlwaysRefresh_) {
        if (const auto manager = AGame::Service<ScreenResolutionManager>())
            return manager->OnResolutionChanged().AddListener(Bind<&AResponsiveBehaviour::OnResolutionChanged>(this));
        Debug::LogWarningFormat(
            this, "{0}- {1} not loaded. Falling back to manual resolution check, which is less efficient!",
            Log::I(this), "ScreenResolutionManager");
    }
    AGame::AddUpdateHandler(this);
}

void AResponsiveBehaviour::OnDisable() {
    // Which path OnEnable took isn't stored, and the service may have come or gone since, so both
    // are undone.
    AGame::RemoveUpdateHandler(this);
    if (const auto manager = AGame::Service<ScreenResolutionManager>())
        manager->OnResolutionChanged().RemoveListener(Bind<&AResponsiveBehaviour::OnResolutionChanged>(this));
}

void AResponsiveBehaviour::OnUpdate() {
    if (CheckResolution()) Refresh();
}

void AResponsiveBehaviour::Refresh() {
    currentScreen_ = ScreenShape::Now();
    OnResolutionChanged(currentScreen_.size);
}

void AWidescreenResponsiveBehaviour::Describe(TypeBuilder<AWidescreenResponsiveBehaviour>& type) {
    type.Base<AResponsiveBehaviour>();
    type.Field("ThresholdAspectRatio", &AWidescreenResponsiveBehaviour::ThresholdAspectRatio_);
}

void AWidescreenResponsiveBehaviour::OnResolutionChanged(Vector2Int currentScreenSize) {
    // The comparison is strict: with the default of 0.75, 1536 by 2048 isn't wide yet and 1537 by
    // 2048 is.
    UpdateState(float(currentScreenSize.x) / float(currentScreenSize.y) > ThresholdAspectRatio_);
}

void AWidescreenResponsiveBehaviour::UpdateState(bool state) {
    // An empty state_ equals neither true nor false, so the first answer gets through even when it
    // is false.
    if (state_ != state) SetState(state);
}

void AWidescreenResponsiveBehaviour::SetState(bool state) {
    state_ = state;
    OnWidescreenStateChange(state);
}

} // namespace Qorv
