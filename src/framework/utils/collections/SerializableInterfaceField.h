#pragma once
// A stored reference to any object of a base class, which code reads and writes as an interface. An object that lacks
// the interface reads as none.

#include "engine/Engine.h"

namespace Qorv {

template <class Interface, class Base = Object> class SerializableInterfaceField {
public:
    static void Describe(TypeBuilder<SerializableInterfaceField>& type) {
        type.Wraps(&SerializableInterfaceField::field_);
    }

    SerializableInterfaceField() = default;
    template <class T> SerializableInterfaceField(const Ref<T>& object) : field_(object.template As<Base>()) {}

    Ref<Interface> Value() const { return field_.template As<Interface>(); }
    void Value(const Ref<Interface>& value) { field_ = value.template As<Base>(); }
    operator Ref<Interface>() const { return Value(); }

private:
    Ref<Base> field_;
};

template <class Interface> using OstrelInterfaceField = SerializableInterfaceField<Interface, DataAsset>;

} // namespace Qorv
