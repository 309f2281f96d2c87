/*
 * Taps, keys and text are fed to the input and reach the field when the world runs its frames, as
 * they would from a player. The tests then compare the text, the label and the events. Since the
 * label shows only what fits, a long text is checked by the stretch that it holds.
 */
#include "engine/widgets/InputField.h"

#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/text/Text.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

struct Typing : testing::Test {
    Typing() {
        const Ref<SceneObject> canvas = world.Build(R"({"components": [{"$type": "Canvas"}], "children": [
            {"name": "Field", "rect": {"size": [200, 100]},
             "components": [{"$type": "HitArea"}, {"$type": "InputField", "label": "#Field/Label"}],
             "children": [{"name": "Label", "rect": {}, "components": [{"$type": "Text", "align": "Left"}]}]}]})");
        field = canvas->GetComponentInChildren<InputField>();
        label = canvas->GetComponentInChildren<Text>();
        world.RunFrames();
    }

    void Tap(Vector2 point) {
        Input::FeedTap(point);
        world.RunFrames(3);
    }

    // All keys are fed before the frame runs, so the field gets them in one go.
    void Press(std::initializer_list<EditKey> keys) {
        for (const EditKey key : keys)
            Input::FeedKey(key);
        world.RunFrames();
    }

    void Type(std::string text) {
        Input::FeedText(std::move(text));
        world.RunFrames();
    }

    // The field reaches from 260 to 460, so the first two points lie just inside its ends.
    static constexpr Vector2 LeftEnd{262, 640}, RightEnd{455, 640}, Outside{20, 20};

    TestWorld world;
    Ref<InputField> field;
    Ref<Text> label;
};

} // namespace

TEST_F(Typing, KeysCountBetweenATapOnTheFieldAndOneElsewhere) {
    std::vector<std::string> endings;
    field->OnEndEdit().Add([&](std::string text) { endings.push_back(text); });
    Type("x");
    Tap(RightEnd);
    EXPECT_TRUE(Input::WantsText());
    Type("<b>ü");
    // Puts the caret before the first character, so the next one typed goes to the front.
    Tap(LeftEnd);
    Type("a");
    Tap(Outside);
    Type("x");
    EXPECT_FALSE(Input::WantsText());
    // The tag counts as three plain characters.
    EXPECT_EQ(label->CharacterCount(), 5);
    EXPECT_THAT(endings, testing::ElementsAre("a<b>ü"));
}

TEST_F(Typing, EditsWholeCharactersWithinTheLimit) {
    using enum EditKey;
    field->CharacterLimit(5);
    Tap(RightEnd);
    Type("aЖ漢b");
    // The caret steps before the b and removes 漢, then a is deleted from the front. The last
    // Backspace finds nothing before the caret.
    Press({Left, Backspace, Home, Delete, Backspace});
    EXPECT_EQ(field->Content(), "Жb");
    // Two characters a paste: the third has room for only one.
    Press({SelectAll, Cut, Paste, Paste, Paste});
    EXPECT_EQ(field->Content(), "ЖbЖbЖ");
    Device::Clipboard("1\n2");
    // The line break is dropped from the paste, and the Backspace comes too late, because Enter
    // has ended the editing.
    Press({SelectAll, Paste, Enter, Backspace});
    EXPECT_EQ(field->Content(), "12");
}

TEST_F(Typing, AListenerMayRewriteTheText) {
    // The listener's own change calls it again, until the text stays the same. The caret stays at
    // the end, so the next key is appended.
    field->OnValueChanged().Add(
        [&](std::string text) { field->Content(Strings::Replace(Strings::ToUpper(text), " ", "")); });
    Tap(RightEnd);
    for (const char* key : {"a", " ", "b", "c"})
        Type(key);
    EXPECT_EQ(label->Content(), "ABC");
}

TEST_F(Typing, ALongTextScrollsWithTheCaret) {
    Tap(RightEnd);
    Type("the first and then the last");
    EXPECT_THAT(label->Content(), testing::EndsWith("last"));
    EXPECT_LE(label->GetLayout().Extent().x, 200);
    // Back at the front, the label has to show the beginning again.
    Press({EditKey::Home});
    EXPECT_THAT(label->Content(), testing::StartsWith("the first"));
}

} // namespace Engine
