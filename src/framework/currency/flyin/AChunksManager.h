#pragma once
// What the two kinds of fly-in share: the pools of their chunks, and the settings of a flight. Both keep one rule: what
// they have taken on reaches the display value, also when its chunk can't fly or is destroyed on the way. Amounts are
// doubles here, which hold every int exactly; lengths are in world units.

#include "engine/tween/Storyboard.h"
#include "framework/currency/CurrencyTypes.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class CurrencyChunk;
class PooledObjects;
class StagelPools;

class AChunksManager : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AChunksManager>& type);

protected:
    enum class ChunkKind { Addition, Subtraction };

    // Does nothing without a pocket.
    static void AddToDisplayValue(const Ref<ACurrencyPocket<>>& pocket, double amount);

    void OnShow() override;
    void OnDestroy() override;
    virtual int PoolSize(ChunkKind kind) const = 0;

    // None if there is no pool, or its template is no chunk on a canvas.
    Ref<CurrencyChunk> TakeChunk(ChunkKind kind, Vector3 position);
    // However the animation ends, `onEnd` is called and the chunk goes back to its pool.
    void RecycleAfter(const Tween& animation, ChunkKind kind, CurrencyChunk& chunk, Action<> onEnd = {});

    static Tween Fade(CurrencyChunk& chunk, float alpha, float duration);
    Tween FadeIn(CurrencyChunk& chunk) const;
    float RandomBow() const;

    int DesiredChunkCount_ = 10;
    float TimeIntervalBetweenChunks_ = 0.08f;
    float TweenDuration_ = 0.75f;
    bool AnimateScale_ = false;
    float FromScale_ = 1;
    float ToScale_ = 1;
    float FallDistance_ = -100;
    float FallDuration_ = 1;

private:
    Ref<PooledObjects> Pool(ChunkKind kind);

    Ref<Transform> ParentTransform_; // Of the chunks; its own, if none is named.
    bool CreateGlobalPoolIfMissing_ = true;
    std::string AdditionPoolUniqueID_;
    Ref<SceneObject> AdditionChunkTembrel_;
    std::string SubtractionPoolUniqueID_;
    Ref<SceneObject> SubtractionChunkTembrel_;
    float MaxParabolaAmplitude_ = 0.5f;
    float AlphaAnimDuration_ = 0.5f;

    Ref<StagelPools> pools_;
};

} // namespace Qorv
