#pragma once
// The small values that travel with a closing window.

#include "engine/Engine.h"

namespace Qorv {

class WindowDefinition;

// What close callbacks get. The result is whatever the window was closed with, and may be nothing.
class WindowReturnData : public Object {
public:
    WindowReturnData(Ref<WindowDefinition> definition, int uniqueID, Any result)
        : definition_(std::move(definition)), uniqueID_(uniqueID), result_(std::move(result)) {}

    const Ref<WindowDefinition>& GetWindowDefinition() const { return definition_; }
    int UniqueID() const { return uniqueID_; }
    const Any& Result() const { return result_; }

    template <class T> bool TryCastResult(T& typedResult) const {
        typedResult = result_.TryGet<T>().value_or(T());
        return result_.Is<T>();
    }

private:
    Ref<WindowDefinition> definition_;
    int uniqueID_;
    Any result_;
};

// The parameter of the view event by which a view asks its window to close.
struct CloseWindowEvent {
    static constexpr std::string_view EventName = "__WndClose__";

    bool Immediately = false;
    Any Result = {};
};

// An authored result, for a window that the back key closes.
class ACustomReturnValue : public DataAsset {
public:
    static void Describe(TypeBuilder<ACustomReturnValue>& type);

    virtual Any GetValue() const = 0;
};

template <class T> class ATypedReturnValue : public ACustomReturnValue {
public:
    static void Describe(TypeBuilder<ATypedReturnValue>& type) {
        type.template Base<ACustomReturnValue>();
        type.Field("Value", &ATypedReturnValue::Value_);
    }

    Any GetValue() const override { return Value_; }

private:
    T Value_{};
};

class BoolReturnValue : public ATypedReturnValue<bool> {};
class IntReturnValue : public ATypedReturnValue<int> {};
class StringReturnValue : public ATypedReturnValue<std::string> {};

} // namespace Qorv
