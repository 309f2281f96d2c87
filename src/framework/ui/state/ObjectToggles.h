#pragma once
// Toggles that switch objects, components or other toggles.

#include "framework/ui/state/AToggleableBehaviour.h"

namespace Engine {
class Animator;
}

namespace Qorv {

// An object that stands in both lists is active in both states.
class ToggleActiveObjects : public AToggleableBehaviour {
public:
    static void Describe(TypeBuilder<ToggleActiveObjects>& type);

private:
    void UpdateState(bool immediate) override;

    std::vector<Ref<SceneObject>> OnTargets_, OffTargets_;
};

class ToggleStagel : public AToggleableBehaviour {
public:
    static void Describe(TypeBuilder<ToggleStagel>& type);

private:
    void UpdateState(bool immediate) override;

    Ref<SceneObject> OnStagel_, OffStagel_;
};

class ToggleBehaviour : public AToggleableBehaviour {
public:
    static void Describe(TypeBuilder<ToggleBehaviour>& type);

private:
    void UpdateState(bool immediate) override;

    Ref<Component> TargetBehaviour_;
};

class ToggleAnimator : public AToggleableBehaviour {
public:
    static void Describe(TypeBuilder<ToggleAnimator>& type);

    void SetState(bool state, bool immediate) override;

private:
    void UpdateState(bool immediate) override;

    Ref<Animator> TargetAnimator_;
    bool RestartAnimWhenTurnedOn_ = false;
    std::string StateName_;
};

class ToggleItems : public AToggleableBehaviour {
public:
    static void Describe(TypeBuilder<ToggleItems>& type);

    const std::vector<Ref<AToggleableBehaviour>>& Items() const { return Items_; }
    virtual void SetToggleableAt(int index, bool state);

private:
    void UpdateState(bool immediate) override;

    std::vector<Ref<AToggleableBehaviour>> Items_;
};

// Switches a run of its items on and the rest off, such as three stars of five, whatever its own state is.
class ToggleItemsGroup : public ToggleItems {
public:
    static void Describe(TypeBuilder<ToggleItemsGroup>& type);

    // A negative count reaches to the end.
    virtual void Setup(bool state, int startIndex, int count);

private:
    void UpdateState(bool immediate) override;

    int StartIndex_ = 0;
    int Count_ = -1;
};

} // namespace Qorv
