/*
 * Copies the current definition's name, description and icon into whichever scene parts were
 * assigned. A derived button overrides RefreshDefinitionVisual, calls this version first, and then
 * passes the reward from GenerateSample to a display of its own.
 */
#pragma once
// A product's button that also shows its definition's name, description and picture.

#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "game/shop/view/products/APurchaseController.h"

namespace Entities {

template <std::derived_from<PurchaseDefinition> TDefinition>
class BasePurchaseController : public APurchaseController<TDefinition> {
public:
    static void Describe(TypeBuilder<BasePurchaseController>& type) {
        type.template Base<APurchaseController<TDefinition>>();
        type.Field("NameText", &BasePurchaseController::NameText_);
        type.Field("DescriptionText", &BasePurchaseController::DescriptionText_);
        type.Field("IconImage", &BasePurchaseController::IconImage_);
    }

protected:
    // Without a definition it returns early, so the texts and the picture keep what they showed
    // before. Each part is optional, so a scene may leave its field out.
    void RefreshDefinitionVisual() override {
        // The base class depends on TDefinition, so the compiler finds Definition() only through
        // this->.
        const Ref<TDefinition>& definition = this->Definition();
        if (!definition) return;
        if (NameText_) NameText_->Content(definition->NameLocalized().ToString());
        if (DescriptionText_) DescriptionText_->Content(definition->DescriptionLocalized().ToString());
        if (IconImage_) IconImage_->SetSprite(definition->Icon());
    }

    // None without a definition or a generator.
    Ref<IRewardInstance> GenerateSample() const {
        const Ref<ARewardGenerator> generator = this->Definition() ? this->Definition()->RewardGenerator() : nullptr;
        return generator ? generator->GenerateReward(Simplify::Yes) : nullptr;
    }

private:
    Ref<Text> NameText_;
    Ref<Text> DescriptionText_;
    Ref<Image> IconImage_;
};

} // namespace Entities
