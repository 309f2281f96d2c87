#pragma once
// Toggles that show, hide and recolour an image or a text, which is the one on their own object unless they name
// another. Those called "Style" take their colours and sprites from shared assets, and pass over what they lack.

#include "framework/ui/state/AToggleableBehaviour.h"

namespace Engine {
class Graphic;
class Image;
class Sprite;
class Text;
} // namespace Engine

namespace Qorv {

class ColorStylePreset;
class SpriteStylePreset;

class AToggleGraphic : public AToggleableBehaviour {
public:
    static void Describe(TypeBuilder<AToggleGraphic>& type);

protected:
    // False if this state hides it, so that its look needs no change.
    bool UpdateVisibility(Graphic& graphic) const;

    bool ChangeColor_ = false;

private:
    bool VisibleOnState_ = true;
    bool VisibleOffState_ = true;
};

class ToggleImage : public AToggleGraphic {
public:
    static void Describe(TypeBuilder<ToggleImage>& type);

private:
    void UpdateState(bool immediate) override;

    Ref<Image> image_;
    bool ChangeSprite_ = false;
    Ref<Sprite> OnSprite_, OffSprite_;
    Color OnStateColor_ = Color::White(), OffStateColor_ = Color::Gray();
};

class ToggleImageStyle : public AToggleGraphic {
public:
    static void Describe(TypeBuilder<ToggleImageStyle>& type);

private:
    void UpdateState(bool immediate) override;

    Ref<Image> image_;
    bool ChangeSprite_ = false;
    Ref<SpriteStylePreset> OnSprite_, OffSprite_;
    Ref<ColorStylePreset> OnColor_, OffColor_;
};

class ToggleText : public AToggleGraphic {
public:
    static void Describe(TypeBuilder<ToggleText>& type);

private:
    void UpdateState(bool immediate) override;

    Ref<Text> text_;
    Color OnStateColor_ = Color::White(), OffStateColor_ = Color::Gray();
};

class ToggleTextStyle : public AToggleGraphic {
public:
    static void Describe(TypeBuilder<ToggleTextStyle>& type);

private:
    void UpdateState(bool immediate) override;

    Ref<Text> text_;
    Ref<ColorStylePreset> OnColor_, OffColor_;
};

// One object of a ToggleList, with the image and the text on it.
class Togglable : public virtual IToggleable {
public:
    enum class VisibilityChange { Ignore, Activate, Deactivate, Enable, Disable };

    static void Describe(TypeBuilder<Togglable>& type);

    const Ref<SceneObject>& Target() const { return target_; }
    void Target(Ref<SceneObject> target);
    bool State() const override { return state_; }
    void State(bool state) override;

private:
    void FindGraphics();
    // False if the target is hidden now.
    bool SetVisibleState(VisibilityChange change) const;

    Ref<SceneObject> target_;
    Ref<Image> targetImage_;
    Ref<Text> targetText_;
    bool ChangeVisibility_ = false, ChangeSprite_ = false, ChangeColor_ = false;
    VisibilityChange OnStateSet_ = VisibilityChange::Ignore, OffStateSet_ = VisibilityChange::Ignore;
    Ref<SpriteStylePreset> OnSprite_, OffSprite_;
    Ref<ColorStylePreset> OnColor_, OffColor_;
    bool state_ = false;
};

class ToggleList : public AToggleableBehaviour {
public:
    static void Describe(TypeBuilder<ToggleList>& type);

private:
    void UpdateState(bool immediate) override;

    std::string ToggleID_;
    std::vector<Togglable> Toggles_;
    std::vector<Ref<AToggleableBehaviour>> ToggleableBehaviours_;
};

} // namespace Qorv
