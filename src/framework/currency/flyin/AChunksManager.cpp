/*
 * Lends out the chunks that fly when a currency changes and takes them back afterwards. OnShow
 * finds the shared pools service and prepares one pool for additions and one for subtractions.
 * TakeChunk then places a chunk, FadeIn makes it appear, and RecycleAfter ties its return to the
 * end of an animation. OnDestroy gives up both pools.
 */
#include "framework/currency/flyin/AChunksManager.h"

#include "engine/canvas/RectTransform.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Tweens.h"
#include "framework/core/game/AGame.h"
#include "framework/core/pools/StagelPools.h"
#include "framework/currency/flyin/CurrencyChunk.h"
#include "framework/currency/pockets/CurrencyPocket.h"

namespace Qorv {

REGISTER_TYPE(AChunksManager);
void AChunksManager::Describe(TypeBuilder<AChunksManager>& type) {
    type.Base<AViewBehaviour>();
    type.Field("ParentTransform", &AChunksManager::ParentTransform_);
    type.Field("CreateGlobalPoolIfMissing", &AChunksManager::CreateGlobalPoolIfMissing_);
    type.Field("AdditionPoolUniqueID", &AChunksManager::AdditionPoolUniqueID_);
    type.Field("AdditionChunkTembrel", &AChunksManager::AdditionChunkTembrel_);
    type.Field("SubtractionPoolUniqueID", &AChunksManager::SubtractionPoolUniqueID_);
    type.Field("SubtractionChunkTembrel", &AChunksManager::SubtractionChunkTembrel_);
    type.Field("DesiredChunkCount", &AChunksManager::DesiredChunkCount_);
    type.Field("TimeIntervalBetweenChunks", &AChunksManager::TimeIntervalBetweenChunks_);
    type.Field("TweenDuration", &AChunksManager::TweenDuration_);
    type.Field("MaxParabolaAmplitude", &AChunksManager::MaxParabolaAmplitude_);
    type.Field("AlphaAnimDuration", &AChunksManager::AlphaAnimDuration_);
    type.Field("AnimateScale", &AChunksManager::AnimateScale_);
    type.Field("FromScale", &AChunksManager::FromScale_);
    type.Field("ToScale", &AChunksManager::ToScale_);
    type.Field("FallDistance", &AChunksManager::FallDistance_);
    type.Field("FallDuration", &AChunksManager::FallDuration_);
}

// The amount is rounded to the pocket's number type on each call. On an int pocket, three calls
// with 3.33 add 9 and not 10, so whoever splits a sum must split it into whole numbers.
void AChunksManager::AddToDisplayValue(const Ref<ACurrencyPocket<>>& pocket, double amount) {
    if (pocket)
        pocket->Visit(
            [&]<class T>(ACurrencyPocket<T>& typed) { typed.AddDisplayValue(Operator::FromDouble<T>(amount)); });
}

void AChunksManager::OnShow() {
    pools_ = AGame::Service<StagelPools>();
    // The new service is registered so that other managers find the same one. If it is missing and
    // may not be created, pools_ stays null and TakeChunk gives no chunks.
    if (!pools_ && CreateGlobalPoolIfMissing_) AGame::RegisterService<StagelPools>(pools_ = New<StagelPools>());
    // The results are ignored: the calls create the pools now and not when the first chunk is
    // needed.
    Pool(ChunkKind::Addition);
    Pool(ChunkKind::Subtraction);
}

void AChunksManager::OnDestroy() {
    AViewBehaviour::OnDestroy();
    // Emptying pools_ first makes Pool return null from here on, so that no pool is created again
    // during the teardown.
    if (const auto pools = std::exchange(pools_, nullptr)) {
        pools->DestroyPool(AdditionPoolUniqueID_);
        pools->DestroyPool(SubtractionPoolUniqueID_);
    }
}

// Looked up each time, since another manager with the same ID takes the pool along when it is destroyed.
Ref<PooledObjects> AChunksManager::Pool(ChunkKind kind) {
    if (!pools_) return nullptr;
    const bool isAddition = kind == ChunkKind::Addition;
    const std::string& id = isAddition ? AdditionPoolUniqueID_ : SubtractionPoolUniqueID_;
    // A pool that already exists is used as it is, with the tembrel, size and parent of the
    // manager that created it.
    if (const auto pool = pools_->GetPool(id)) return pool;
    return pools_->CreatePool(id, isAddition ? AdditionChunkTembrel_ : SubtractionChunkTembrel_, PoolSize(kind), true,
                              ParentTransform_ ? ParentTransform_ : Ref(&GetTransform()));
}

// Null if there is no pool or the pooled object lacks a CurrencyChunk or a RectTransform, so
// callers must check.
Ref<CurrencyChunk> AChunksManager::TakeChunk(ChunkKind kind, Vector3 position) {
    const auto pool = Pool(kind);
    if (!pool) return nullptr;
    const auto object = pool->TakeOut();
    const auto chunk = object->GetComponent<CurrencyChunk>();
    if (!chunk || !object->GetComponent<RectTransform>()) {
        // The object is already taken out, and would be lost to the pool if it weren't returned
        // here.
        pool->Recycle(object);
        return nullptr;
    }
    object->GetTransform().Position(position);
    return chunk;
}

void AChunksManager::RecycleAfter(const Tween& animation, ChunkKind kind, CurrencyChunk& chunk, Action<> onEnd) {
    // The callback holds the pool and the chunk but not the manager, so it can run after the
    // manager is gone. The chunk may have been destroyed meanwhile, hence the check; onEnd runs in
    // either case.
    animation.OnKill([pool = Pool(kind), chunk = Ref(&chunk), onEnd] {
        if (chunk) {
            // Hidden before it goes back, so that it doesn't show when it is next taken out.
            chunk->Alpha(0);
            pool->Recycle(&chunk->GetObject());
        }
        onEnd();
    });
}

Tween AChunksManager::Fade(CurrencyChunk& chunk, float alpha, float duration) {
    return Tweens::To(PropertyOf(chunk, &CurrencyChunk::Alpha, &CurrencyChunk::Alpha), alpha, duration);
}

// Starts from 0 whatever alpha the chunk had. The fade is no longer than the flight: with 0.5 for
// the fade and 0.3 for the tween it takes 0.3.
Tween AChunksManager::FadeIn(CurrencyChunk& chunk) const {
    chunk.Alpha(0);
    return Fade(chunk, 1, std::min(AlphaAnimDuration_, TweenDuration_));
}

// The sign is random as well, so chunks bend to either side: an amplitude of 100 gives values from
// -100 to 100.
float AChunksManager::RandomBow() const {
    return Random::Range(-MaxParabolaAmplitude_, MaxParabolaAmplitude_);
}

} // namespace Qorv
