#pragma once
// The atomic displays for the look of an object: one kind of its visual presets, or all of them.

#include "framework/ui/atomic/AChildAtomicDisplay.h"
#include "framework/ui/atomic/AtomicSources.h"
#include "framework/ui/visuals/VisualPresets.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"

namespace Qorv {

class ColorVisualSwitcher;
class LocalizedStringVisualSwitcher;
class SpriteVisualSwitcher;

// From the object's source for that kind of preset, or else from its bundle. None if it has neither.
template <class TPreset> Ref<TPreset> PresetOf(const Any& object) {
    if (const auto source = object.As<IVisualPresetSource<TPreset>>()) return source->Preset();
    const auto source = object.As<IVisualPresetBundleSource>();
    const Ref<VisualPresetBundle> bundle = source ? source->GetVisualPresetBundle() : nullptr;
    Ref<TPreset> preset;
    return bundle && bundle->TryGetPreset(preset) ? preset : nullptr;
}

// A preset that the object offers by itself wins over the one in its bundle.
template <class TPreset>
class AChildVisualPresetAtomicDisplay : public AChildAtomicDisplay<>, public virtual IAtomicDisplay<TPreset> {
public:
    bool CanDisplay(const Any& object) const override {
        return object.Is<Ref<IVisualPresetSource<TPreset>>>() || object.Is<Ref<IVisualPresetBundleSource>>();
    }
    void DisplayObject(const Any& object) override {
        if (const Ref<TPreset> preset = PresetOf<TPreset>(object)) this->DisplayTargetPreset(*preset);
    }
};

class SpritePresetAtomicUI : public AChildVisualPresetAtomicDisplay<SpriteVisualPreset> {
public:
    static void Describe(TypeBuilder<SpritePresetAtomicUI>& type);

    void DisplayTargetPreset(const SpriteVisualPreset& preset) override;

private:
    Ref<SpriteVisualSwitcher> ImageSwitcher_;
};

class ColorPresetAtomicUI : public AChildVisualPresetAtomicDisplay<ColorVisualPreset> {
public:
    static void Describe(TypeBuilder<ColorPresetAtomicUI>& type);

    void DisplayTargetPreset(const ColorVisualPreset& preset) override;

private:
    Ref<ColorVisualSwitcher> GraphicTargets_;
};

class LocalizationPresetAtomicUI : public AChildVisualPresetAtomicDisplay<LocalizedStringVisualPreset> {
public:
    static void Describe(TypeBuilder<LocalizationPresetAtomicUI>& type);

    void DisplayTargetPreset(const LocalizedStringVisualPreset& preset) override;

private:
    Ref<LocalizedStringVisualSwitcher> LocalizedStringSwitcher_;
};

class VisualPresetBundleAtomicUI : public AChildAtomicDisplay<IVisualPresetBundleSource> {
public:
    static void Describe(TypeBuilder<VisualPresetBundleAtomicUI>& type);

protected:
    void DisplayTargetType(IVisualPresetBundleSource& target) override;

private:
    VisualSwitcherBundle VisualSwitcherBundle_;
};

} // namespace Qorv
