#pragma once
// Takes pictures of objects that are spawned for it alone, so that images can show them. Whoever asks gets a token at
// once, and through it the texture later; equal objects share one. A concrete manager says how to spawn an object from
// its description, and derives from A2DPrerenderManager or A3DPrerenderManager.

#include "framework/render/prerender/ABasePrerenderManager.h"

namespace Qorv {

// TObjectProvider describes the object, and TInstance is a component on it. The manager is the service TService.
template <class TObjectProvider, class TInstance, class TService>
class APrerenderManager : public WithServiceKey<TService, ABasePrerenderManager> {
public:
    // None without a description. The requester releases the texture when it no longer shows it.
    Ref<Texture2DToken> GetTexture(const Ref<TObjectProvider>& provider, const Ref<Component>& requester) {
        if (!provider) return nullptr;
        const std::string id = GetUniqueVisualID(*provider);
        if (const Ref<Texture2DToken> token = this->RequestKnownTexture(id, requester)) return token;
        const auto data = New<PrerenderData<TInstance>>(requester);
        this->AddData(id, data);
        InstantiateAndRender(provider, data, id).Forget();
        return data->TextureToken();
    }

    // Always false: the texture is kept for a while.
    bool TryReleaseTexture(const Ref<TObjectProvider>& provider, const Ref<Component>& requester) {
        if (provider) this->ReleaseTexture(GetUniqueVisualID(*provider), requester);
        return false;
    }

protected:
    virtual void DespawnTembrel(const Ref<TInstance>& instance) { Destroy(&instance->GetObject()); }
    virtual void ScaleToFitCamera(TObjectProvider& provider, TInstance& instance, Camera& camera) = 0;
    // The parent is inactive.
    virtual Task<Ref<TInstance>> SpawnTembrel(Ref<TObjectProvider> provider, Ref<Transform> parent,
                                              CancellationToken cancellation) = 0;
    // Objects with the same ID look the same.
    virtual std::string GetUniqueVisualID(const TObjectProvider& provider) const = 0;

private:
    Task<> InstantiateAndRender(Ref<TObjectProvider> provider, Ref<PrerenderData<TInstance>> data, std::string id) {
        try {
            const Ref<TInstance> instance = co_await SpawnTembrel(provider, this->disabledRoot_, {});
            // Nobody can ask for this picture any more.
            if (this->IsDestroyed() || !this->IsCurrent(id, data)) co_return DespawnTembrel(instance);
            data->Instance = instance;
            ScaleToFitCamera(*provider, *instance, *this->RenderingCamera_);
        } catch (...) {
            this->OnInstantiationFailed(id, data);
            throw;
        }
        this->OnInstantiated(id, *data);
    }

    void DespawnInstance(const Ref<Component>& instance) final { DespawnTembrel(instance.As<TInstance>()); }
};

} // namespace Qorv
