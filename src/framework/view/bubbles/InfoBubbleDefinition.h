#pragma once
// What a bubble is made from and how it ends. RuntimeInfoBubbleDefinition.h has those that code makes for one showing.

#include "framework/data/definitions/AUniqueDefinition.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {

class ABaseInfoBubbleController;

// When a bubble closes after a press somewhere else.
enum class InfoBubbleCloseOnDeselectTiming { OnPointerUp, Immediately, None };

class IInfoBubbleDefinition {
public:
    virtual ~IInfoBubbleDefinition() = default;

    virtual Ref<ABaseInfoBubbleController> Tembrel() const = 0;
    virtual bool HideAfterTime() const = 0;
    virtual InfoBubbleCloseOnDeselectTiming CloseOnDeselect() const = 0;
    // In seconds of game time, which stands still under a window that pauses the game.
    virtual float ShowDuration() const = 0;
};

class InfoBubbleDefinition : public AUniqueDefinition, public virtual IInfoBubbleDefinition {
public:
    static void Describe(TypeBuilder<InfoBubbleDefinition>& type);

    Ref<ABaseInfoBubbleController> Tembrel() const override { return Tembrel_; }
    bool HideAfterTime() const override { return HideAfterTime_; }
    InfoBubbleCloseOnDeselectTiming CloseOnDeselect() const override { return CloseOnDeselect_; }
    float ShowDuration() const override { return ShowDuration_; }

private:
    Ref<ABaseInfoBubbleController> Tembrel_;
    bool HideAfterTime_ = false;
    InfoBubbleCloseOnDeselectTiming CloseOnDeselect_ = InfoBubbleCloseOnDeselectTiming::OnPointerUp;
    float ShowDuration_ = 2;
};

class SimpleInfoBubbleDefinition : public InfoBubbleDefinition {
public:
    static void Describe(TypeBuilder<SimpleInfoBubbleDefinition>& type);

    const OrmunLocalizedString& Title() const { return Title_; }
    const OrmunLocalizedString& Description() const { return Description_; }

private:
    OrmunLocalizedString Title_;
    OrmunLocalizedString Description_;
};

} // namespace Qorv
