#pragma once
// The part of the prerender managers that doesn't depend on what they draw: which pictures there are, and when they are
// taken and let go. Derive from A2DPrerenderManager or A3DPrerenderManager.

#include "engine/rendering/Camera.h"
#include "framework/core/services/AService.h"
#include "framework/render/prerender/PrerenderData.h"

#include <deque>

namespace Qorv {

class ABasePrerenderManager : public ABaseServiceManager {
public:
    static void Describe(TypeBuilder<ABasePrerenderManager>& type);

    // Forgets all pictures. Those that have been handed out stay for as long as somebody refers to them.
    void ClearAll();

    // The box of the root's BoundsProvider, or else that around the meshes and sprites on and below it. False if there
    // is neither.
    static bool TryGetBounds(const Component& root, Bounds& bounds);

protected:
    void OnCreate() override;

    // None if there is no such picture, nor one on its way.
    Ref<Texture2DToken> RequestKnownTexture(const std::string& id, const Ref<Component>& requester);
    void AddData(const std::string& id, const Ref<BasePrerenderData>& data) { currentTextureData_[id] = data; }
    bool IsCurrent(const std::string& id, const Ref<BasePrerenderData>& data) const { return Find(id) == data; }
    // The object has been fitted into the camera's view.
    void OnInstantiated(const std::string& id, BasePrerenderData& data);
    void OnInstantiationFailed(const std::string& id, const Ref<BasePrerenderData>& data);
    void ReleaseTexture(const std::string& id, const Ref<Component>& requester);

    virtual void DespawnInstance(const Ref<Component>& instance) = 0;

    Ref<Camera> RenderingCamera_;
    Ref<Transform> TargetRoot_;   // Where an object stands while its picture is taken.
    Ref<Transform> disabledRoot_; // Under which it waits until then.

private:
    Ref<BasePrerenderData> Find(const std::string& id) const;
    void Revive(const std::string& id, BasePrerenderData& data);
    void QueueRendering(const std::string& id, BasePrerenderData& data);

    Routine ProceedInRenderQueue();
    bool TryRenderNext();
    void Render(BasePrerenderData& data);
    void TakePicture();
    Routine DespawnLater(Ref<Component> instance);
    void ProcessReleaseQueue();

    Ref<RenderTexture> RenderTexture_;
    int ReleaseQueueSize_ = 10;
    float FrameRenderBudget_ = 10; // In milliseconds.

    std::map<std::string, Ref<BasePrerenderData>> currentTextureData_;
    std::deque<std::string> renderQueue_;
    std::deque<std::string> releaseQueue_;
    RoutineHandle queueRenderingRoutine_;
    bool isStartingRoutine_ = false;
};

} // namespace Qorv
