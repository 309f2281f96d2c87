/*
 * Runs separate fly-in requests side by side and tells each caller when its own is over. A gain
 * becomes an AnimationGroup, which a routine on the game object splits into chunks and which
 * counts their arrivals; pictures fly as single chunks, and a spending is one falling number.
 * Coins and pictures share Fly, which builds the whole path from hop to landing. Every request
 * ends through its callback or promise, at once if the pool gives no chunk, so callers can wait
 * for it without knowing whether anything flew.
 */
#include "framework/currency/flyin/MultiCurrencyChunksManager.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Sprite.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "framework/currency/flyin/CurrencyChunk.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/utils/extensions/TarnelExtensions.h"
#include "framework/utils/extensions/TransformExtensions.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

namespace {

// Where the target is seen, even if another camera draws it.
Vector3 TranslateToTopUI(Transform& target) {
    // The way goes from world to screen through the camera that draws the target's canvas, then
    // from screen to the top UI. If a link is missing, the plain world position has to do.
    const auto windows = AGame::Service<WindowManager>();
    const auto rect = target.GetComponent<RectTransform>();
    Ref<Camera> camera;
    if (!windows || !rect || !TransformExtensions::TryGetCanvasCamera(rect, camera)) return target.Position();
    return windows->TransformScreenPositionToTopUI(camera->WorldToScreenPoint(target.Position()));
}

} // namespace

// The chunks of one gain. It needs nothing of its manager, which may be gone before they arrive.
struct MultiCurrencyChunksManager::AnimationGroup : Object {
    void OnChunkCompleted(double size) {
        // The last arrival fulfils the promise just before its own size reaches the display value.
        if (--remainingChunks == 0) completion->Dispatch(currency);
        AddToDisplayValue(pocket, size);
    }

    CurrencyRef currency;
    Ref<ACurrencyPocket<>> pocket;
    Vector3 start;
    Ref<Transform> target;
    int remainingChunks = 0;
    Ref<Promise<CurrencyRef>> completion = New<Promise<CurrencyRef>>();
};

REGISTER_TYPE(MultiCurrencyChunksManager);
void MultiCurrencyChunksManager::Describe(TypeBuilder<MultiCurrencyChunksManager>& type) {
    type.Base<AChunksManager>();
    type.Field("UseUnscaledTime", &MultiCurrencyChunksManager::UseUnscaledTime_);
    type.Field("AdditionPoolSize", &MultiCurrencyChunksManager::AdditionPoolSize_);
    type.Field("SubtractionPoolSize", &MultiCurrencyChunksManager::SubtractionPoolSize_);
    type.Field("HopRadius", &MultiCurrencyChunksManager::HopRadius_);
    type.Field("HopDuration", &MultiCurrencyChunksManager::HopDuration_);
    type.Field("HangDuration", &MultiCurrencyChunksManager::HangDuration_);
    type.Field("AdditionEase", &MultiCurrencyChunksManager::AdditionEase_);
    type.Field("ScaleEase", &MultiCurrencyChunksManager::ScaleEase_);
    type.Field("RandomStartRotation", &MultiCurrencyChunksManager::RandomStartRotation_);
    type.Field("StartRotation", &MultiCurrencyChunksManager::StartRotation_);
    type.Field("AnimateRotation", &MultiCurrencyChunksManager::AnimateRotation_);
    type.Field("EndRotation", &MultiCurrencyChunksManager::EndRotation_);
    type.Field("RandomStartScale", &MultiCurrencyChunksManager::RandomStartScale_);
    type.Field("StartScale", &MultiCurrencyChunksManager::StartScale_);
    type.Field("SubtractionAppearTime", &MultiCurrencyChunksManager::SubtractionAppearTime_);
    type.Field("SubtractionStopDistance", &MultiCurrencyChunksManager::SubtractionStopDistance_);
    type.Field("SubtractionStopTime", &MultiCurrencyChunksManager::SubtractionStopTime_);
}

// These replace the inherited fall of -100 units in 1 second, before the described fields are
// loaded over them.
MultiCurrencyChunksManager::MultiCurrencyChunksManager() {
    FallDistance_ = -5;
    FallDuration_ = 0.3f;
}

int MultiCurrencyChunksManager::PoolSize(ChunkKind kind) const {
    return kind == ChunkKind::Addition ? AdditionPoolSize_ : SubtractionPoolSize_;
}

