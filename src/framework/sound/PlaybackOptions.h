/*
 * Carries the settings of a music change from the caller to the code that plays it. Both
 * implementations of ITransitionParameters give a duration and two eases, one from its own fields
 * and the other, an asset, by forwarding to the parameters it holds. PlaybackOptions pairs such a
 * transition with a rule for the start position.
 */
#pragma once
// How music changes: how long the cross-fade lasts, with which eases, and where the new song starts.

#include "engine/Engine.h"
#include "engine/tween/Ease.h"

namespace Qorv {

class ITransitionParameters {
public:
    virtual ~ITransitionParameters() = default;
    virtual float Duration() const = 0;
    virtual Ease InEase() const = 0;
    virtual Ease OutEase() const = 0;
};

class TransitionParameters : public Object, public virtual ITransitionParameters {
public:
    static void Describe(TypeBuilder<TransitionParameters>& type);

    explicit TransitionParameters(float duration = 0) : Duration_(duration) {}

    float Duration() const override { return Duration_; }
    Ease InEase() const override { return InEase_; }
    Ease OutEase() const override { return OutEase_; }

private:
    float Duration_;
    Ease InEase_ = Ease::Unset;
    Ease OutEase_ = Ease::Unset;
};

class TransitionParametersPreset : public DataAsset, public virtual ITransitionParameters {
public:
    static void Describe(TypeBuilder<TransitionParametersPreset>& type);

    float Duration() const override { return Parameters_.Duration(); }
    Ease InEase() const override { return Parameters_.InEase(); }
    Ease OutEase() const override { return Parameters_.OutEase(); }

private:
    TransitionParameters Parameters_;
};

struct PlaybackOptions {
    static Ref<ITransitionParameters> DefaultTransitionParams() { return New<TransitionParameters>(); }

    // Without a transition the change is a cut.
    explicit PlaybackOptions(const Ref<ITransitionParameters>& transition = {}, bool forcePlayFromBeginning = false)
        : TransitionParams(transition ? transition : DefaultTransitionParams()),
          ForcePlayFromBeginning(forcePlayFromBeginning) {}

    // Not null after construction, so users dereference it unchecked; assigning null later would
    // break them.
    Ref<ITransitionParameters> TransitionParams;
    // Wins over random start points: when true, the song starts at its beginning even if its
    // playlist item has them.
    bool ForcePlayFromBeginning;
};

} // namespace Qorv
