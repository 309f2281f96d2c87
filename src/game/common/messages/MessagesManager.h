#pragma once
// The service for short messages that pop up over everything and go by themselves. Several may be up at once.
//
//     messages->SpawnHintPopupMessage(Copied_, Color::White(), &GetTransform(), messages->CheckmarkIcon());

#include "framework/core/services/AService.h"
#include "game/common/messages/MessageController.h"

namespace Qorv {
class WindowManager;
}

namespace Entities {

class MessagesManager : public ALoadableServiceManager<MessagesManager> {
public:
    static void Describe(TypeBuilder<MessagesManager>& type);

    Color ColorNegative() const { return ColorNegative_; }
    const Ref<Sprite>& WarningIcon() const { return WarningIcon_; }
    const Ref<Sprite>& CheckmarkIcon() const { return CheckmarkIcon_; }

    // Over an object on a canvas that a camera draws; without one, in the middle of the screen.
    void SpawnHintPopupMessage(const std::string& text, Color color, const Ref<Transform>& positionTransform,
                               const Ref<Sprite>& icon = nullptr, float delay = 0, float sizeMultiplier = 1);
    // In the middle of the screen.
    void SpawnHintMessageBig(const std::string& title, const std::string& description, Color color,
                             const Ref<Sprite>& icon = nullptr, float delay = 0, float sizeMultiplier = 1);
    void DespawnHintMessage(const Ref<MessageController>& message);

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;

private:
    // None if the target's place is unknown.
    Ref<MessageController> SpawnMessage(const Ref<MessageController>& tembrel, const Ref<Transform>& target,
                                        float delay, float sizeMultiplier);
    std::optional<Vector3> PositionOver(const Ref<Transform>& target) const;

    Ref<Transform> TopUIRootParent_; // Its children move into the top layer.
    Ref<MessageController> MessageTembrel_;
    Ref<MessageControllerWithImage> MessageWithDescriptionTembrel_;
    Ref<SpawnPool> HintMessagesPool_;
    Color ColorNegative_;
    Ref<Sprite> WarningIcon_;
    Ref<Sprite> CheckmarkIcon_;

    Ref<WindowManager> windowManager_;
};

} // namespace Entities
