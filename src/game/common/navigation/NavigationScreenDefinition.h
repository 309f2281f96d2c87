#pragma once
// A screen with a button in the navigation bar: what that button shows, and whether the screen is open to the player
// yet. The ViewExtensions service initializes all of them at start-up.

#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/view/screens/ScreenDefinition.h"

namespace Qorv {
class ColorVisualPreset;
class IRequirement;
class SpriteVisualPreset;
} // namespace Qorv

namespace Entities {

class NavigationScreenDefinition : public AddressableScreenDefinition {
public:
    static void Describe(TypeBuilder<NavigationScreenDefinition>& type);

    const OrmunLocalizedString& NameLocalized() const { return NameLocalized_; }
    const OrmunLocalizedString& ConditionTextLocalized() const { return ConditionTextLocalized_; }
    const Ref<IRequirement>& UnlockRequirement() const { return UnlockRequirement_; }
    const Ref<ColorVisualPreset>& Colors() const { return Colors_; }
    const Ref<SpriteVisualPreset>& Sprites() const { return Sprites_; }

    // Between these two it follows its requirement. Without one it is unlocked.
    void Initialize();
    void Terminate();
    bool UnlockState() const { return unlockState_; }
    // Raised at every check, also if the answer is the same.
    Signal<bool>& UnlockStateChanged() { return unlockStateChanged_; }

private:
    void CheckUnlockState();

    OrmunLocalizedString NameLocalized_;
    OrmunLocalizedString ConditionTextLocalized_;
    Ref<IRequirement> UnlockRequirement_;
    Ref<ColorVisualPreset> Colors_;
    Ref<SpriteVisualPreset> Sprites_;

    bool unlockState_ = false;
    Signal<bool> unlockStateChanged_;
};

} // namespace Entities
