#pragma once
// A wheel or a bar of segments, over which an animation preset moves a spinner. It draws no lots and grants nothing: it
// reports the segment on which the spinner has come to rest, and the caller pays. It runs on unscaled time.
//
//   wheel->AnimationPreset().PlayStart();  …  PlayStop();  …  OnSpinEnd(segment)  ->  wheel->GetReward<float>(segment)

#include "framework/viewtree/AViewBehaviour.h"
#include "game/progression/wheel/ALuckyWheelDefinition.h"

namespace Qorv {
class AMultiStateBehaviour;
class EnhancedRadialLayout;
} // namespace Qorv

namespace Entities {

class ALuckyWheelAnimationPreset;

enum class LuckyWheelState { Idle, Starting, Spinning, Stopping, Stopped };

class LuckyWheelController : public AViewBehaviour {
public:
    using Segment = Ref<ALuckyWheelSegment<>>;

    static void Describe(TypeBuilder<LuckyWheelController>& type);

    LuckyWheelState State() const { return state_; }
    void State(LuckyWheelState state);
    EnhancedRadialLayout& Layout() const { return *Layout_; }
    const LuckyWheelSegments& Segments() const { return Segments_; }
    ALuckyWheelAnimationPreset& AnimationPreset() const { return *AnimationPreset_; }

    // The segment may be none.
    Signal<const Segment&>& OnSpinEnd() { return onSpinEnd_; }
    // Those of OnSpinEnd.
    void RemoveAllListeners() { onSpinEnd_.RemoveAllListeners(); }
    // Whenever another segment comes under the spinner, also while the wheel is idle.
    Signal<const Segment&>& OnSelectionChange() { return onSelectionChange_; }

    // Clears the selection; `initial` also makes the wheel idle.
    void SetInitState(bool initial);
    void PopulateSegments() { Definition_->PopulateSegments(Segments_); }

    // 0 or none unless both the segment and the definition deal in T.
    template <class T> T GetReward(const Segment& segment) const {
        const auto definition = Definition_.As<ALuckyWheelDefinition<T>>();
        return definition && segment.As<ALuckyWheelSegment<T>>() ? definition->GetReward(segment->Index()) : T{};
    }

protected:
    void OnCreate() override;

private:
    void OnLateFrame() override;
    void Select(const Segment& segment);
    template <LuckyWheelState Next> void Enter() { State(Next); }
    void OnSpinStopped();

    Ref<ALuckyWheelDefinition<>> Definition_;
    Ref<EnhancedRadialLayout> Layout_;
    LuckyWheelSegments Segments_;
    Ref<AMultiStateBehaviour> MultiStateBehaviour_;
    Ref<ALuckyWheelAnimationPreset> AnimationPreset_;

    Segment selectedSegment_;
    LuckyWheelState state_ = LuckyWheelState::Idle;
    Signal<const Segment&> onSpinEnd_, onSelectionChange_;
};

} // namespace Entities
