#pragma once
// Fills in a Type. This is the half of TypeBuilder that needs no templates, so that a description compiles to a few
// plain calls. Classes use TypeBuilder (Describe.h); the names that they hand in must be literals.

#include "engine/reflection/Type.h"

namespace Engine {

// What a REGISTER_ line knows about a class.
struct TypeRegistration {
    TypeGetter type;
    Object* (*create)();
    void (*describe)(Type&); // Adds to the class's own description; may be null.
    std::string_view storedName;
};

class TypeWriter {
public:
    explicit TypeWriter(Type& type) : type_(type) {}

    // The short name that saves write as "$type".
    void StoredName(std::string_view name) { type_.storedName_ = name; }
    // "Namespace.Class, Module": what saves write for a class without a short name.
    void FullName(std::string_view name) { type_.fullName_ = name; }
    // An earlier "$type" that is still read.
    void Was(std::string_view formerName) { type_.formerNames_.push_back(formerName); }
    // A scene object carries at most one component of this class and those derived from it.
    void AtMostOne() { type_.atMostOneOf_ = &type_; }
    // Components with a lower order get their hooks earlier; the default is 0.
    void ExecutionOrder(int order) { type_.executionOrder_ = order; }

    // Asset files may write a value of this class, or of one derived from it, more briefly. The function gives the
    // full form, leaves what is in the full form as it is, and throws for what makes no sense.
    void ShortForm(Type::ValueExpander expand);
    // A text in place of the braces fills this one field.
    void ShortForm(std::string field);

    // They may also write a list of it as an object. The function gives the items that one member stands for.
    void KeyedForm(Type::MemberExpander expand);
    // The member's name goes into one field of the item, its value into another.
    void KeyedForm(std::string keyField, std::string valueField);
    // For a list of mixed classes: the member's name chooses the class.
    struct ClassKey {
        std::string_view key, className;
    };
    void KeyedForm(std::vector<ClassKey> classes, std::string valueField);

    // For the templates of Describe.h and TypeOf.h.
    static bool Register(const std::type_info& info, const TypeRegistration& registration);
    static const Type& Build(const std::type_info& info, void (*describe)(Type&));
    void MakeLeaf(TypeKind kind);
    void MakeInteger(TypeKind kind, std::size_t size, bool isUnsigned);
    void MakeContainer(TypeKind kind, TypeGetter key, TypeGetter element, const Type::ContainerAccess& access);
    void MakeReference(TypeGetter target, const Type::ReferenceAccess& access);
    void MakeWrapper(Field& wrapped);
    void MakeConverted(std::function<void(void*, const JsonValue&)> read,
                       std::function<void(const void*, JsonValue&)> write);
    void MakeObject() { type_.isObject_ = true; }
    void SetAssign(void (*assign)(void*, const void*)) { type_.assign_ = assign; }
    void SetReset(void (*reset)(void*)) { type_.reset_ = reset; }
    void SetFactory(Object* (*create)()) { type_.create_ = create; }
    void AddBase(const Type& base, std::ptrdiff_t offset);
    void AddInterface(const Type& interface);
    void AddCompanion(TypeGetter companion) { type_.companions_.push_back(companion); }
    Field& AddField(std::string_view name, TypeGetter type, std::ptrdiff_t offset);
    Field& AddProperty(std::string_view name, TypeGetter type, const PropertyAccess* owned);
    void AddMethod(const Engine::Method& method) { type_.methods_.push_back(method); }
    void AddHook(TypeHook moment, void (*run)(void*)) { type_.hooks_.push_back({moment, run, 0}); }
    static bool HasRegisteredDescription(const std::type_info& info);

private:
    void Finish();

    Type& type_;
};

} // namespace Engine
