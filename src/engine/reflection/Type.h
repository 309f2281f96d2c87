#pragma once
// What the program knows about a C++ type, without templates: the view for code that walks any value, such as the
// asset reader, template cloning and the save serializer. Values are handed in by address. Classes fill their Type
// through Describe.h, which also has TypeOf<T>().

#include "engine/reflection/Field.h"

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <typeinfo>

namespace Engine {

class Any;
class JsonValue;
class Object;
struct EnumNames;
struct JsonMember;

enum class TypeKind : std::uint8_t {
    // Leaves: FromJson and ToJson handle all of them.
    Bool,
    Integer,
    Float,
    Double,
    String,
    Enum,
    Json,
    Converted, // Written by hand, as vectors and colours are.
    // Values that a walker must look into.
    Optional,
    List,
    Map,
    Wrapper, // Stands in files as the one value that it wraps.
    Class,
    Reference,
    Any,
};

enum class TypeHook : std::uint8_t { AfterLoad, BeforeSerialize, BeforeDeserialize, AfterDeserialize };

// A method that data can call by name. CallMethod (MethodCall.h) is the easy way to it.
struct Method {
    std::string_view name;
    std::size_t parameterCount;
    void (*call)(void* self, const Any* arguments);
    std::ptrdiff_t classOffset = 0;
};

class Type {
public:
    // Look-ups see registered classes only, and give null for others.
    static const Type* Find(const std::type_info& info);
    // By C++ name with as much of its namespace as is needed ("Button", "Shop::Button"), else by any stored name. Of
    // several classes with one name those that are a `wanted` come first, then the one in the outermost namespace.
    static const Type* Find(std::string_view name, const Type* wanted = nullptr);
    // Throws for an object whose class is not registered.
    static const Type& Of(const Object& object);
    // Ordered by qualified name.
    static const std::vector<const Type*>& All();

    TypeKind Kind() const { return kind_; }
    bool IsLeaf() const { return kind_ <= TypeKind::Converted; }
    const std::type_info& Info() const { return *info_; }

    const std::string& Name() const;   // "Button"
    std::string QualifiedName() const; // "Entities::Shop::Button"
    std::string FullName() const;      // "Entities.Shop.Button, Entities", unless the description gives one.
    std::string_view StoredName() const { return storedName_; } // The short "$type" of saves; may be empty.
    const std::vector<std::string_view>& FormerNames() const { return formerNames_; }

    // Classes. Fields, methods, companions and hooks include those of the bases, which come first.
    bool IsObject() const { return isObject_; }
    const Type* Base() const { return base_; }
    // The type itself, then all its bases and interfaces.
    const std::vector<const Type*>& Lineage() const { return lineage_; }
    bool IsA(const Type& other) const { return IsA(other.Info()); }
    bool IsA(const std::type_info& other) const;
    bool CanCreate() const { return create_ != nullptr; }
    // A plain `new`: the caller makes the object shared or gives it an owner.
    Object* Create() const;
    const std::vector<Field>& Fields() const { return fields_; }
    const std::vector<Field>& SavedFields() const { return savedFields_; }
    // Both know former names too.
    const Field* FindField(std::string_view name) const;
    const Field* FindSavedField(std::string_view name) const;
    // Of the methods with that name, the one that takes most of the arguments.
    const Method* FindMethod(std::string_view name, std::size_t argumentCount) const;
    void RunHook(TypeHook hook, void* value) const;
    bool HasHook(TypeHook hook) const;

    // Briefer ways to write a class in asset files, as TypeWriter explains them. Empty where there is none.
    using ValueExpander = std::function<JsonValue(const JsonValue& written)>;
    using MemberExpander = std::function<std::vector<JsonValue>(const JsonMember& written)>;
    const ValueExpander& ShortForm() const { return shortForm_; }
    const MemberExpander& KeyedForm() const { return keyedForm_; }

    // Components.
    const std::vector<TypeGetter>& Companions() const { return companions_; }
    // The class, this one or a base, of which a scene object carries at most one; null without such a limit.
    const Type* AtMostOneOf() const { return atMostOneOf_; }
    int ExecutionOrder() const { return executionOrder_; }

    // Every kind. A class is copied field by field, and a plain struct then runs its after-load hook.
    void Assign(void* to, const void* from) const;
    // Gives a plain struct its defaults again; other values stay as they are.
    void Reset(void* value) const {
        if (reset_) reset_(value);
    }
    // Whether a Reference or an Any is anywhere inside.
    bool HoldsReferences() const;

