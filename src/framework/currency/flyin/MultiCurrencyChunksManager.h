#pragma once
// The fly-in of the overlay bar, for any currency and for other pictures: each request says what flies, from where and
// to where. Requests run side by side, and go on while the manager is hidden. Only the global kind moves display
// values.

#include "framework/currency/flyin/AChunksManager.h"
#include "framework/data/values/MinMaxPair.h"
#include "framework/ui/tweens/EaseBundle.h"

namespace Engine {
class Sprite;
}

namespace Qorv {

class MultiCurrencyChunksManager : public AChunksManager {
public:
    // Fulfilled when the animation is over, also if it was cut short.
    using Completion = Ref<IPromise<CurrencyRef>>;

    static void Describe(TypeBuilder<MultiCurrencyChunksManager>& type);

    MultiCurrencyChunksManager();

    // A gain flies in chunks, or counts at once if it has no start. Anything else is shown as a spending.
    virtual Completion AnimateCurrency(double diff, Transform& target, const CurrencyRef& currency,
                                       std::optional<Vector3> start, float delay = 0);
    // Lets the number drop out of the target, and moves no display value. None for a gain.
    virtual Completion AnimateCurrencySpend(double diff, Transform& target, const CurrencyRef& currency);
    virtual Ref<IPromise<>> AnimateItems(Transform& target, const Ref<Sprite>& sprite, Vector3 start);
    // The callback gets the size.
    virtual void AnimateCustomChunk(Transform& target, const Ref<Sprite>& sprite, Vector3 start, int chunkSize,
                                    Action<int> onArrival = {});

protected:
    // The one whose display value rises with each arrival.
    virtual Ref<ACurrencyPocket<>> PocketToUpdate(const CurrencyRef& currency) const { return nullptr; }
    virtual void UpdateItems(int chunkSize, const Ref<Sprite>& sprite) {}

private:
    struct AnimationGroup;
    // How far a chunk bows and how large it is, beside a coin.
    struct Proportions {
        float bow, scale;
    };

    int PoolSize(ChunkKind kind) const override;
    Routine ShowAdditionChunks(Ref<AnimationGroup> group, double amount, float delay);
    Wait Pause(float seconds) const;
    void SpawnAdditionChunk(const Ref<AnimationGroup>& group, double size);
    Tween SpawnPictureChunk(Transform& target, const Ref<Sprite>& sprite, Vector3 start, int size,
                            const Action<>& arrive);
    Tween Fly(CurrencyChunk& chunk, Transform& target, Proportions proportions, const Action<>& arrive);
    int NextSpendingRow(Transform& target);

    bool UseUnscaledTime_ = true;
    int AdditionPoolSize_ = 15;
    int SubtractionPoolSize_ = 5;

    // Before its flight, a chunk may hop to a place within this radius, and hang there.
    float HopRadius_ = 0;
    float HopDuration_ = 0;
    float HangDuration_ = 0;
    EaseBundle AdditionEase_{Ease::InBack};
    EaseBundle ScaleEase_{Ease::InOutSine};
    bool RandomStartRotation_ = false;
    MinMaxPair StartRotation_{-180, 180};
    bool AnimateRotation_ = false;
    MinMaxPair EndRotation_;
    bool RandomStartScale_ = false;
    MinMaxPair StartScale_{0.8f, 1.2f};

    // A spending drops this far and rests, before it falls.
    float SubtractionAppearTime_ = 0.3f;
    float SubtractionStopDistance_ = -2;
    float SubtractionStopTime_ = 0.5f;

    int spendingFrame_ = -1;
    std::vector<Ref<Transform>> spendingTargets_;
};

class GlobalMultiCurrencyChunksManager : public MultiCurrencyChunksManager {
    Ref<ACurrencyPocket<>> PocketToUpdate(const CurrencyRef& currency) const override;
};

} // namespace Qorv
