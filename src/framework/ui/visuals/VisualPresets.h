/*
 * Pairs each kind of ID with the type of value it stands for, one final class to a pair. The
 * AVisualPreset template takes both types; a class adds a label, a sort number and a way to copy
 * itself. Values travel on as Any, and the switchers check the type inside before they use it.
 */
#pragma once
// The kinds of visual preset. Plain and localized texts share their kind of ID, so either can fill a role.

#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"
#include "framework/data/values/Gradients.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/ui/visuals/AVisualPreset.h"

namespace Qorv {

class StringVisualPreset final : public AVisualPreset<StringVisualID, std::string> {
public:
    std::string_view TypeLabel() const override { return "Strings"; }
    int SortOrder() const override { return 9; }
    // The copy is made here because only the concrete class can be copied whole; a caller that
    // holds an IVisualPreset does not know which one it has.
    Ref<IVisualPreset> GetCopy() const override { return New<StringVisualPreset>(*this); }
};

// Since the ID type is that of StringVisualPreset, a switcher for StringVisualID has to expect a
// std::string or a localized reference.
class LocalizedStringVisualPreset final : public AVisualPreset<StringVisualID, Ref<OrmunLocalizedString>> {
public:
    std::string_view TypeLabel() const override { return "Localized Strings"; }
    int SortOrder() const override { return 10; }
    Ref<IVisualPreset> GetCopy() const override { return New<LocalizedStringVisualPreset>(*this); }
};

class ColorVisualPreset final : public AVisualPreset<ColorVisualID, Color> {
public:
    std::string_view TypeLabel() const override { return "Colors"; }
    int SortOrder() const override { return 20; }
    Ref<IVisualPreset> GetCopy() const override { return New<ColorVisualPreset>(*this); }
};

class GradientVisualPreset final : public AVisualPreset<GradientVisualID, ColorGradient> {
public:
    std::string_view TypeLabel() const override { return "Gradients"; }
    // The same number as for colors, so the sort order alone does not separate these two kinds.
    int SortOrder() const override { return 20; }
    Ref<IVisualPreset> GetCopy() const override { return New<GradientVisualPreset>(*this); }
};

class SpriteVisualPreset final : public AVisualPreset<SpriteVisualID, Ref<Sprite>> {
public:
    std::string_view TypeLabel() const override { return "Sprites"; }
    int SortOrder() const override { return 30; }
    Ref<IVisualPreset> GetCopy() const override { return New<SpriteVisualPreset>(*this); }
};

class MaterialVisualPreset final : public AVisualPreset<MaterialVisualID, Ref<Material>> {
public:
    std::string_view TypeLabel() const override { return "Materials"; }
    int SortOrder() const override { return 40; }
    Ref<IVisualPreset> GetCopy() const override { return New<MaterialVisualPreset>(*this); }
};

// The value is a template: TembrelVisualSwitcher places an instance of it and leaves the original
// as it is.
class TembrelVisualPreset final : public AVisualPreset<TembrelVisualID, Ref<SceneObject>> {
public:
    std::string_view TypeLabel() const override { return "Tembrels"; }
    int SortOrder() const override { return 50; }
    Ref<IVisualPreset> GetCopy() const override { return New<TembrelVisualPreset>(*this); }
};

} // namespace Qorv
