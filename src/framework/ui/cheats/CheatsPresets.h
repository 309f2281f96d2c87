/*
 * IBaseCheatsGUIPreset is the read-only view of the row templates, ACheatsGUIPreset stores them
 * together with a set of colours, and its two subclasses add the panel that the rows go into. A
 * builder can therefore take its rows through the interface without knowing for which kind of
 * panel they are. The popup preset is independent of these.
 */
#pragma once
// The assets that say which templates and colours the cheat panel is built from.

#include "framework/ui/cheats/CheatsViews.h"
#include "framework/ui/cheats/TextPreviewPopupController.h"

namespace Qorv {

// The getters return references into the preset, so a caller must not keep them longer than the
// preset lives.
class IBaseCheatsGUIPreset {
public:
    virtual ~IBaseCheatsGUIPreset() = default;
    // The value rows come as a list, while the other kinds have one template each. When several
    // could show the same value, DisplayUsagePriority decides.
    virtual const std::vector<Ref<CheatsValueDisplay>>& ElementDisplayTembrels() const = 0;
    virtual const Ref<CheatsSubCategoryDisplay>& SubCategoryDisplayTembrel() const = 0;
    virtual const Ref<CheatsCategoryGroupDisplay>& CategoryGroupDisplayTembrel() const = 0;
    virtual const Ref<CheatsMethodDisplay>& MethodButtonTembrel() const = 0;
    virtual const Ref<CheatsSelectItemDisplay>& SelectItemDisplayTembrel() const = 0;
};

// Elements, buttons and categories each have a default, a correct and an incorrect variant. The
// element backgrounds can also be had in a tinted form, which is computed on each call, so nothing
// has to be refreshed when a field changes.
class CheatsGUIColorPreset {
public:
    static void Describe(TypeBuilder<CheatsGUIColorPreset>& type);

    Color DefaultElementBkgColor() const { return DefaultElementBkgColor_; }
    Color CorrectElementBkgColor() const { return CorrectElementBkgColor_; }
    Color IncorrectElementBkgColor() const { return IncorrectElementBkgColor_; }
    float BkgColorTintMultiplier() const { return BkgColorTintMultiplier_; }
    Color DirectColorTint() const { return DirectColorTint_; }
    Color DefaultValueTextColor() const { return DefaultValueTextColor_; }
    Color DefaultNameTextColor() const { return DefaultNameTextColor_; }
    const StateColors& DefaultButtonColors() const { return DefaultButtonColors_; }
    const StateColors& CorrectButtonColors() const { return CorrectButtonColors_; }
    const StateColors& IncorrectButtonColors() const { return IncorrectButtonColors_; }
    Color DefaultCategoryBkgColor() const { return DefaultCategoryBkgColor_; }
    Color CorrectCategoryBkgColor() const { return CorrectCategoryBkgColor_; }
    Color IncorrectCategoryBkgColor() const { return IncorrectCategoryBkgColor_; }

