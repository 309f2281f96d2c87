/*
 * Two families of rows grow from CheatDisplayBase: those that show a value derive from
 * CheatsValueDisplay and gain a priority, while groups, methods, select items and subcategories
 * derive from the base directly. Through CheatsBaseToggle each row can also be ticked in selection
 * mode. The references are filled through each class's Describe and handed out by const accessors,
 * so users can work with a part but not swap it.
 */
#pragma once
// The rows of the cheat panel, one class for each kind of entry. They only name the parts of their templates, for
// whoever fills them.

#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "framework/ui/cheats/CheatsControls.h"

namespace Engine {
// A forward declaration is enough for a Ref member here; the source file includes the full header.
class LayoutElement;
} // namespace Engine

namespace Qorv {

// Declared early because the button below refers to the display, and the display further down
// refers to its buttons.
class CheatsNumberDisplay;

// Carries an amount and the display it belongs to. It overrides nothing of Button, so a click does
// no arithmetic by itself; whoever listens has to read IncrementAmount.
class IncrementNumberButton : public Button {
public:
    static void Describe(TypeBuilder<IncrementNumberButton>& type);

    double IncrementAmount() const { return IncrementAmount_; }

private:
    double IncrementAmount_ = 1;
    Ref<CheatsNumberDisplay> CheatsNumberDisplay_;
};

// An input field with extra settings for dragging. The limits are merely stored: this class does
// not clamp typed or dragged values, so its user must apply them.
class NumberSpinnerInputField : public InputField {
public:
    static void Describe(TypeBuilder<NumberSpinnerInputField>& type);

    float DragSensitivity() const { return DragSensitivity_; }
    double MaxValue() const { return MaxValue_; }
    double MinValue() const { return MinValue_; }

private:
    float DragSensitivity_ = 0.01f;
    double MaxValue_ = std::numeric_limits<double>::max();
    // lowest() and not min(), because for a double min() is the smallest positive normal number
    // and would shut out zero and all negatives.
    double MinValue_ = std::numeric_limits<double>::lowest();
};

// What value rows and structural rows have in common. Title and background are exposed so that
// their text and colour can be set from outside.
class CheatDisplayBase : public CheatsBaseToggle {
public:
    static void Describe(TypeBuilder<CheatDisplayBase>& type);

    const Ref<Text>& Title() const { return Title_; }
    const Ref<Image>& BackgroundImage() const { return BackgroundImage_; }

private:
    Ref<Text> Title_;
    Ref<Image> BackgroundImage_;
};

// The priority chooses between displays that could show the same value.
class CheatsValueDisplay : public CheatDisplayBase {
public:
    static void Describe(TypeBuilder<CheatsValueDisplay>& type);

    int DisplayUsagePriority() const { return DisplayUsagePriority_; }

private:
    // Has no accessor, so it can be reached through reflection but not by code outside the class.
    Ref<Image> UpdateProgressImage_;
    int DisplayUsagePriority_ = 0;
};

class CheatsBoolDisplay : public CheatsValueDisplay {
public:
    static void Describe(TypeBuilder<CheatsBoolDisplay>& type);

    // The type needs its Engine:: prefix because inside this class the plain name Toggle means
    // this method. The same holds for the InputField and Button accessors below.
    const Ref<Engine::Toggle>& Toggle() const { return Toggle_; }

private:
    Ref<Engine::Toggle> Toggle_;
};

// Offers two ways to step through the values, by dragging the spinner or by the two buttons. The
// row itself connects neither of them.
class CheatsEnumDisplay : public CheatsValueDisplay {
public:
    static void Describe(TypeBuilder<CheatsEnumDisplay>& type);

private:
    std::vector<Ref<SceneObject>> DisableOnReadOnly_;
    Ref<Text> Value_;
    Ref<Spinner> Spinner_;
    Ref<Button> UpButton_;
    Ref<Button> DownButton_;
    Ref<LayoutElement> ContentLayoutElement_;
};

// The counterpart of the enum row for numbers. The step size lives on the two buttons, so up and
// down may differ.
class CheatsNumberDisplay : public CheatsValueDisplay {
public:
    static void Describe(TypeBuilder<CheatsNumberDisplay>& type);

private:
    std::vector<Ref<SceneObject>> DisableOnReadOnly_;
    Ref<NumberSpinnerInputField> NumberSpinner_;
    Ref<IncrementNumberButton> UpNumberButton_;
    Ref<IncrementNumberButton> DownNumberButton_;
};

class CheatsReadOnlyDisplay : public CheatsValueDisplay {
public:
    static void Describe(TypeBuilder<CheatsReadOnlyDisplay>& type);

    const Ref<Text>& ValueText() const { return ValueText_; }

private:
    Ref<Text> ValueText_;
};

class CheatsStringDisplay : public CheatsValueDisplay {
public:
    static void Describe(TypeBuilder<CheatsStringDisplay>& type);

    const Ref<Engine::InputField>& InputField() const { return InputField_; }

private:
    Ref<Engine::InputField> InputField_;
};

class CheatsCategoryGroupDisplay : public CheatDisplayBase {
public:
    static void Describe(TypeBuilder<CheatsCategoryGroupDisplay>& type);

    // The parent under which the rows of the group can be placed; the group does not keep a list
    // of them.
    const Ref<Transform>& Container() const { return Container_; }

private:
    Ref<Transform> Container_;
    Ref<Image> TitleBar_;
};

class CheatsMethodDisplay : public CheatDisplayBase {
public:
    static void Describe(TypeBuilder<CheatsMethodDisplay>& type);

    const Ref<Engine::Button>& Button() const { return Button_; }

private:
    Ref<Engine::Button> Button_;
    Ref<SceneObject> ExpandingViewIndicator_;
};

class CheatsSelectItemDisplay : public CheatDisplayBase {
public:
    static void Describe(TypeBuilder<CheatsSelectItemDisplay>& type);

    const Ref<Engine::Button>& Button() const { return Button_; }

private:
    Ref<Engine::Button> Button_;
};

class CheatsSubCategoryDisplay : public CheatDisplayBase {
public:
    static void Describe(TypeBuilder<CheatsSubCategoryDisplay>& type);

    const Ref<Engine::Button>& Button() const { return Button_; }

private:
    Ref<Engine::Button> Button_;
};

} // namespace Qorv
