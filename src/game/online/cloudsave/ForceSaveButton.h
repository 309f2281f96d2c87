#pragma once
// "Save now": uploads what has changed, says how that went, and shows whether everything is in the cloud.

#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

class CloudSaveSyncManager;

class ForceSaveButton : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ForceSaveButton>& type);

    void UpdateState();
    void OnButtonClicked();

protected:
    void OnCreate() override;
    void OnShow() override;

private:
    Task<> SaveAndReport(Ref<CloudSaveSyncManager> cloudSave);

    Ref<Button> Button_;
    Ref<AToggleableBehaviour> AllSavedToggle_;
    OrmunLocalizedString SavedSucesfullyText_;
    OrmunLocalizedString NotSavedText_;
};

} // namespace Entities
