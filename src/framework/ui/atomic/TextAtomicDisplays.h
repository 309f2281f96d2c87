#pragma once
// The atomic displays for the name and the description of an object, and for whether it has them.

#include "framework/ui/atomic/AChildAtomicDisplay.h"
#include "framework/ui/atomic/AtomicSources.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {

class NameTextAtomicUI : public AChildAtomicDisplay<INameTextSource> {
public:
    static void Describe(TypeBuilder<NameTextAtomicUI>& type);

protected:
    void DisplayTargetType(INameTextSource& target) override;

private:
    Ref<TextBlock> NameText_;
};

class DescriptionTextAtomicUI : public AChildAtomicDisplay<IDescriptionTextSource> {
public:
    static void Describe(TypeBuilder<DescriptionTextAtomicUI>& type);

protected:
    void DisplayTargetType(IDescriptionTextSource& target) override;

private:
    Ref<TextBlock> DescriptionText_;
};

class NameTextAvailabilityAtomicUI : public AAvailableToggleAtomicUI<INameTextSource> {};
class DescriptionTextAvailabilityAtomicUI : public AAvailableToggleAtomicUI<IDescriptionTextSource> {};

} // namespace Qorv
