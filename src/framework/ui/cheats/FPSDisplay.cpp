/*
 * Turns the unscaled length of a frame into a frame rate, keeps the latest rates in a ring buffer
 * and derives an average, a lowest and a highest from them. The display takes the average from the
 * counter on its own object and writes it into the text there. It also jumps to a random place
 * when the pointer lies on its collider.
 */
#include "framework/ui/cheats/FPSDisplay.h"

#include "engine/input/Input.h"
#include "engine/math/Random.h"
#include "engine/physics/Collider.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "engine/rendering/SpriteRenderer.h"
#include "engine/text/WorldText.h"

#include <algorithm>
#include <numeric>

namespace Qorv {

REGISTER_TYPE(FPSCounter);
REGISTER_TYPE(FPSDisplay);

void FPSCounter::Describe(TypeBuilder<FPSCounter>& type) {
    type.Base<Component>();
    type.Field("FrameRange", &FPSCounter::FrameRange_);
}

void FPSCounter::OnFrame() {
    FrameRange_ = std::max(FrameRange_, 1);
    // A changed range empties the window, so the index can't point past a smaller buffer.
    if (static_cast<int>(fpsBuffer_.size()) != FrameRange_) {
        fpsBuffer_.assign(FrameRange_, 0);
        fpsBufferIndex_ = 0;
    }
    const float frame = Time::UnscaledDeltaTime();
    // Cuts off the fraction: a frame of 0.016 s counts as 62. A frame without length counts as 0
    // rather than dividing by zero.
    fpsBuffer_[fpsBufferIndex_] = frame > 0 ? static_cast<int>(1 / frame) : 0;
    fpsBufferIndex_ = (fpsBufferIndex_ + 1) % fpsBuffer_.size();

    averageFPS_ = std::accumulate(fpsBuffer_.begin(), fpsBuffer_.end(), 0) / FrameRange_;
    const auto [lowest, highest] = std::ranges::minmax(fpsBuffer_);
    lowestFPS_ = lowest;
    highestFPS_ = highest;
}

void FPSDisplay::Describe(TypeBuilder<FPSDisplay>& type) {
    type.Base<Component>();
    type.Requires<FPSCounter, WorldText>();
    type.Field("SortingLayer", &FPSDisplay::SortingLayer_);
    type.Field("SortingOrder", &FPSDisplay::SortingOrder_);
    type.Field("SpriteRenderer", &FPSDisplay::SpriteRenderer_);
    type.Field("MeshRenderer", &FPSDisplay::MeshRenderer_);
}

// Runs once on creation; after a later change to the sorting fields or renderers it has to be
// called again.
void FPSDisplay::LayerRefresh() {
    if (SpriteRenderer_) {
        SpriteRenderer_->SortingLayer(SortingLayer_);
        SpriteRenderer_->SortingOrder(SortingOrder_);
    }
    if (MeshRenderer_) {
        MeshRenderer_->SortingLayer(SortingLayer_);
        MeshRenderer_->SortingOrder(SortingOrder_ + 1);
    }
}

void FPSDisplay::OnFrame() {
    if (Time::Now() > nextUpdate_) {
        GetComponent<WorldText>()->Content(Format("fps: {0}", GetComponent<FPSCounter>()->AverageFPS()));
        nextUpdate_ = Time::Now() + 0.5;
    }
    // If the new place is under the pointer too, the next frame moves it again.
    if (IsUnderPointer()) GetTransform().Position({Random::Range(-5.55f, 4.45f), Random::Range(-2.36f, 3.12f), 0});
}

bool FPSDisplay::IsUnderPointer() const {
    const auto collider = GetComponent<Collider>();
    // Without a collider no camera is looked up, so the one check below covers both absences.
    const Ref<Camera> camera = collider ? Camera::Main() : nullptr;
    if (!camera) return false;
    const Vector2 pointer = Input::PointerPosition();
    const Vector3 place = camera->ScreenToWorldPoint({pointer.x, pointer.y, 0});
    return collider->Contains({place.x, place.y});
}

} // namespace Qorv
