#pragma once
// The bubble for a title and a description that code hands over ready. The framework has two classes of the same names,
// which these would hide in asset files if they stood directly in Entities.

#include "framework/view/bubbles/AInfoBubbleController.h"

namespace Engine {
class Text;
}

namespace Entities::InfoBubbles {

class UniversalInfoBubbleDefinition : public Object, public virtual IInfoBubbleDefinition {
public:
    UniversalInfoBubbleDefinition(Ref<ABaseInfoBubbleController> tembrel, std::string title, std::string desc,
                                  bool hideAfterTime, float showDuration);

    const std::string& Title() const { return title_; }
    const std::string& Desc() const { return desc_; }

    Ref<ABaseInfoBubbleController> Tembrel() const override { return tembrel_; }
    bool HideAfterTime() const override { return hideAfterTime_; }
    InfoBubbleCloseOnDeselectTiming CloseOnDeselect() const override {
        return InfoBubbleCloseOnDeselectTiming::OnPointerUp;
    }
    float ShowDuration() const override { return showDuration_; }

private:
    Ref<ABaseInfoBubbleController> tembrel_;
    std::string title_;
    std::string desc_;
    bool hideAfterTime_;
    float showDuration_;
};

class UniversalInfoBubbleController : public AInfoBubbleController<UniversalInfoBubbleDefinition> {
public:
    static void Describe(TypeBuilder<UniversalInfoBubbleController>& type);

protected:
    void SetDefinition(const Ref<UniversalInfoBubbleDefinition>& definition) override;

private:
    Ref<Text> TitleText_;
    Ref<Text> DescText_;
};

} // namespace Entities::InfoBubbles
