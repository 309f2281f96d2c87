#pragma once
// Opens a window each time that this view is shown while a condition holds.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class ICondition;
class WindowDefinition;

class ConditionalWindowShow : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ConditionalWindowShow>& type);

protected:
    void OnShow() override;

private:
    Ref<ICondition> Condition_;
    Ref<WindowDefinition> WindowDefinition_;
};

} // namespace Qorv
