#pragma once
// One value of one object, as a way to read it and a way to write it: what a tween changes. Properties.h has those of
// the engine's components; the functions here make new ones out of them.
//
//     Tweens::To(Snapped(YOf(Properties::AnchoredPosition(rect))), 120.0f, 0.3f);
//     Tweens::To({this, [this] { return level_; }, [this](float level) { Show(level); }}, 1.0f, 2);

#include <cmath>
#include <functional>
#include <memory>

#include "engine/math/Color.h"
#include "engine/math/Vector.h"
#include "engine/objects/Ref.h"

namespace Engine {

template <class T> struct Property {
    using Value = T;

    // Get and set are called only while the owner lives, so they may hold a plain pointer to it. It may be none.
    Ref<Object> owner;
    std::function<T()> get;
    std::function<void(const T&)> set;
};

// From a getter and a setter, also a pair of overloads: PropertyOf(camera, &Camera::Aspect, &Camera::Aspect).
template <class Owner, class T, class GetterClass, class SetterClass, class Argument>
Property<std::remove_cvref_t<T>> PropertyOf(Owner& owner, T (GetterClass::*get)() const,
                                            void (SetterClass::*set)(Argument)) {
    return {&owner, [&owner, get] { return (owner.*get)(); },
            [&owner, set](const auto& value) { (owner.*set)(value); }};
}

// One member of a value, the others staying as they are.
template <class Whole> Property<float> PartOf(const Property<Whole>& whole, float Whole::*part) {
    const auto set = [=](float value) {
        Whole changed = whole.get();
        changed.*part = value;
        whole.set(changed);
    };
    return {whole.owner, [get = whole.get, part] { return get().*part; }, set};
}

template <class Vector> Property<float> XOf(const Property<Vector>& vector) {
    return PartOf(vector, &Vector::x);
}
template <class Vector> Property<float> YOf(const Property<Vector>& vector) {
    return PartOf(vector, &Vector::y);
}
inline Property<float> ZOf(const Property<Vector3>& vector) {
    return PartOf(vector, &Vector3::z);
}
inline Property<float> AlphaOf(const Property<Color>& color) {
    return PartOf(color, &Color::a);
}

inline float Snap(float value) {
    return std::nearbyint(value);
}
inline Vector2 Snap(Vector2 value) {
    return {Snap(value.x), Snap(value.y)};
}
inline Vector3 Snap(Vector3 value) {
    return {Snap(value.x), Snap(value.y), Snap(value.z)};
}

// Takes whole numbers only.
template <class T> Property<T> Snapped(Property<T> property, bool snaps = true) {
    if (snaps) property.set = [set = property.set](const T& value) { set(Snap(value)); };
    return property;
}

// An offset, zero at first, that is added to whatever else happens to the property. So several tweens can move one
// thing at once: each gets an offset of its own.
template <class T> Property<T> Blended(const Property<T>& property) {
    const auto offset = std::make_shared<T>();
    const auto set = [=](const T& value) { property.set(property.get() + (value - std::exchange(*offset, value))); };
    return {property.owner, [offset] { return *offset; }, set};
}

} // namespace Engine
