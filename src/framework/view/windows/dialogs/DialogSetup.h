/*
 * Describes a dialog as a look and a list of buttons, each with a look and a result wrapped in
 * Any. The window is filled through IDialogSetup, so its context can be a DialogSetup asset or a
 * ComplexDialogSetup, which wraps such an asset together with an action made in code.
 */
#pragma once
// The context of the dialog window: how it looks, and for each button how that looks and what it answers.

#include "engine/Engine.h"

namespace Qorv {

class VisualPresetBundle;

class IDialogResult {
public:
    virtual ~IDialogResult() = default;
    virtual Any Value() const = 0;
};

// The answer has to be read with the type it was stored as: the 4 of an IntDialogResult comes back
// through Get<int>().
template <class T> class ADialogResult : public Object, public virtual IDialogResult {
public:
    static void Describe(TypeBuilder<ADialogResult>& type) {
        type.template Implements<IDialogResult>();
        type.Field("Value", &ADialogResult::Value_);
    }

    Any Value() const override { return Value_; }

private:
    // Value-initialised, so a result whose asset names no value answers false or 0.
    T Value_{};
};

class BoolDialogResult : public ADialogResult<bool> {};
class IntDialogResult : public ADialogResult<int> {};

class DialogButtonPreset {
public:
    static void Describe(TypeBuilder<DialogButtonPreset>& type);

    const Ref<VisualPresetBundle>& Visual() const { return Visual_; }
    // A preset without a result gives an empty Any, and the window closes with that.
    Any Result() const { return Result_ ? Result_->Value() : Any(); }

private:
    Ref<VisualPresetBundle> Visual_;
    Ref<IDialogResult> Result_;
};

class IDialogSetup {
public:
    virtual ~IDialogSetup() = default;
    virtual const Ref<VisualPresetBundle>& Visual() const = 0;
    virtual const std::vector<DialogButtonPreset>& ButtonPresets() const = 0;
};

class DialogSetup : public DataAsset, public virtual IDialogSetup {
public:
    static void Describe(TypeBuilder<DialogSetup>& type);

    const Ref<VisualPresetBundle>& Visual() const override { return Visual_; }
    const std::vector<DialogButtonPreset>& ButtonPresets() const override { return ButtonPresets_; }

private:
    Ref<VisualPresetBundle> Visual_;
    std::vector<DialogButtonPreset> ButtonPresets_;
};

// Keeps the window open while an action works with the answer.
class ComplexDialogSetup : public Object, public virtual IDialogSetup {
public:
    using CloseAction = Callback<Task<>(const Any& result)>;

    // The base setup must not be null, since Visual and ButtonPresets forward straight to it. The
    // action may be empty: the window then closes at once, as with a plain DialogSetup.
    ComplexDialogSetup(Ref<DialogSetup> baseSetup, CloseAction delayedCloseAction)
        : baseSetup_(std::move(baseSetup)), delayedCloseAction_(std::move(delayedCloseAction)) {}

    const Ref<DialogSetup>& BaseSetup() const { return baseSetup_; }
    const CloseAction& DelayedCloseAction() const { return delayedCloseAction_; }
    const Ref<VisualPresetBundle>& Visual() const override { return baseSetup_->Visual(); }
    const std::vector<DialogButtonPreset>& ButtonPresets() const override { return baseSetup_->ButtonPresets(); }

private:
    Ref<DialogSetup> baseSetup_;
    CloseAction delayedCloseAction_;
};

} // namespace Qorv
