/*
 * Keeps one entry for each picture by its id and takes the pictures one after another with a
 * single camera and render texture. Once an object has been spawned and fitted under the inactive
 * root, its id joins the render queue, which a routine works through frame by frame. When the last
 * requester leaves, the id moves to the release queue, from which a new request can fetch it back.
 * The queues hold only ids, so each is looked up again when its turn comes.
 */
#include "framework/render/prerender/ABasePrerenderManager.h"

#include "engine/base/Clock.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/MeshRenderer.h"
#include "engine/rendering/SkinnedMeshRenderer.h"
#include "engine/rendering/SpriteRenderer.h"
#include "framework/render/prerender/BoundsProvider.h"
#include "framework/render/prerender/IPoolablePrerenderObject.h"
#include "framework/render/prerender/ObjectPrerenderDisabler.h"
#include "framework/utils/extensions/TransformExtensions.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/textures/TextureUtils.h"

namespace Qorv {
namespace {

// Particles, trails and lights reach beyond the object's shape.
bool HasSolidShape(const Ref<Renderer>& renderer) {
    return renderer.As<MeshRenderer>() || renderer.As<SkinnedMeshRenderer>() || renderer.As<SpriteRenderer>();
}

} // namespace

REGISTER_TYPE(ABasePrerenderManager);
void ABasePrerenderManager::Describe(TypeBuilder<ABasePrerenderManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("RenderingCamera", &ABasePrerenderManager::RenderingCamera_).Required();
    type.Field("TargetRoot", &ABasePrerenderManager::TargetRoot_).Required();
    type.Field("RenderTexture", &ABasePrerenderManager::RenderTexture_);
    type.Field("ReleaseQueueSize", &ABasePrerenderManager::ReleaseQueueSize_);
    type.Field("FrameRenderBudget", &ABasePrerenderManager::FrameRenderBudget_);
}

void ABasePrerenderManager::OnCreate() {
    ApplyDestroyProtectionType();
    // Objects are fitted into the camera's view, which has the shape of its target.
    RenderingCamera_->TargetTexture(RenderTexture_);
    // Spawned objects are fitted under this root before they move to the target root, so it stands
    // in the same place. Being inactive, it keeps them from showing meanwhile.
    const Ref<SceneObject> disabledRoot = SceneObject::Create("DisabledRoot");
    disabledRoot_ = &disabledRoot->GetTransform();
    disabledRoot_->Position(TargetRoot_->Position());
    disabledRoot_->SetParent(TargetRoot_->Parent());
    disabledRoot->SetActive(false);
    OnLoaded(); // Whoever waited for the service asks for pictures right here.
}

void ABasePrerenderManager::ClearAll() {
    renderQueue_.clear();
    releaseQueue_.clear();
    // The map is emptied before anything is despawned. An object still being spawned finds its
    // entry gone when it arrives and is despawned then.
    for (const auto& [id, data] : std::exchange(currentTextureData_, {}))
        if (data->GetInstance()) DespawnInstance(data->GetInstance());
}

bool ABasePrerenderManager::TryGetBounds(const Component& root, Bounds& bounds) {
    if (const Ref<BoundsProvider> provider = root.GetComponent<BoundsProvider>()) {
        bounds = provider->GetBounds();
        return true;
    }
    std::optional<Bounds> all;
    for (const Ref<Renderer>& renderer : root.GetComponentsInChildren<Renderer>()) {
        if (!HasSolidShape(renderer)) continue;
        // Starts from the first solid shape, so that no default box takes part: shapes from 4 to 5
        // and from 7 to 9 give 4 to 9.
        if (!all) all = renderer->WorldBounds();
        all->Encapsulate(renderer->WorldBounds());
    }
    bounds = all.value_or(Bounds());
    return all.has_value();
}

Ref<BasePrerenderData> ABasePrerenderManager::Find(const std::string& id) const {
    const auto found = currentTextureData_.find(id);
    return found == currentTextureData_.end() ? nullptr : found->second;
}

Ref<Texture2DToken> ABasePrerenderManager::RequestKnownTexture(const std::string& id, const Ref<Component>& requester) {
    // Taken out first, or the picture could be disposed of while the requester shows it.
    std::erase(releaseQueue_, id);
    const Ref<BasePrerenderData> data = Find(id);
    if (!data) return nullptr;
    data->AddRequest(requester);
    if (data->State == PrerenderState::Releasing) Revive(id, *data);
    return data->TextureToken();
}

// Releasing has overwritten the earlier state, so it is worked out from what the entry holds. An
// object not yet drawn was also taken off the render queue and has to join it again.
void ABasePrerenderManager::Revive(const std::string& id, BasePrerenderData& data) {
    if (data.GetTexture())
        data.State = PrerenderState::Ready;
    else if (data.GetInstance())
        QueueRendering(id, data);
    else
        data.State = PrerenderState::Instancing; // Its object is still on the way.
}

void ABasePrerenderManager::OnInstantiated(const std::string& id, BasePrerenderData& data) {
    // The camera is shared and may be moved for other objects before this one's turn.
    data.CameraPosition = RenderingCamera_->GetTransform().LocalPosition();
    // If all requesters have left meanwhile, the state is Releasing and nothing is drawn; Revive
    // queues the object should somebody ask again.
    if (data.State == PrerenderState::Instancing) QueueRendering(id, data);
}

// Call it from a catch block, as it reports the current exception. After ClearAll the id may
// belong to newer data, which stays.
void ABasePrerenderManager::OnInstantiationFailed(const std::string& id, const Ref<BasePrerenderData>& data) {
    if (data->GetInstance()) DespawnInstance(data->GetInstance());
    if (IsCurrent(id, data)) currentTextureData_.erase(id); // The next request tries again.
    data->TextureToken()->TexturePromise()->ReportFail(std::current_exception());
}

void ABasePrerenderManager::ReleaseTexture(const std::string& id, const Ref<Component>& requester) {
    const Ref<BasePrerenderData> data = Find(id);
    if (!data) return;
    data->RemoveItemRequest(requester);
    if (data->HasAnyRequests()) return;
    std::erase(renderQueue_, id);
    if (std::ranges::find(releaseQueue_, id) != releaseQueue_.end()) return;
    releaseQueue_.push_back(id);
    data->State = PrerenderState::Releasing;
}

void ABasePrerenderManager::QueueRendering(const std::string& id, BasePrerenderData& data) {
    data.State = PrerenderState::RenderQueued;
    renderQueue_.push_back(id);
    // The first pictures are taken inside the start, and whoever gets one may ask for more.
    if (isStartingRoutine_ || queueRenderingRoutine_.IsRunning()) return;
    // The handle is assigned only when StartRoutine returns, so without the flag a nested call
    // would start a second routine. The nested id is still drawn, as the loop checks the queue
    // again.
    isStartingRoutine_ = true;
    queueRenderingRoutine_ = StartRoutine(ProceedInRenderQueue());
    isStartingRoutine_ = false;
}

// Each frame takes one picture, and further ones for as long as the slowest so far would still fit the budget.
Routine ABasePrerenderManager::ProceedInRenderQueue() {
    std::optional<Stopwatch> sinceLastPicture;
    while (!renderQueue_.empty()) {
        // In the first frame, pictures of 4 ms and a budget of 10 give three: the first counts 0
        // for want of a stopwatch, after the second 4 + 4 fits, after the third 8 + 4 doesn't.
        std::int64_t spent = 0, longest = 0;
        while (!renderQueue_.empty() && spent + longest <= FrameRenderBudget_) {
            // The id has left the queue even on failure, so the loop comes to an end.
            if (!TryRenderNext()) continue;
            const std::int64_t elapsed = sinceLastPicture ? sinceLastPicture->ElapsedMilliseconds() : 0;
            sinceLastPicture.emplace();
            longest = std::max(longest, elapsed);
            spent += elapsed;
        }
        ProcessReleaseQueue();
        co_await Wait::NextFrame();
    }
}

bool ABasePrerenderManager::TryRenderNext() {
    const std::string id = renderQueue_.front();
    renderQueue_.pop_front();
    const Ref<BasePrerenderData> data = Find(id);
    if (data && data->GetInstance()) {
        Render(*data);
        return true;
    }
    Debug::LogError("Data for item visual " + id + " were not found!", this);
    return false;
}

void ABasePrerenderManager::Render(BasePrerenderData& data) {
    const Ref<Component> instance = data.GetInstance();
    TransformExtensions::DestroyChildrenImmediate(*TargetRoot_);
    instance->GetTransform().SetParent(TargetRoot_);
    RenderingCamera_->GetTransform().LocalPosition(data.CameraPosition);
    TakePicture();
    // Out of the way before the next picture, which may follow in the same frame.
    instance->GetTransform().SetParent(disabledRoot_);
    StartRoutine(DespawnLater(instance));
    // Set before the texture is handed over, since whoever receives it may release it at once and
    // so change the state.
    data.State = PrerenderState::Ready;
    data.SetTexture(TextureUtils::ToTexture2D(RenderTexture_, TextureFormat::Rgba8));
}

void ABasePrerenderManager::TakePicture() {
    const auto disablers = TargetRoot_->GetComponentsInChildren<ObjectPrerenderDisabler>();
    for (const Ref<ObjectPrerenderDisabler>& disabler : disablers)
        disabler->DisableObjects();
    RenderingCamera_->Render();
    for (const Ref<ObjectPrerenderDisabler>& disabler : disablers)
        disabler->ReEnableObjects();
    for (const auto& part : TargetRoot_->GetComponentsInChildren<IPoolablePrerenderObject>())
        if (part->IsPooled()) part->Despawn();
}

// Holds the object itself, as its entry may be erased before the five frames are over.
Routine ABasePrerenderManager::DespawnLater(Ref<Component> instance) {
    co_await Wait::Frames(5);
    if (instance) DespawnInstance(instance);
}

// One at a time, so that what comes back soon needn't be drawn again.
void ABasePrerenderManager::ProcessReleaseQueue() {
    // With a size of 10, an eleventh id pushes out the oldest.
    if (std::ssize(releaseQueue_) <= ReleaseQueueSize_) return;
    const std::string id = releaseQueue_.front();
    releaseQueue_.pop_front();
    const Ref<BasePrerenderData> data = Find(id);
    if (!data) return;
    data->State = PrerenderState::Disposed;
    data->Dispose();
    if (data->GetInstance()) DespawnInstance(data->GetInstance());
    currentTextureData_.erase(id);
}

} // namespace Qorv
