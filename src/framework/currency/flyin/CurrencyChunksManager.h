#pragma once
// The fly-in of one counter, on game time: a gain flies to it in chunks, and a loss drops out of it. Only whole units
// are shown. The managers bound to a pocket take all its animated changes while they are visible, so none of them may
// serve a pocket that the overlay bar serves.

#include "framework/currency/flyin/AChunksManager.h"
#include "framework/currency/view/PocketBoundView.h"

namespace Qorv {

class CurrencyChunksManager : public AChunksManager {
public:
    static void Describe(TypeBuilder<CurrencyChunksManager>& type);

    // Without a start, a gain counts at once. Without a currency, the chunks keep their look.
    void OnCurrencyChanged(double changeDelta, std::optional<Vector3> start, const CurrencyRef& currency);

protected:
    // The one whose display value follows. A change stays with the pocket that it started with.
    virtual Ref<ACurrencyPocket<>> PocketToUpdate() const { return nullptr; }

private:
    int PoolSize(ChunkKind) const override { return PoolSize_; }
    Routine ShowAdditionChunks(double unsent, Vector3 start, CurrencyRef currency, Ref<ACurrencyPocket<>> pocket);
    void SpawnAdditionChunk(double size, Vector3 start, const CurrencyRef& currency,
                            const Ref<ACurrencyPocket<>>& pocket);
    void SpawnSubtractionChunk(double size, const CurrencyRef& currency);

    Ref<Transform> TweenTarget_;
    int PoolSize_ = 5;
    Ease AdditionEase_ = Ease::InCubic;
};

// A view that is one of its pocket's handlers while it is connected to it.
template <class View>
class AnimatedChangeHandlingView : public PocketBoundView<View>,
                                   public virtual ICurrencyAnimatedChangeHandler<int>,
                                   public virtual ICurrencyAnimatedChangeHandler<double> {
    void Connect(ACurrencyPocket<>& pocket) override {
        pocket.Visit([&](auto& typed) { typed.RegisterCurrencyAnimatedChangeHandler(this); });
    }
    void Disconnect(ACurrencyPocket<>& pocket) override {
        pocket.Visit([&](auto& typed) { typed.UnregisterCurrencyAnimatedChangeHandler(this); });
    }
};

class AWalletChunksManager : public AnimatedChangeHandlingView<CurrencyChunksManager> {
public:
    static void Describe(TypeBuilder<AWalletChunksManager>& type);

    bool TryHandleCurrencyAnimatedChange(CurrencyPocketInt&, const CurrencyAnimatedChange<int>& change) override;
    bool TryHandleCurrencyAnimatedChange(CurrencyPocketDouble&, const CurrencyAnimatedChange<double>& change) override;

private:
    Ref<ACurrencyPocket<>> PocketToUpdate() const override { return CurrencyPocket(); }
};

class WalletChunksManager : public WalletBoundView<AWalletChunksManager> {};
class GlobalCurrencyChunksManager : public GlobalWalletBoundView<AWalletChunksManager> {};

// Passes its pocket's animated changes on to handlers of its own.
class AWalletChunksWrapper : public AnimatedChangeHandlingView<AViewBehaviour>, public CurrencyAnimatedChangeRelay {
public:
    static void Describe(TypeBuilder<AWalletChunksWrapper>& type);
};

class WalletChunksWrapper : public WalletBoundView<AWalletChunksWrapper> {};

} // namespace Qorv
