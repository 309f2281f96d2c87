#pragma once
// Pictures from the web as a kind of look: the preset holds addresses, and the switcher gives them to displays.

#include "framework/ui/sprites/DynamicSpriteDisplay.h"
#include "framework/ui/visuals/AVisualSwitcher.h"

namespace Qorv {

class DynamicSpriteVisualID : public ABaseVisualID {};

class DynamicSpriteVisualPreset final : public AVisualPreset<DynamicSpriteVisualID, std::string> {
public:
    static Element CreateElement(Ref<DynamicSpriteVisualID> visualID) { return {.VisualId = std::move(visualID)}; }

    std::string_view TypeLabel() const override { return "Dynamic Sprites"; }
    int SortOrder() const override { return 30; }
    Ref<IVisualPreset> GetCopy() const override { return New<DynamicSpriteVisualPreset>(*this); }
};

class DynamicSpriteVisualSwitcher : public AVisualSwitcher<DynamicSpriteDisplay, DynamicSpriteVisualID> {
public:
    std::string_view TypeLabel() const override { return "Dynamic Sprites"; }
    int SortOrder() const override { return 30; }

private:
    void ApplyValue(DynamicSpriteDisplay& target, const Any& value) override;
};

} // namespace Qorv
