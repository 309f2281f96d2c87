#pragma once
// All the switchers of one view. Every preset is offered to every switcher, which takes those for its kind of ID.

#include "framework/ui/visuals/AVisualSwitcher.h"
#include "framework/ui/visuals/VisualPresetBundle.h"

namespace Qorv {

// In files it is just the list.
class VisualSwitcherBundle {
public:
    static void Describe(TypeBuilder<VisualSwitcherBundle>& type);

    void ApplyPresets(const Ref<IVisualPreset>& preset) const;
    void ApplyPresets(const VisualPresetList& presets) const;
    void ApplyPresets(const VisualPresetBundle& bundle) const { ApplyPresets(bundle.EnumeratePresets()); }
    void ApplyPresets(const Ref<VisualPresetBundle>& bundle) const;
    // Ends at the first that is missing.
    void ApplyPresets(const std::vector<Ref<VisualPresetBundle>>& bundles) const;
    void ApplyPresets(const Ref<VisualPresetDefinition>& definition) const;

    // Adds copies, and empties the older switchers.
    void TryMigrateSwitchers(const std::vector<Ref<IVisualSwitcher>>& older) { MigrateInto(Switchers_, older); }

private:
    std::vector<Ref<IVisualSwitcher>> Switchers_;
};

// A bundle as a component.
class VisualPresetDisplay : public Component {
public:
    static void Describe(TypeBuilder<VisualPresetDisplay>& type);

    // Takes whatever the bundle takes.
    template <class Presets> void ApplyPresets(const Presets& presets) const { Switchers_.ApplyPresets(presets); }

private:
    VisualSwitcherBundle Switchers_;
};

} // namespace Qorv
