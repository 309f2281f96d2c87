/*
 * Carries the display options of a claim from the caller to whoever shows it. The abstract base
 * keeps the callback, and each of the two concrete classes adds what its own way of showing needs.
 * All constructor arguments of those two have defaults, so either can be created without any.
 */
#pragma once
// What a caller of IGlobalRewardClaimer passes to choose how its claim is shown: flying in from somewhere, or in a
// window.

#include "framework/rewards/claiming/IGlobalRewardClaimer.h"

namespace Qorv {
class VisualPresetBundle;
}

namespace Entities {

class AClaimMetaData : public Object, public virtual IClaimMetaData {
public:
    static void Describe(TypeBuilder<AClaimMetaData>& type);

    const Action<>& CallbackOnClaimWindowOpened() const override { return callback_; }
    // Lets code that knows only the base duplicate the concrete object, callback included.
    virtual Ref<AClaimMetaData> GetCopy() const = 0;

protected:
    explicit AClaimMetaData(Action<> callback) : callback_(std::move(callback)) {}

private:
    Action<> callback_;
};

class FlyInClaimMetaData : public AClaimMetaData {
public:
    static void Describe(TypeBuilder<FlyInClaimMetaData>& type);

    explicit FlyInClaimMetaData(VisualSourcePosition sourcePosition = {}, Action<> callback = {})
        : AClaimMetaData(std::move(callback)), SourcePosition_(std::move(sourcePosition)) {}

    const VisualSourcePosition& SourcePosition() const { return SourcePosition_; }
    // Changes the object for everyone who holds it, so shared metadata should be copied with
    // GetCopy first.
    void SourcePosition(VisualSourcePosition position) { SourcePosition_ = std::move(position); }
    Ref<AClaimMetaData> GetCopy() const override { return New<FlyInClaimMetaData>(*this); }

private:
    VisualSourcePosition SourcePosition_;
};

// ClaimWindowController starts with the chest for each value except ShowOnlySummary, and rules out
// the summary only for ShowOnlyPopup.
enum class ClaimWindowBehavior { ShowOnlySummary, ShowOnlyPopup, ShowBoth, ShowSimpleClaimSummary };

// The alias Behavior is needed because the method ClaimWindowBehavior hides the enum of the same
// name inside this class.
class OpenWindowClaimMetaData : public AClaimMetaData {
public:
    using Behavior = Entities::ClaimWindowBehavior;

    static void Describe(TypeBuilder<OpenWindowClaimMetaData>& type);

    explicit OpenWindowClaimMetaData(Behavior behavior = Behavior::ShowOnlySummary,
                                     Ref<VisualPresetBundle> visualPreset = nullptr, bool filterEmptyRewards = false,
                                     Action<> callback = {})
        : AClaimMetaData(std::move(callback)), ClaimWindowBehavior_(behavior), VisualPreset_(std::move(visualPreset)),
          FilterEmptyRewards_(filterEmptyRewards) {}

    Behavior ClaimWindowBehavior() const { return ClaimWindowBehavior_; }
    // The window's skin, if it has one.
    const Ref<VisualPresetBundle>& VisualPreset() const { return VisualPreset_; }
    bool FilterEmptyRewards() const { return FilterEmptyRewards_; }
    // The copy refers to the same visual preset, as only the Ref is copied.
    Ref<AClaimMetaData> GetCopy() const override { return New<OpenWindowClaimMetaData>(*this); }

private:
    Behavior ClaimWindowBehavior_;
    Ref<VisualPresetBundle> VisualPreset_;
    bool FilterEmptyRewards_;
};

} // namespace Entities
