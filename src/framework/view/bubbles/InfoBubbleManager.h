#pragma once
// The service that shows one info bubble at a time, in the top layer, and keeps them all for reuse.
//
//     AGame::Service<InfoBubbleManager>()->ShowBubble(Hint_, &GetTransform(), InfoBubblePlacement::TopMiddle);

#include "framework/core/services/AService.h"
#include "framework/view/bubbles/AInfoBubbleController.h"

namespace Qorv {

class WindowManager;

class InfoBubbleManager : public ALoadableServiceManager<InfoBubbleManager> {
public:
    static constexpr int PRELOAD_COUNT = 2;

    static void Describe(TypeBuilder<InfoBubbleManager>& type);

    // The bubble follows the target, which lies in the world or on a canvas that a camera draws. None for any other.
    Ref<ABaseInfoBubbleController> ShowBubble(const Ref<IInfoBubbleDefinition>& definition,
                                              const Ref<Transform>& target, InfoBubblePlacement preferredPlacement);
    Ref<ABaseInfoBubbleController> ShowBubble(const Ref<IInfoBubbleDefinition>& definition, Vector2 screenPosition,
                                              InfoBubblePlacement preferredPlacement);
    void HideAllBubbles();

    // The first idle one that was made from the definition's template and can show it, or else a new one.
    Ref<ABaseInfoBubbleController> GetInfoBubble(const Ref<IInfoBubbleDefinition>& definition);

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    // The camera that sees targets in the world.
    virtual Ref<Camera> GetMainCamera() const;

private:
    struct PooledBubble {
        Ref<ABaseInfoBubbleController> tembrel, bubble;
    };

    Ref<Camera> CameraThatSees(const Ref<Transform>& target) const;
    Ref<ABaseInfoBubbleController> CreateBubble(const IInfoBubbleDefinition& definition);

    std::vector<Ref<InfoBubbleDefinition>> PreloadDefinitions_;
    Ref<Transform> TopUIRoot_; // Its children move into the top layer.
    Ref<Transform> BubblesRoot_;

    Ref<WindowManager> windowManager_;
    Ref<Camera> mainCamera_;
    std::vector<PooledBubble> bubblePool_;
};

} // namespace Qorv