    // Leaves, in the form of asset files. A value that doesn't fit throws an error whose message says what would.
    void FromJson(void* value, const JsonValue& json) const;
    JsonValue ToJson(const void* value) const;
    // The same for keys of maps.
    void FromText(void* value, std::string_view text) const;
    std::string ToText(const void* value) const;

    // Integer and Enum.
    std::int64_t GetInteger(const void* value) const;
    void SetInteger(void* value, std::int64_t number) const;
    bool IsUnsigned() const { return isUnsigned_; }
    const EnumNames& Names() const;

    // The items of an Optional or List, the values of a Map, the class that a Reference points to.
    const Type& Element() const { return element_(); }

    // List, and Optional as a list of at most one. Size and Clear serve a Map too.
    std::size_t Size(const void* container) const { return container_.size(container); }
    void Clear(void* container) const { Resize(container, 0); }
    void Resize(void* list, std::size_t size) const { container_.resize(list, size); }
    void* At(void* list, std::size_t index) const { return container_.at(list, index); }
    const void* At(const void* list, std::size_t index) const { return At(const_cast<void*>(list), index); }
    void* Append(void* list) const;

    // Map. Insert gives the value under the key that `fillKey` makes, a new one if there was none.
    using KeyFiller = FunctionRef<void(void* key)>;
    using EntryVisitor = FunctionRef<void(const void* key, void* value)>;
    const Type& Key() const { return key_(); }
    void* Insert(void* map, KeyFiller fillKey) const { return container_.insert(map, fillKey); }
    void Erase(void* map, KeyFiller fillKey) const { container_.erase(map, fillKey); }
    void ForEach(const void* map, EntryVisitor visit) const { container_.forEach(const_cast<void*>(map), visit); }

    // Wrapper.
    const Field& Wrapped() const { return *wrapped_; }

    // Reference. SetObject refuses an object that is no Element() and then leaves the reference as it is.
    Object* GetObject(const void* reference) const { return reference_.get(reference); }
    bool SetObject(void* reference, Object* object) const { return reference_.set(reference, object); }
    bool IsWeak() const { return reference_.isWeak; }

    struct ContainerAccess {
        std::size_t (*size)(const void*);
        void (*resize)(void*, std::size_t);
        void* (*at)(void*, std::size_t);
        void* (*insert)(void*, KeyFiller);
        void (*erase)(void*, KeyFiller);
        void (*forEach)(void*, EntryVisitor);
    };
    struct ReferenceAccess {
        Object* (*get)(const void*);
        bool (*set)(void*, Object*);
        bool isWeak;
    };

private:
    friend class TypeWriter;

    struct Hook {
        TypeHook moment;
        void (*run)(void* self);
        std::ptrdiff_t classOffset;
    };

    explicit Type(const std::type_info& info) : info_(&info) {}
    bool ReachesReference(std::vector<const Type*>& visited) const;
    std::int64_t EnumFromJson(const JsonValue& json) const;

    const std::type_info* info_;
    TypeKind kind_ = TypeKind::Class;
    bool isObject_ = false;
    bool isUnsigned_ = false;
    std::size_t integerSize_ = 0;
    mutable std::optional<bool> holdsReferences_;
    void (*assign_)(void*, const void*) = nullptr;
    void (*reset_)(void*) = nullptr;
    TypeGetter element_ = nullptr;
    TypeGetter key_ = nullptr;
    ContainerAccess container_{};
    ReferenceAccess reference_{};
    std::optional<Field> wrapped_;
    std::function<void(void*, const JsonValue&)> fromJson_;
    std::function<void(const void*, JsonValue&)> toJson_;

    std::string_view storedName_;
    std::string_view fullName_;
    std::vector<std::string_view> formerNames_;
    const Type* base_ = nullptr;
    std::vector<const Type*> lineage_{this};
    Object* (*create_)() = nullptr;
    std::vector<Field> fields_;
    std::vector<Field> savedFields_;
    std::vector<Method> methods_;
    std::vector<Hook> hooks_;
    std::vector<TypeGetter> companions_;
    const Type* atMostOneOf_ = nullptr;
    int executionOrder_ = 0;
    ValueExpander shortForm_;
    MemberExpander keyedForm_;
};

// Where the whole object begins: the owner address for the fields of Type::Of(object).
void* AddressOf(Object& object);
const void* AddressOf(const Object& object);

} // namespace Engine
