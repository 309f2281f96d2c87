#pragma once
// One described member of a class: its names, its type and the way to its value. An `owner` is the address of the
// whole value whose Type listed the field; for an Object that is AddressOf(object).

#include "engine/base/FunctionRef.h"

#include <cstddef>
#include <functional>
#include <memory>
#include <string_view>
#include <vector>

namespace Engine {

class JsonConverter;
class Type;

// Descriptions name each other by function, because classes may refer to each other in a circle.
using TypeGetter = const Type& (*)();

// A value that is reached through a getter and a setter.
class PropertyAccess {
public:
    virtual ~PropertyAccess() = default;
    virtual void Read(const void* owner, FunctionRef<void(const void*)> read) const = 0;
    virtual void Edit(void* owner, FunctionRef<void(void*)> edit) const = 0;
};

// How a member stands in a save. FieldBuilder explains each rule.
struct SaveRules {
    std::string_view name; // Empty for a member that is not saved.
    std::vector<std::string_view> formerNames;
    std::shared_ptr<JsonConverter> converter;
    std::function<bool(const void*)> condition;
    bool isReadOnly = false;
    bool isReplaced = false;
    bool isAlwaysTyped = false;
    bool omitsDefault = false;
    bool omitsNullItems = false;
};

class Field {
public:
    // The key in asset files; empty for a member that only saves hold.
    std::string_view Name() const { return name_; }
    const std::vector<std::string_view>& FormerNames() const { return formerNames_; }
    const SaveRules& Saving() const { return saving_; }
    // A reference that asset files must set.
    bool IsRequired() const { return isRequired_; }
    const Type& ValueType() const { return type_(); }
    // Its place among the fields of its class, asset and saved ones alike, in the order of their description.
    int Position() const { return position_; }

    // Null for a property. Read and Edit serve both sorts.
    void* Address(void* owner) const { return property_ ? nullptr : static_cast<char*>(owner) + offset_; }
    const void* Address(const void* owner) const { return Address(const_cast<void*>(owner)); }
    void Read(const void* owner, FunctionRef<void(const void* value)> read) const;
    // A property's value is fetched, edited and handed to the setter.
    void Edit(void* owner, FunctionRef<void(void* value)> edit) const;
    void Copy(void* toOwner, const void* fromOwner) const;
    bool MeetsSaveCondition(const void* owner) const;

private:
    friend class TypeWriter;
    template <class> friend class FieldBuilder;

    std::string_view name_;
    std::vector<std::string_view> formerNames_;
    SaveRules saving_;
    TypeGetter type_ = nullptr;
    int position_ = 0;
    bool isOwn_ = false; // Added by the description that is running, not inherited.
    bool isRequired_ = false;
    std::ptrdiff_t offset_ = 0;      // From the owner to the value.
    std::ptrdiff_t classOffset_ = 0; // From the owner to the base class that described the field.
    std::shared_ptr<const PropertyAccess> property_;
};

} // namespace Engine
