/*
 * Shows one bubble at a time from a pool that grows on demand. Each showing first hides whatever
 * is up, then takes an idle bubble made from the same template, or makes one, and places it in
 * window space. A bubble for a target also gets a function that turns world positions into window
 * space, so that it can follow; one for a screen position stays put. LoadRoutine must run before
 * either, since it fetches the window manager and camera that both dereference.
 */
#include "framework/view/bubbles/InfoBubbleManager.h"

#include "engine/assets/Instantiate.h"
#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/TopUIHelpers.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(InfoBubbleManager);

void InfoBubbleManager::Describe(TypeBuilder<InfoBubbleManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("PreloadDefinitions", &InfoBubbleManager::PreloadDefinitions_);
    type.Field("TopUIRoot", &InfoBubbleManager::TopUIRoot_);
    type.Field("BubblesRoot", &InfoBubbleManager::BubblesRoot_);
}

void InfoBubbleManager::PopulateDependencies(TypeSet& dependencies) const {
    // LoadRoutine takes the main camera from the window manager, so that service has to come
    // before this one.
    dependencies.Add<WindowManager>();
}

Task<> InfoBubbleManager::LoadRoutine(Action<float>) {
    windowManager_ = AGame::Service<WindowManager>();
    mainCamera_ = windowManager_->MainCamera();
    // With two of each, a showing can find an idle bubble while the previous one is still on its
    // way out.
    for (const Ref<InfoBubbleDefinition>& definition : PreloadDefinitions_)
        for (int made = 0; made < PRELOAD_COUNT; ++made)
            CreateBubble(*definition);
    TopUIHelpers::HandOverViews(TopUIRoot_, *windowManager_);
    return {};
}

Ref<ABaseInfoBubbleController> InfoBubbleManager::ShowBubble(const Ref<IInfoBubbleDefinition>& definition,
                                                             const Ref<Transform>& target,
                                                             InfoBubblePlacement preferredPlacement) {
    // Comes before the camera check, so a refused target still closes the bubble that was up.
    HideAllBubbles();
    const Ref<Camera> camera = CameraThatSees(target);
    if (!camera) {
        Debug::LogError(TopUIHelpers::UntranslatablePositionError);
        return nullptr;
    }

    const Ref<ABaseInfoBubbleController> bubble = GetInfoBubble(definition);
    const Vector3 start = windowManager_->TransformWorldPositionToWindowSpace(target->Position(), *camera);
    // A listener may have closed it already, and then its next showing must not follow this target.
    if (!bubble->ShowBubble(start, definition, *mainCamera_, preferredPlacement) || !bubble->IsVisible()) return bubble;

    // The function holds its own references, and falls back to the starting point when the window
    // manager or the camera is gone.
    bubble->FollowTransform(target, &camera->GetTransform(), [windows = windowManager_, camera, start](Vector3 at) {
        return windows && camera ? windows->TransformWorldPositionToWindowSpace(at, *camera) : start;
    });
    return bubble;
}

Ref<ABaseInfoBubbleController> InfoBubbleManager::ShowBubble(const Ref<IInfoBubbleDefinition>& definition,
                                                             Vector2 screenPosition,
                                                             InfoBubblePlacement preferredPlacement) {
    HideAllBubbles();
    const Ref<ABaseInfoBubbleController> bubble = GetInfoBubble(definition);
    const Vector3 position = windowManager_->TransformScreenPositionToWindowSpace({screenPosition, 0});
    bubble->ShowBubble(position, definition, *mainCamera_, preferredPlacement);
    return bubble;
}

// It walks a copy, because whoever hears of a hide may show a bubble and so grow the pool.
void InfoBubbleManager::HideAllBubbles() {
    for (const auto& [tembrel, bubble] : std::vector(bubblePool_))
        if (bubble && bubble->IsVisible()) bubble->HideBubble();
}

Ref<Camera> InfoBubbleManager::CameraThatSees(const Ref<Transform>& target) const {
    if (!target) return nullptr;
    // A RectTransform marks a target on a canvas, which may have no camera, as an overlay has
    // none. Any other target is taken to lie in the world.
    return RectTransform::Of(*target) ? TopUIHelpers::ScreenSpaceCameraOf(*target) : GetMainCamera();
}

Ref<Camera> InfoBubbleManager::GetMainCamera() const {
    return Camera::Main();
}

Ref<ABaseInfoBubbleController> InfoBubbleManager::GetInfoBubble(const Ref<IInfoBubbleDefinition>& definition) {
    for (const auto& [tembrel, bubble] : bubblePool_)
        if (bubble && tembrel == definition->Tembrel() && bubble->IsIdle() && bubble->CanShowDefinition(definition))
            return bubble;
    // A bubble that is hidden but not yet idle was passed over above, so the pool grows instead of
    // cutting it short.
    return CreateBubble(*definition);
}

Ref<ABaseInfoBubbleController> InfoBubbleManager::CreateBubble(const IInfoBubbleDefinition& definition) {
    const Ref<ABaseInfoBubbleController> bubble = Instantiate(definition.Tembrel(), BubblesRoot_);
    bubblePool_.push_back({definition.Tembrel(), bubble});
    bubble->SetDefaultState();
    return bubble;
}

} // namespace Qorv
