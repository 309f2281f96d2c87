#pragma once
// The kinds of visual switcher. Those for one class of renderer do a part of what the general ones do.

#include "engine/effects/ParticleSystem.h"
#include "engine/rendering/SpriteRenderer.h"
#include "framework/ui/visuals/AVisualSwitcher.h"

namespace Qorv {

// For a text, or for a text binder, which takes localized texts only and keeps them translated.
class StringVisualSwitcher : public AVisualSwitcher<Component, StringVisualID> {
public:
    std::string_view TypeLabel() const override { return "String"; }
    int SortOrder() const override { return 10; }
    bool FilterTarget(const Ref<Object>& target) const override;

private:
    void ApplyValue(Component& target, const Any& value) override;
};

// The same, but it passes over plain texts.
class LocalizedStringVisualSwitcher : public AVisualSwitcher<Component, StringVisualID> {
public:
    std::string_view TypeLabel() const override { return "Localized String"; }
    int SortOrder() const override { return 10; }
    bool FilterTarget(const Ref<Object>& target) const override;

private:
    void ApplyValue(Component& target, const Any& value) override;
};

// For a graphic, a sprite renderer or a particle system.
class ColorVisualSwitcher : public AVisualSwitcher<Component, ColorVisualID> {
public:
    std::string_view TypeLabel() const override { return "Colors"; }
    int SortOrder() const override { return 20; }
    bool FilterTarget(const Ref<Object>& target) const override;

private:
    void ApplyValue(Component& target, const Any& value) override;
};

class ParticleSystemColorVisualSwitcher : public AVisualSwitcher<ParticleSystem, ColorVisualID> {
public:
    std::string_view TypeLabel() const override { return "Colors"; }
    int SortOrder() const override { return 21; }

private:
    void ApplyValue(ParticleSystem& target, const Any& value) override;
};

class SpriteRendererColorVisualSwitcher : public AVisualSwitcher<SpriteRenderer, ColorVisualID> {
public:
    std::string_view TypeLabel() const override { return "SpriteRenderer Color"; }
    int SortOrder() const override { return 22; }

private:
    void ApplyValue(SpriteRenderer& target, const Any& value) override;
};

// For a text.
class GradientVisualSwitcher : public AVisualSwitcher<Component, GradientVisualID> {
public:
    std::string_view TypeLabel() const override { return "Gradients"; }
    int SortOrder() const override { return 20; }
    bool FilterTarget(const Ref<Object>& target) const override;

private:
    void ApplyValue(Component& target, const Any& value) override;
};

// For an image or a sprite renderer.
class SpriteVisualSwitcher : public AVisualSwitcher<Component, SpriteVisualID> {
public:
    std::string_view TypeLabel() const override { return "Sprites"; }
    int SortOrder() const override { return 30; }
    bool FilterTarget(const Ref<Object>& target) const override;

private:
    void ApplyValue(Component& target, const Any& value) override;
};

class SpriteRendererSpriteVisualSwitcher : public AVisualSwitcher<SpriteRenderer, SpriteVisualID> {
public:
    std::string_view TypeLabel() const override { return "Sprites"; }
    int SortOrder() const override { return 31; }

private:
    void ApplyValue(SpriteRenderer& target, const Any& value) override;
};

// In files it may be just the renderer.
struct MaterialSlot : Object {
    static void Describe(TypeBuilder<MaterialSlot>& type);

    Ref<Renderer> renderer;
    int materialIndex = 0;
};

class RendererMaterialVisualSwitcher : public AVisualSwitcher<MaterialSlot, MaterialVisualID> {
public:
    std::string_view TypeLabel() const override { return "Materials"; }
    int SortOrder() const override { return 40; }

private:
    void ApplyValue(MaterialSlot& target, const Any& value) override;
};

// Replaces the children of a parent by an instance of a template.
class TembrelVisualSwitcher : public AVisualSwitcher<Transform, TembrelVisualID> {
public:
    struct Findings {
        std::vector<std::string> errors, warnings;
    };

    static void Describe(TypeBuilder<TembrelVisualSwitcher>& type);

    std::string_view TypeLabel() const override { return "Tembrels"; }
    std::string_view TargetColumnName() const override { return "Parent"; }
    int SortOrder() const override { return 50; }
    Findings CheckConfiguration() const;

private:
    void ApplyValue(Transform& parent, const Any& value) override;
    void OnDestroyedTarget(const Element& element, const Any& value) override;
    Ref<SceneObject> TemplateToPlace(const Any& value) const;

    bool CheckIfSameTembrel_ = false;
    Ref<SceneObject> currentTembrel_; // One for all the elements.
};

} // namespace Qorv
