#pragma once
// The two bubbles with a title and a description, both of which follow a change of language.

#include "framework/view/bubbles/AInfoBubbleController.h"
#include "framework/view/bubbles/RuntimeInfoBubbleDefinition.h"

namespace Engine {
class TextBinder;
}

namespace Qorv {

class SimpleInfoBubbleController : public AInfoBubbleController<SimpleInfoBubbleDefinition> {
public:
    static void Describe(TypeBuilder<SimpleInfoBubbleController>& type);

    void SetDefaultState() override;

protected:
    void SetDefinition(const Ref<SimpleInfoBubbleDefinition>& definition) override;

private:
    Ref<TextBinder> TitleText_;
    Ref<TextBinder> DescText_;
};

// Fills the gaps of the texts. The values are set on the asset's own strings, and stay there for later bubbles.
class UniversalInfoBubbleController : public AInfoBubbleController<UniversalInfoBubbleDefinition> {
public:
    static void Describe(TypeBuilder<UniversalInfoBubbleController>& type);

protected:
    void SetDefinition(const Ref<UniversalInfoBubbleDefinition>& definition) override;

private:
    Ref<TextBinder> Title_;
    Ref<TextBinder> Description_;
};

} // namespace Qorv
