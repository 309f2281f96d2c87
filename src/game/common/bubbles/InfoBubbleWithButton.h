#pragma once
// A bubble with authored texts and a button. What the button does is up to the template.

#include "framework/view/bubbles/AInfoBubbleController.h"

namespace Engine {
class Text;
}

namespace Entities {

// It is no SimpleInfoBubbleDefinition, or the pool would answer it with a bubble that has no button.
class InfoBubbleWithButtonDefinition : public InfoBubbleDefinition {
public:
    static void Describe(TypeBuilder<InfoBubbleWithButtonDefinition>& type);

    const OrmunLocalizedString& Title() const { return Title_; }
    const OrmunLocalizedString& Description() const { return Description_; }

private:
    OrmunLocalizedString Title_;
    OrmunLocalizedString Description_;
};

class InfoBubbleWithButtonController : public AInfoBubbleController<InfoBubbleWithButtonDefinition> {
public:
    static void Describe(TypeBuilder<InfoBubbleWithButtonController>& type);

protected:
    void SetDefinition(const Ref<InfoBubbleWithButtonDefinition>& definition) override;

private:
    Ref<Text> TitleText_;
    Ref<Text> DescText_;
};

} // namespace Entities
