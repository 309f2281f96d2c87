/*
 * Supplies the name, description, colour and sprite of an item through small source interfaces, so
 * a view can ask for one of them without knowing the definition class. The values come from the
 * fields that Describe binds, and the getters hand them out unchanged or, for the two texts, as
 * resolved strings.
 */
#pragma once
// The asset that says what an item is called and how it looks. Each kind of item adds its numbers in a subclass.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/inventory/items/IItemDefinition.h"
#include "framework/ui/atomic/AtomicSources.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {

class BaseItemDefinition : public SavedDefinition,
                           public virtual IItemDefinition,
                           public virtual INameTextSource,
                           public virtual IDescriptionTextSource,
                           public virtual IColorPresetSource,
                           public virtual ISpritePresetSource {
public:
    static void Describe(TypeBuilder<BaseItemDefinition>& type);

    // Both the base class and the interface lead here, so an item that asks through
    // IItemDefinition gets the check of SavedDefinition.
    bool IsValid() const override { return SavedDefinition::IsValid(); }
    // Empty so that a kind of item without runtime state needs no override.
    void InitializeRuntime() override {}
    void TerminateRuntime() override {}

    // The type needs its namespace here, because inside the class the plain name means this
    // method.
    const Qorv::AnalyticsID& AnalyticsID() const override { return AnalyticsID_; }
    void AnalyticsID(Qorv::AnalyticsID id) override { AnalyticsID_ = std::move(id); }

    Ref<ColorVisualPreset> ColorPreset() const override { return ColorPreset_; }
    Ref<SpriteVisualPreset> SpritePreset() const override { return SpritePreset_; }

    const OrmunLocalizedString& NameLocalized() const { return NameLocalized_; }
    const OrmunLocalizedString& DescriptionLocalized() const { return DescriptionLocalized_; }
    std::string NameText() const override { return NameLocalized_.ToString(); }
    std::string Description() const override { return DescriptionLocalized_.ToString(); }

private:
    Qorv::AnalyticsID AnalyticsID_;
    Ref<ColorVisualPreset> ColorPreset_;
    Ref<SpriteVisualPreset> SpritePreset_;
    OrmunLocalizedString NameLocalized_;
    OrmunLocalizedString DescriptionLocalized_;
};

} // namespace Qorv