MultiCurrencyChunksManager::Completion MultiCurrencyChunksManager::AnimateCurrency(double diff, Transform& target,
                                                                                   const CurrencyRef& currency,
                                                                                   std::optional<Vector3> start,
                                                                                   float delay) {
    if (diff <= 0) return AnimateCurrencySpend(diff, target, currency);

    const auto group = New<AnimationGroup>();
    group->currency = currency;
    group->pocket = PocketToUpdate(currency);
    group->target = &target;
    // The routine needs the game object to run on; without it, or without a start, the whole gain
    // counts now.
    if (start && AGame::HasInstance()) {
        group->start = *start;
        AGame::Instance()->StartRoutine(ShowAdditionChunks(group, diff, delay));
    } else {
        AddToDisplayValue(group->pocket, diff);
        // An empty tween stands in for the flight, so the caller still waits about as long as for
        // one chunk. OnKill also fulfils the promise when the tween is cut short.
        Tweens::Progress(this, TweenDuration_, [](float) {}).OnKill([group] {
            group->completion->Dispatch(group->currency);
        });
    }
    return group->completion;
}

// It runs on the game manager, so it outlasts this view. The view's memory is kept for it, with the settings.
Routine MultiCurrencyChunksManager::ShowAdditionChunks(Ref<AnimationGroup> group, double amount, float delay) {
    // The smaller value is picked as a double, so a huge amount can't overflow the int. An amount
    // of 25.5 with 10 wanted gives 10 chunks of 2 and an overflow of 5.5, handed out by at most 1
    // each: five chunks of 3, one of 2.5 and four of 2. The overflow is below the count, so the
    // loop uses it up. A gain of 0.5 flies as one chunk of 0.5.
    const int count = std::max(1, static_cast<int>(std::min<double>(amount, DesiredChunkCount_)));
    const double size = std::floor(amount / count);
    double overflow = amount - count * size;
    // The full count must stand before the first spawn: a chunk that can't fly arrives inside that
    // call, and counting up in the loop would fulfil the promise too early.
    group->remainingChunks = count;

    if (delay > 0) co_await Pause(delay);
    for (int index = 0; index < count; ++index) {
        const double extra = std::min(overflow, 1.0);
        overflow -= extra;
        SpawnAdditionChunk(group, size + extra);
        co_await Pause(TimeIntervalBetweenChunks_);
    }
}

// The routine waits on the same clock as the flights, so the gaps between chunks keep step with
// them.
Wait MultiCurrencyChunksManager::Pause(float seconds) const {
    return UseUnscaledTime_ ? Wait::RealSeconds(seconds) : Wait::Seconds(seconds);
}

void MultiCurrencyChunksManager::SpawnAdditionChunk(const Ref<AnimationGroup>& group, double size) {
    // The callback holds the group, which keeps the pocket and the promise until the last chunk is
    // done.
    const Action<> arrive = [group, size] { group->OnChunkCompleted(size); };
    // The target is checked again for each chunk, as pauses lie between them.
    const auto chunk = group->target ? TakeChunk(ChunkKind::Addition, group->start) : nullptr;
    if (!chunk) return arrive();
    chunk->SetCurrency(group->currency);
    chunk->SetAmount(size);
    Fly(*chunk, *group->target, {.bow = 1, .scale = 1}, arrive);
}

Ref<IPromise<>> MultiCurrencyChunksManager::AnimateItems(Transform& target, const Ref<Sprite>& sprite, Vector3 start) {
    const auto arrival = New<Promise<>>();
    // The promise doesn't depend on the manager, but UpdateItems does, so the manager is checked
    // on arrival.
    const Action<> arrive = [self = Ref(this), arrival, sprite] {
        arrival->Dispatch();
        if (self) self->UpdateItems(1, sprite);
    };
    // Item flights run on unscaled time whatever UseUnscaledTime_ says; this comes after Fly has
    // applied that setting.
    SpawnPictureChunk(target, sprite, start, 1, arrive).Unscaled();
    return arrival;
}

void MultiCurrencyChunksManager::AnimateCustomChunk(Transform& target, const Ref<Sprite>& sprite, Vector3 start,
                                                    int chunkSize, Action<int> onArrival) {
    SpawnPictureChunk(target, sprite, start, chunkSize, [=] { onArrival(chunkSize); });
}

Tween MultiCurrencyChunksManager::SpawnPictureChunk(Transform& target, const Ref<Sprite>& sprite, Vector3 start,
                                                    int size, const Action<>& arrive) {
    const auto chunk = TakeChunk(ChunkKind::Addition, start);
    if (!chunk) {
        arrive();
        return {};
    }
    // Pictures and coins come from one pool. Clearing the currency stops SetAmount from making an
    // amount of the coin that the chunk showed before.
    chunk->SetCurrency(nullptr);
    chunk->SetAmount(size);
    chunk->SetSprite(sprite);
    return Fly(*chunk, target, {.bow = 0.5f, .scale = 3}, arrive);
}

