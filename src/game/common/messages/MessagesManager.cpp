/*
 * Shows hint messages, small ones over a given object and big ones in the middle. Both kinds go
 * through SpawnMessage, which finds the position, takes a message from the pool, listens for its
 * despawn request and starts its animation; the caller fills in the texts afterwards. When the
 * animation ends, the request arrives in DespawnHintMessage, which hands the message back to the
 * pool. LoadRoutine has to run first, since positions come from the window manager it fetches.
 */
#include "game/common/messages/MessagesManager.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/TopUIHelpers.h"
#include "framework/view/windows/WindowManager.h"

namespace Entities {

REGISTER_TYPE(MessagesManager);

void MessagesManager::Describe(TypeBuilder<MessagesManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("TopUIRootParent", &MessagesManager::TopUIRootParent_);
    type.Field("MessageTembrel", &MessagesManager::MessageTembrel_);
    type.Field("MessageWithDescriptionTembrel", &MessagesManager::MessageWithDescriptionTembrel_);
    type.Field("HintMessagesPool", &MessagesManager::HintMessagesPool_).Required();
    type.Field("ColorNegative", &MessagesManager::ColorNegative_);
    type.Field("WarningIcon", &MessagesManager::WarningIcon_);
    type.Field("CheckmarkIcon", &MessagesManager::CheckmarkIcon_);
}

void MessagesManager::PopulateDependencies(TypeSet& dependencies) const {
    // LoadRoutine looks this service up and uses it at once, so it has to be there by then.
    dependencies.Add<WindowManager>();
}

Task<> MessagesManager::LoadRoutine(Action<float>) {
    windowManager_ = AGame::Service<WindowManager>();
    TopUIHelpers::HandOverViews(TopUIRootParent_, *windowManager_);
    return {};
}

void MessagesManager::SpawnHintPopupMessage(const std::string& text, Color color,
                                            const Ref<Transform>& positionTransform, const Ref<Sprite>& icon,
                                            float delay, float sizeMultiplier) {
    const Ref<MessageController> message = SpawnMessage(MessageTembrel_, positionTransform, delay, sizeMultiplier);
    // There was no position to show it at, and SpawnMessage has already logged the error.
    if (!message) return;
    message->SetTitle(text);
    message->SetColor(color);
    message->SetIcon(icon);
}

void MessagesManager::SpawnHintMessageBig(const std::string& title, const std::string& description, Color color,
                                          const Ref<Sprite>& icon, float delay, float sizeMultiplier) {
    // With a null target PositionOver takes the position of the top UI, so the branch of
    // SpawnMessage that returns null isn't reached from here.
    const auto message =
        SpawnMessage(MessageWithDescriptionTembrel_, nullptr, delay, sizeMultiplier).As<MessageControllerWithImage>();
    message->SetTitle(title);
    message->SetDescription(description);
    message->SetColor(color);
    message->SetIcon(icon);
}

Ref<MessageController> MessagesManager::SpawnMessage(const Ref<MessageController>& tembrel,
                                                     const Ref<Transform>& target, float delay, float sizeMultiplier) {
    const std::optional<Vector3> position = PositionOver(target);
    if (!position) {
        Debug::LogError(TopUIHelpers::UntranslatablePositionError);
        return nullptr;
    }
    const Ref<MessageController> message = HintMessagesPool_->Spawn(tembrel, *position);
    // The scale is set at every spawn, also for a factor of 1, so that a reused message doesn't
    // depend on the factor of its last use.
    message->GetTransform().LocalScale(Vector3::One() * sizeMultiplier);
    message->GetTransform().SetAsLastSibling();
    // Added at every spawn and removed in DespawnHintMessage, so that listeners don't pile up on a
    // reused message. It is in place before Animate, whose sequence raises the signal.
    message->RequestDespawnSignal().AddListener(Bind<&MessagesManager::DespawnHintMessage>(this));
    message->Animate(delay);
    return message;
}

std::optional<Vector3> MessagesManager::PositionOver(const Ref<Transform>& target) const {
    if (!target) return windowManager_->TopUI()->Position();
    // A world position can only be carried over into window space through the camera that draws
    // the target. Without one the result is empty, and SpawnMessage gives up.
    const Ref<Camera> camera = TopUIHelpers::ScreenSpaceCameraOf(*target);
    if (!camera) return std::nullopt;
    return windowManager_->TransformWorldPositionToWindowSpace(target->Position(), *camera);
}

void MessagesManager::DespawnHintMessage(const Ref<MessageController>& message) {
    // The listener goes first, so the message enters the pool without it.
    message->RequestDespawnSignal().RemoveListener(Bind<&MessagesManager::DespawnHintMessage>(this));
    HintMessagesPool_->Despawn(message);
}

} // namespace Entities
