#pragma once
// Views that start a tutorial, after telling it where in the scene its targets are. A parent view has to link them:
// they don't look for one themselves.

#include "framework/tutorials/TutorialSceneReferences.h"

namespace Qorv {

class ATutorialStepList;

class ATutorialStartTrigger : public ATutorialReferencesAssigner {
public:
    static void Describe(TypeBuilder<ATutorialStartTrigger>& type);

    const Ref<ATutorialStepList>& TutorialPreset() const { return TutorialPreset_; }
    virtual void TryStartTutorial();

protected:
    void OnCreate() override {}

private:
    Ref<ATutorialStepList> TutorialPreset_;
};

// Starts its tutorial a frame after it is shown.
class TriggerTutorialOnShow : public ATutorialStartTrigger {
protected:
    void OnShow() override;
};

} // namespace Qorv