Tween MultiCurrencyChunksManager::Fly(CurrencyChunk& chunk, Transform& target, Proportions proportions,
                                      const Action<>& arrive) {
    Transform& body = chunk.GetTransform();
    const float bow = RandomBow() * proportions.bow;
    // Without a random start the angle is set back to 0, so a reused chunk loses the turn of its
    // last flight.
    body.LocalEulerAngles({0, 0, RandomStartRotation_ ? StartRotation_.RandomValue() : 0});
    // The factors multiply, and the result scales both ends: a picture with a random 1.2 gets 3.6,
    // so it goes from 3.6 * FromScale_ to 3.6 * ToScale_.
    const float scale = (RandomStartScale_ ? StartScale_.RandomValue() : 1) * proportions.scale;
    body.LocalScale(Vector3{1, 1, 1} * (scale * FromScale_));

    // An arc starts where its transform stands when it is made.
    const Vector3 start = body.Position();
    const Vector2 hop = Random::InsideUnitCircle() * HopRadius_;
    const Vector3 landing = start + Vector3{hop.x, hop.y, 0};
    // The chunk stands on its landing place just while the arc is made, and goes back so that the
    // hop begins at the start.
    body.Position(landing);
    const Tween arc =
        TarnelExtensions::DOMoveParabola(body, target, {0, 0, 1}, bow, TweenDuration_, false, &TranslateToTopUI);
    body.Position(start);

    const Storyboard flight = Storyboard::Create();
    // With the default durations of 0 the arc begins at once. Scale and rotation are joined to the
    // arc, so they wait for the hop and the hang to end.
    flight.Append(Tweens::Move(body, landing, HopDuration_).Eased(Ease::OutCubic)).AppendInterval(HangDuration_);
    flight.Append(AdditionEase_.SetEase(arc));
    if (AnimateScale_) flight.Join(ScaleEase_.SetEase(Tweens::Scale(body, scale * ToScale_, TweenDuration_)));
    if (AnimateRotation_) flight.Join(Tweens::RotateLocal(body, {0, 0, EndRotation_.RandomValue()}, TweenDuration_));
    // Inserted at 0, the fade begins with the hop and not with the arc.
    flight.Insert(0, FadeIn(chunk)).Unscaled(UseUnscaledTime_);
    RecycleAfter(flight, ChunkKind::Addition, chunk, arrive);
    return flight;
}

MultiCurrencyChunksManager::Completion MultiCurrencyChunksManager::AnimateCurrencySpend(double diff, Transform& target,
                                                                                        const CurrencyRef& currency) {
    constexpr float RestAtTheEnd = 0.2f;
    if (diff > 0) return nullptr;
    const auto completion = New<Promise<CurrencyRef>>();
    const auto chunk = TakeChunk(ChunkKind::Subtraction, target.Position());
    if (!chunk) {
        completion->Dispatch(currency);
        return completion;
    }
    // Without a currency the chunk keeps the look it had.
    if (currency) chunk->SetCurrency(currency);
    chunk->SetAmount(diff);
    chunk->Alpha(1);

    const Property<float> height = YOf(Properties::Position(chunk->GetTransform()));
    // With the defaults, a first number stops 2 below the target and a second one 4 below. The
    // first then falls on to 7 below, and its promise is fulfilled after 0.3 + 0.5 + 0.3 + 0.2 =
    // 1.3 seconds.
    const float stop = target.Position().y + SubtractionStopDistance_ * NextSpendingRow(target);
    const Storyboard fall = Storyboard::Create();
    fall.Append(Tweens::To(height, stop, SubtractionAppearTime_)).AppendInterval(SubtractionStopTime_);
    fall.Append(Tweens::To(height, stop + FallDistance_, FallDuration_).Eased(Ease::InQuad));
    fall.Join(Fade(*chunk, 0, FallDuration_)).AppendInterval(RestAtTheEnd).Unscaled(UseUnscaledTime_);
    RecycleAfter(fall, ChunkKind::Subtraction, *chunk, [=] { completion->Dispatch(currency); });
    return completion;
}

// From 1. Numbers that leave one target in the same frame stop below each other, so that each can be read.
int MultiCurrencyChunksManager::NextSpendingRow(Transform& target) {
    // The exchange stores the current frame and yields the last one used, so the first spending of
    // a new frame empties the list. The row is how often the target is now in it: targets A, B, A
    // in one frame get rows 1, 1 and 2.
    if (std::exchange(spendingFrame_, Time::FrameCount()) != Time::FrameCount()) spendingTargets_.clear();
    spendingTargets_.emplace_back(&target);
    return static_cast<int>(std::ranges::count(spendingTargets_, spendingTargets_.back()));
}

REGISTER_TYPE(GlobalMultiCurrencyChunksManager);

Ref<ACurrencyPocket<>> GlobalMultiCurrencyChunksManager::PocketToUpdate(const CurrencyRef& currency) const {
    return FindGlobalPocket(currency);
}

} // namespace Qorv
