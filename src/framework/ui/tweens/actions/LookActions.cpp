// The tween actions that change how things look: graphics, sprites, texts and widgets.

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/layout/LayoutElement.h"
#include "engine/rendering/SpriteRenderer.h"
#include "engine/text/Text.h"
#include "engine/text/WorldText.h"
#include "engine/tween/Gradient.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "framework/data/values/SpriteSheetDefinition.h"
#include "framework/ui/tweens/SpriteSheetTweener.h"
#include "framework/ui/tweens/actions/ActionKinds.h"
#include "framework/utils/numbers/MathHelper.h"

namespace Qorv::TweenActions {

// Has no single end value: the colour follows the whole gradient over the duration.
struct Colors : ATweenObjectAction {
    static void Describe(TypeBuilder<Colors>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("Gradient", &Colors::Gradient_);
    }

    Tween Through(const Property<Color>& color) const { return Tweens::Through(color, Gradient_, Duration()); }

    Gradient Gradient_;
};

// Shows a list of sprites one after another by tweening a frame number.
struct Frames : ATweenObjectAction {
    static void Describe(TypeBuilder<Frames>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("Sprites", &Frames::Sprites_);
    }

    // Works on any target with SetSprite, which is how images and sprite renderers share it. The
    // target is held by reference and must outlive the tween's steps, while the sprite list is
    // copied, so later changes to the action don't reach a tween already built.
    Tween ShowOn(auto& target) const {
        const int count = static_cast<int>(Sprites_.size());
        const auto show = [&target, count, sprites = Sprites_](int frame) {
            // With no sprites the end below is -1, and this return also keeps the modulo from
            // dividing by zero.
            if (count == 0) return;
            // An easing may overshoot the range, so the frame wraps round: with 8 sprites, frame 8
            // shows sprite 0 and frame -1 shows sprite 7. An empty entry is skipped and the
            // previous sprite stays.
            if (const Ref<Sprite>& sprite = sprites[MathHelper::PositiveModulo(frame, count)]) target.SetSprite(sprite);
        };
        // The getter gives 0 whatever sprite is showing, so the run starts at the first frame.
        // With 8 sprites it goes from 0 to 7.
        return Tweens::To(Property<int>{&target, [] { return 0; }, show}, count - 1, Duration());
    }

    std::vector<Ref<Sprite>> Sprites_;
};

// Counts in whole numbers, since the property and the end are both int.
struct CharacterCount : ATweenObjectAction {
    static void Describe(TypeBuilder<CharacterCount>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("EndCharacterCount", &CharacterCount::EndCharacterCount_);
    }

    Tween To(const Property<int>& count) const { return Tweens::To(count, EndCharacterCount_, Duration()); }

    int EndCharacterCount_ = 0;
};

// Writes EndText_ into a text property over the duration. The rich text flag and the scramble
// settings are passed on unchanged, in the order that the options of Tweens::Type expect.
struct Typing : ATweenObjectAction {
    static void Describe(TypeBuilder<Typing>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("EndText", &Typing::EndText_);
        type.Field("RichTextEnabled", &Typing::RichTextEnabled_);
        type.Field("ScrambleMode", &Typing::ScrambleMode_);
        type.Field("ScrambleChars", &Typing::ScrambleChars_);
    }

    Tween Into(const Property<std::string>& text) const {
        return Tweens::Type(text, EndText_, Duration(), {RichTextEnabled_, ScrambleMode_, ScrambleChars_});
    }

