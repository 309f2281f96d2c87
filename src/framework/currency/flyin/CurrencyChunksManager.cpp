/*
 * Turns a change of an amount into moving chunks and into steps of the pocket's display value.
 * OnCurrencyChanged splits the cases: a gain of at least 1 with a start goes through the routine
 * ShowAdditionChunks, whose shares are added as they arrive; anything else is added at once, and a
 * loss or a zero also lets a number fall. The wallet managers feed it the animated changes of the
 * pocket they are bound to.
 */
#include "framework/currency/flyin/CurrencyChunksManager.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/flyin/CurrencyChunk.h"
#include "framework/utils/extensions/TarnelExtensions.h"

namespace Qorv {

REGISTER_TYPE(CurrencyChunksManager);
void CurrencyChunksManager::Describe(TypeBuilder<CurrencyChunksManager>& type) {
    type.Base<AChunksManager>();
    type.Field("TweenTarget", &CurrencyChunksManager::TweenTarget_);
    type.Field("PoolSize", &CurrencyChunksManager::PoolSize_);
    type.Field("AdditionEase", &CurrencyChunksManager::AdditionEase_);
}

// The chunks get whole units, but the display value takes the full delta: -2.7 drops a -2 and adds
// -2.7, while 0.4 is added at once with no chunk.
void CurrencyChunksManager::OnCurrencyChanged(double changeDelta, std::optional<Vector3> start,
                                              const CurrencyRef& currency) {
    if (changeDelta <= 0) SpawnSubtractionChunk(std::trunc(changeDelta), currency);
    // The routine runs on this object, so a gain counts at once while the object is inactive.
    if (changeDelta >= 1 && start && GetObject().ActiveInHierarchy())
        StartRoutine(ShowAdditionChunks(changeDelta, *start, currency, PocketToUpdate()));
    else
        AddToDisplayValue(PocketToUpdate(), changeDelta);
}

Routine CurrencyChunksManager::ShowAdditionChunks(double unsent, Vector3 start, CurrencyRef currency,
                                                  Ref<ACurrencyPocket<>> pocket) {
    // A fraction, or all that is left when the routine is cut.
    const Finally addTheRest([&] {
        if (unsent > 0) AddToDisplayValue(pocket, unsent);
    });
    // Rounding up keeps the flight within the desired count: 25.5 with a count of 10 gives 3,
    // hence seven chunks of 3, a last one of 4, and 0.5 left for addTheRest.
    const double smallest =
        std::ceil(static_cast<float>(std::trunc(unsent)) / static_cast<float>(std::max(DesiredChunkCount_, 1)));
    while (unsent >= 1) {
        const double size = unsent < 2 * smallest ? std::trunc(unsent) : smallest;
        // Taken off before the wait: from here on the chunk answers for its share, and a routine
        // cut during the wait must not add it again.
        unsent -= size;
        SpawnAdditionChunk(size, start, currency, pocket);
        co_await Wait::Seconds(TimeIntervalBetweenChunks_);
    }
}

void CurrencyChunksManager::SpawnAdditionChunk(double size, Vector3 start, const CurrencyRef& currency,
                                               const Ref<ACurrencyPocket<>>& pocket) {
    const Action<> arrive = [=] { AddToDisplayValue(pocket, size); };
    const auto chunk = TweenTarget_ ? TakeChunk(ChunkKind::Addition, start) : nullptr;
    if (!chunk) return arrive();
    if (currency) chunk->SetCurrency(currency);
    chunk->SetAmount(size);

    Transform& body = chunk->GetTransform();
    // Set for each flight, since a reused chunk may still have the scale that its last one ended
    // with.
    body.LocalScale(Vector3{1, 1, 1} * FromScale_);
    const Storyboard flight = Storyboard::Create();
    flight.Append(TarnelExtensions::DOMoveParabola(body, *TweenTarget_, {0, 0, 1}, RandomBow(), TweenDuration_)
                      .Eased(AdditionEase_));
    flight.Join(FadeIn(*chunk));
    if (AnimateScale_) flight.Join(Tweens::Scale(body, ToScale_, TweenDuration_).Eased(AdditionEase_));
    RecycleAfter(flight, ChunkKind::Addition, *chunk, arrive);
}

void CurrencyChunksManager::SpawnSubtractionChunk(double size, const CurrencyRef& currency) {
    constexpr float RestAtTheEnd = 0.25f;
    const auto chunk = TweenTarget_ ? TakeChunk(ChunkKind::Subtraction, TweenTarget_->Position()) : nullptr;
    if (!chunk) return;
    if (currency) chunk->SetCurrency(currency);
    chunk->SetAmount(size);
    // A reused chunk may come back faded out by its last fall.
    chunk->Alpha(1);

    Transform& body = chunk->GetTransform();
    const Storyboard fall = Storyboard::Create();
    fall.Append(Tweens::To(YOf(Properties::Position(body)), body.Position().y + FallDistance_, FallDuration_)
                    .Eased(AdditionEase_));
    // With the default fall of 1 second the fade runs from 0.5 to 1, and the chunk is recycled at
    // 1.25.
    fall.Insert(FallDuration_ / 2, Fade(*chunk, 0, FallDuration_ / 2)).AppendInterval(RestAtTheEnd);
    RecycleAfter(fall, ChunkKind::Subtraction, *chunk);
}

REGISTER_TYPE(AWalletChunksManager);
REGISTER_TYPE(WalletChunksManager);
REGISTER_TYPE(GlobalCurrencyChunksManager);
void AWalletChunksManager::Describe(TypeBuilder<AWalletChunksManager>& type) {
    DescribeBinding(type);
}

// The answer is true in either case, since OnCurrencyChanged takes the change on even when no
// chunk can fly.
bool AWalletChunksManager::TryHandleCurrencyAnimatedChange(CurrencyPocketInt&,
                                                           const CurrencyAnimatedChange<int>& change) {
    OnCurrencyChanged(change.Change.ChangeDelta, change.FromPosition, CurrencyDefinition());
    return true;
}

bool AWalletChunksManager::TryHandleCurrencyAnimatedChange(CurrencyPocketDouble&,
                                                           const CurrencyAnimatedChange<double>& change) {
    OnCurrencyChanged(change.Change.ChangeDelta, change.FromPosition, CurrencyDefinition());
    return true;
}

REGISTER_TYPE(AWalletChunksWrapper);
REGISTER_TYPE(WalletChunksWrapper);
void AWalletChunksWrapper::Describe(TypeBuilder<AWalletChunksWrapper>& type) {
    DescribeBinding(type);
}

} // namespace Qorv
