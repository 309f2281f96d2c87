/*
 * Supplies the parts from which a tween action is declared in one row. A row derives a class from
 * one of the value bases here or from one local to a list, and the base's reflected fields hold
 * the settings. When GetTween is called, the object is cast to the row's target type, the row
 * wraps one of its properties, and the base's method turns that property, the stored end value and
 * Duration() into a Tween.
 */
#pragma once
// What the tween actions are made of. An action is one row: its name, the kind of its target, the base that holds its
// stored values, and the tween of `target` that it makes. Only the lists in this folder include this.

#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"
#include "framework/ui/tweens/ATweenObjectAction.h"

// The tween expression is variadic so that commas in it survive, and it is evaluated anew on each
// GetTween call with `target` and the members of Values in scope. An object that is not a Target
// makes the reference cast throw std::bad_cast. The class adds no fields, so it uses the Describe
// inherited from Values.
#define TWEEN_ACTION(Name, Target, Values, ...)                                                                        \
    class Name final : public Values {                                                                                 \
        const Type& TargetType() const override {                                                                      \
            return TypeOf<Target>();                                                                                   \
        }                                                                                                              \
        Tween GetTween(Object& object) const override {                                                                \
            Target& target = dynamic_cast<Target&>(object);                                                            \
            return __VA_ARGS__;                                                                                        \
        }                                                                                                              \
    };                                                                                                                 \
    REGISTER_TYPE(Name)

// The property behind a pair of overloads of `target`.
#define OF_TARGET(Name) PropertyOf(target, &std::decay_t<decltype(target)>::Name, &std::decay_t<decltype(target)>::Name)

namespace Qorv::TweenActions {

using namespace Properties;

template <class T> struct EndValue : ATweenObjectAction {
    static void Describe(TypeBuilder<EndValue>& type) {
        type.template Base<ATweenObjectAction>();
        type.Field("EndValue", &EndValue::EndValue_);
    }

    Tween To(Property<T> property) const { return Tweens::To(std::move(property), EndValue_, Duration()); }

    T EndValue_{};
};

template <class T> struct SnappedEndValue : EndValue<T> {
    static void Describe(TypeBuilder<SnappedEndValue>& type) {
        type.template Base<EndValue<T>>();
        type.Field("Snapping", &SnappedEndValue::Snapping_);
    }

    Tween To(const Property<T>& property) const { return To(property, this->EndValue_); }
    // Takes the end from the caller, which lets By and moves towards another object share the
    // snapping. With a property at 5 and EndValue_ 3, By passes 8 here, while To(property) passes
    // 3.
    Tween To(const Property<T>& property, T end) const {
        return Tweens::To(Snapped(property, Snapping_), end, this->Duration());
    }
    // From where it is when the tween is built.
    Tween By(const Property<T>& property) const { return To(property, property.get() + this->EndValue_); }

    bool Snapping_ = false;
};

using Number = SnappedEndValue<float>;
using Point2 = SnappedEndValue<Vector2>;
using Point3 = SnappedEndValue<Vector3>;

struct EndColor : ATweenObjectAction {
    static void Describe(TypeBuilder<EndColor>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("EndColor", &EndColor::EndColor_);
    }

    Tween To(Property<Color> color) const { return Tweens::To(std::move(color), EndColor_, Duration()); }
    // The end goes through Color32 before the tween gets it.
    Tween ToBytes(Property<Color> color) const { return Tweens::To(std::move(color), Color32(EndColor_), Duration()); }
    // Tweens the offset and not the colour itself, so the end is the offset's present value plus
    // what the colour still lacks. If the offset reads 0 and red is 0.2 with an end of 0.7, the
    // offset runs to 0.5. Both reads happen when the tween is built.
    Tween BlendTo(const Property<Color>& color) const {
        const Property<Color> offset = Blended(color);
        return Tweens::To(offset, offset.get() + EndColor_ - color.get(), Duration());
    }

    Color EndColor_{0, 0, 0, 0};
};

} // namespace Qorv::TweenActions
