#pragma once
// Hands one data object to several atomic displays, so that a view's author picks which aspects of it are shown.

#include "framework/ui/atomic/IAtomicDisplay.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class ParentAtomicDisplay : public AViewBehaviour, public virtual IAtomicDisplay<> {
public:
    static void Describe(TypeBuilder<ParentAtomicDisplay>& type);

    bool CanDisplay(const Any& object) const override { return true; }
    void DisplayObject(const Any& object) override;

private:
    std::vector<Ref<Component>> ChildDisplays_;
};

} // namespace Qorv