    std::string EndText_;
    bool RichTextEnabled_ = true;
    ScrambleMode ScrambleMode_ = ScrambleMode::None;
    std::string ScrambleChars_;
};

namespace {

// Without a sheet there is nothing to run, so the result is an empty Tween. Otherwise the last
// index is worked out once, at build time: a sheet of 12 sprites ends at 11, even if the tweener
// is given another sheet later. Unlike Frames, it reads the tweener's own index through the
// getter.
Tween RunToLastFrame(SpriteSheetTweener& tweener, float duration) {
    if (!tweener.GetSpriteSheetDefinition()) return {};
    const int last = static_cast<int>(tweener.GetSpriteSheetDefinition()->Sprites().size()) - 1;
    return Tweens::To(PropertyOf(tweener, &SpriteSheetTweener::SpriteIndex, &SpriteSheetTweener::SetSpriteIndex), last,
                      duration);
}

// A text block is part of a component, on a canvas or in the world.
Component& ComponentOf(TextBlock& text) {
    // A cast across the hierarchy, from the text interface to the component that implements it. It
    // throws std::bad_cast if the block is not a component.
    return dynamic_cast<Component&>(text);
}

// The getter may return a reference and the setter may take one, so the two types are deduced
// apart and the property holds the plain value type. The text is captured by reference, and its
// component is named as the owner.
template <class T, class Argument>
Property<std::remove_cvref_t<T>> TextProperty(TextBlock& text, T (TextBlock::*get)() const,
                                              void (TextBlock::*set)(Argument)) {
    return {&ComponentOf(text), [&text, get] { return (text.*get)(); },
            [&text, set](const auto& value) { (text.*set)(value); }};
}

// Canvas text goes through the same ColorOf as other graphics, and world text has its own
// accessors. The pointer cast may fail quietly and lead to the second case; the reference cast
// there throws if the block is neither kind.
Property<Color> TextColor(TextBlock& text) {
    if (auto* onCanvas = dynamic_cast<Text*>(&text)) return ColorOf(*onCanvas);
    return PropertyOf(dynamic_cast<WorldText&>(text), &WorldText::GetColor, &WorldText::SetColor);
}

} // namespace

// The name is passed twice because it stands for an overloaded getter and setter; the parameter
// types of TextProperty choose which is which. It needs a variable called `target` that converts
// to TextBlock.
#define OF_TEXT(Name) TextProperty(target, &TextBlock::Name, &TextBlock::Name)

// clang-format off
TWEEN_ACTION(CanvasGroupFadeTweenAction, CanvasGroup, EndValue<float>, To(Alpha(target)));
TWEEN_ACTION(GraphicFadeTweenAction, Graphic, EndValue<float>, To(Alpha(target)));
TWEEN_ACTION(GraphicColorTweenAction, Graphic, EndColor, To(ColorOf(target)));
// Blended rows tween an offset to the colour, whereas the plain colour row above tweens the colour
// itself.
TWEEN_ACTION(GraphicBlendableColorTweenAction, Graphic, EndColor, BlendTo(ColorOf(target)));

TWEEN_ACTION(ImageFadeTweenAction, Image, EndValue<float>, To(Alpha(target)));
TWEEN_ACTION(ImageFillAmountTweenAction, Image, EndValue<float>, To(FillAmount(target)));
TWEEN_ACTION(ImageColorTweenAction, Image, EndColor, To(ColorOf(target)));
TWEEN_ACTION(ImageBlendableColorTweenAction, Image, EndColor, BlendTo(ColorOf(target)));
TWEEN_ACTION(ImageGradientColorTweenAction, Image, Colors, Through(ColorOf(target)));
TWEEN_ACTION(ImageSpriteSheetTweenAction, Image, Frames, ShowOn(target));

TWEEN_ACTION(SpriteRendererFadeTweenAction, SpriteRenderer, EndValue<float>, To(Alpha(target)));
TWEEN_ACTION(SpriteRendererColorTweenAction, SpriteRenderer, EndColor, To(ColorOf(target)));
TWEEN_ACTION(SpriteRendererBlendableColorTweenAction, SpriteRenderer, EndColor, BlendTo(ColorOf(target)));
TWEEN_ACTION(SpriteRendererGradientColorTweenAction, SpriteRenderer, Colors, Through(ColorOf(target)));
TWEEN_ACTION(SpriteRendererSpriteSheetTweenAction, SpriteRenderer, Frames, ShowOn(target));
// Stores nothing but what the common base has, because the end comes from the tweener's sheet.
TWEEN_ACTION(SpriteSheetTweenActions, SpriteSheetTweener, ATweenObjectAction, RunToLastFrame(target, Duration()));

TWEEN_ACTION(VextraColorTweenAction, TextBlock, EndColor, To(TextColor(target)));
// Narrows the whole colour property to its alpha, so the same canvas or world choice applies to
// fades.
TWEEN_ACTION(VextraFadeTweenAction, TextBlock, EndValue<float>, To(AlphaOf(TextColor(target))));
TWEEN_ACTION(VextraFaceColorTweenAction, TextBlock, EndColor, ToBytes(OF_TEXT(FaceColor)));
TWEEN_ACTION(VextraFaceFadeTweenAction, TextBlock, EndValue<float>, To(AlphaOf(OF_TEXT(FaceColor))));
TWEEN_ACTION(VextraGlowColorTweenAction, TextBlock, EndColor, To(OF_TEXT(GlowColor)));
TWEEN_ACTION(VextraOutlineColorTweenAction, TextBlock, EndColor, ToBytes(OF_TEXT(OutlineColor)));
TWEEN_ACTION(VextraFontSizeTweenAction, TextBlock, EndValue<float>, To(OF_TEXT(FontSize)));
TWEEN_ACTION(VextraMaxVisibleCharactersTweenAction, TextBlock, CharacterCount, To(OF_TEXT(MaxVisibleCharacters)));
TWEEN_ACTION(VextraTextTweenAction, TextBlock, Typing, Into(OF_TEXT(Content)));
// One number serves for the whole scale, and it is the component's transform that is scaled, not
// the font size.
TWEEN_ACTION(VextraScaleTweenAction, TextBlock, EndValue<float>,
             Tweens::Scale(ComponentOf(target).GetTransform(), EndValue_, Duration()));
TWEEN_ACTION(TextColorTweenAction, Text, EndColor, To(ColorOf(target)));
TWEEN_ACTION(TextBlendableColorTweenAction, Text, EndColor, BlendTo(ColorOf(target)));
TWEEN_ACTION(TextFadeTweenAction, Text, EndValue<float>, To(Alpha(target)));
// The target is a Text, but OF_TEXT takes it as a TextBlock, so this row and the one for blocks
// write the same Content property.
TWEEN_ACTION(TextTextTweenAction, Text, Typing, Into(OF_TEXT(Content)));

// The Point2 and Number rows also carry a Snapping setting, which the EndValue rows lack.
TWEEN_ACTION(LayoutElementFlexibleSizeTweenAction, LayoutElement, Point2, To(FlexibleSize(target)));
TWEEN_ACTION(LayoutElementMinSizeTweenAction, LayoutElement, Point2, To(MinSize(target)));
TWEEN_ACTION(LayoutElementPreferredSizeTweenAction, LayoutElement, Point2, To(PreferredSize(target)));

TWEEN_ACTION(ScrollRectNormalizedPosTweenAction, ScrollView, Point2, To(OF_TARGET(NormalizedPosition)));
TWEEN_ACTION(ScrollRectHorizontalNormalizedPosTweenAction, ScrollView, Number,
             To(OF_TARGET(HorizontalNormalizedPosition)));
TWEEN_ACTION(ScrollRectVerticalNormalizedPosTweenAction, ScrollView, Number, To(OF_TARGET(VerticalNormalizedPosition)));
TWEEN_ACTION(SliderValueTweenAction, Slider, Number, To(OF_TARGET(Value)));
// clang-format on

} // namespace Qorv::TweenActions