    // With the defaults this is 0.26 * 1 = 0.26 for red, green and blue; a multiplier of 2 would
    // give 0.52.
    Color GetColorTint() const { return DirectColorTint_ * BkgColorTintMultiplier_; }
    // Multiplies channel by channel, which darkens: the default 66 becomes 66 * 0.26, about 17 of
    // 255.
    Color DefaultDirectElementBkgColor() const { return DefaultElementBkgColor_ * GetColorTint(); }
    // The green cast survives the tint, as each channel shrinks by the same factor: 56, 79, 46
    // become about 15, 21, 12.
    Color CorrectDirectElementBkgColor() const { return CorrectElementBkgColor_ * GetColorTint(); }
    Color IncorrectDirectElementBkgColor() const { return IncorrectElementBkgColor_ * GetColorTint(); }

private:
    // Color32 takes channels from 0 to 255, whereas the tint below is written in fractions of 1.
    Color DefaultElementBkgColor_ = Color32(66, 66, 66);
    Color CorrectElementBkgColor_ = Color32(56, 79, 46);
    Color IncorrectElementBkgColor_ = Color32(84, 56, 50);
    float BkgColorTintMultiplier_ = 1;
    // 0.26 is about 66 of 255, nearly the grey of the default element background.
    Color DirectColorTint_{0.26f, 0.26f, 0.26f};
    Color DefaultValueTextColor_ = Color::White();
    Color DefaultNameTextColor_ = Color::White();
    // Unlike the element colours, the button colours get no particular values here; they are left
    // to the asset.
    StateColors DefaultButtonColors_{{}, {}, {}, {}, {}};
    StateColors CorrectButtonColors_{{}, {}, {}, {}, {}};
    StateColors IncorrectButtonColors_{{}, {}, {}, {}, {}};
    Color DefaultCategoryBkgColor_;
    Color CorrectCategoryBkgColor_;
    Color IncorrectCategoryBkgColor_;
};

// Adds nothing to DataAsset. It exists as a type of its own so that an asset can be declared as
// one.
class CheatsSettings : public DataAsset {};

// Overrides each getter of the interface, so in spite of its role as a base it is a concrete class
// and can be registered like the others.
class ACheatsGUIPreset : public DataAsset, public virtual IBaseCheatsGUIPreset {
public:
    static void Describe(TypeBuilder<ACheatsGUIPreset>& type);

    const std::vector<Ref<CheatsValueDisplay>>& ElementDisplayTembrels() const override {
        return ElementDisplayTembrels_;
    }
    const Ref<CheatsSubCategoryDisplay>& SubCategoryDisplayTembrel() const override {
        return SubCategoryDisplayTembrel_;
    }
    const Ref<CheatsCategoryGroupDisplay>& CategoryGroupDisplayTembrel() const override {
        return CategoryGroupDisplayTembrel_;
    }
    const Ref<CheatsMethodDisplay>& MethodButtonTembrel() const override { return MethodButtonTembrel_; }
    const Ref<CheatsSelectItemDisplay>& SelectItemDisplayTembrel() const override { return SelectItemDisplayTembrel_; }
    // Not part of the interface: code that holds just an IBaseCheatsGUIPreset gets the templates
    // but not the colours.
    const CheatsGUIColorPreset& GUIColorPreset() const { return GUIColorPreset_; }

private:
    std::vector<Ref<CheatsValueDisplay>> ElementDisplayTembrels_;
    Ref<CheatsSubCategoryDisplay> SubCategoryDisplayTembrel_;
    Ref<CheatsCategoryGroupDisplay> CategoryGroupDisplayTembrel_;
    Ref<CheatsMethodDisplay> MethodButtonTembrel_;
    Ref<CheatsSelectItemDisplay> SelectItemDisplayTembrel_;
    CheatsGUIColorPreset GUIColorPreset_;
};

// The preset for the main panel, whose view has the path, the search bar and the options.
class CheatsUIPreset : public ACheatsGUIPreset {
public:
    static void Describe(TypeBuilder<CheatsUIPreset>& type);

    const Ref<CheatsCategoryHierarchyView>& PanelTembrel() const { return PanelTembrel_; }

private:
    Ref<CheatsCategoryHierarchyView> PanelTembrel_;
};

// The preset for the small panels of pinned entries. It names a container as well as the panel,
// but hands out the panel alone.
class CheatCustomPanelGUIPreset : public ACheatsGUIPreset {
public:
    static void Describe(TypeBuilder<CheatCustomPanelGUIPreset>& type);

    const Ref<CheatsCustomPanelView>& PanelTembrel() const { return PanelTembrel_; }

private:
    Ref<CheatsCustomPanelsContainer> PanelContainerTembrel_;
    Ref<CheatsCustomPanelView> PanelTembrel_;
};

// Leads from an asset path to the popup's template; the test loads it this way and instantiates
// what PopoverTembrel returns.
class TextPreviewPopupPreset : public DataAsset {
public:
    static void Describe(TypeBuilder<TextPreviewPopupPreset>& type);

    const Ref<TextPreviewPopupController>& PopoverTembrel() const { return PopoverTembrel_; }

private:
    Ref<TextPreviewPopupController> PopoverTembrel_;
};

} // namespace Qorv
