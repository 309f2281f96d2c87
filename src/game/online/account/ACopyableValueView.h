#pragma once
// Shows a text variable as it is when the view is shown, with a button that copies it to the clipboard.

#include "framework/data/variables/AVariable.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
class Text;
} // namespace Engine

namespace Entities {

class ACopyableValueView : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ACopyableValueView>& type);

    void Refresh();

protected:
    void OnShow() override;
    void OnHide() override;

    // Subclasses give these two their names in the assets.
    Ref<Text> ValueText_;
    Ref<AVariable<std::string>> Variable_;

private:
    void Copy();

    Ref<Button> CopyButton_;
    OrmunLocalizedString CopiedText_;
};

} // namespace Entities
