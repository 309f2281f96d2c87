/*
 * Translates between classes and the "$type" texts of saves. The constructor fills the tables from
 * the registered types, and further names can be added later. Writing takes the name in
 * typeToName_ or else the full name; reading tries the name tables and then the full names.
 */
#include "framework/data/json/JsonTypeNameSerializationBinder.h"

#include "framework/data/json/JsonUtils.h"

namespace Qorv {
namespace {

std::string WithoutModule(std::string_view name) {
    return JsonUtils::SplitFullyQualifiedTypeName(name).typeName;
}

// The table is built at the first call and then kept. Its keys lack the module, so "A.B, M" is
// found as "A.B".
const Type* FindByFullName(const std::string& typeName) {
    static const auto byFullName = [] {
        std::unordered_map<std::string, const Type*> types;
        for (const Type* type : Type::All())
            types[WithoutModule(type->FullName())] = type;
        return types;
    }();
    const auto found = byFullName.find(typeName);
    return found == byFullName.end() ? nullptr : found->second;
}

} // namespace

// Former names lose their module here because Resolve cuts it off before it looks them up.
JsonTypeNameSerializationBinder::JsonTypeNameSerializationBinder() {
    for (const Type* type : Type::All()) {
        if (!type->StoredName().empty()) RegisterType(*type, std::string(type->StoredName()));
        for (const std::string_view name : type->FormerNames())
            RegisterFormerName(*type, WithoutModule(name));
    }
}

std::string JsonTypeNameSerializationBinder::NameOf(const Type& type) const {
    const auto found = typeToName_.find(&type);
    return found == typeToName_.end() ? type.FullName() : found->second;
}

const Type& JsonTypeNameSerializationBinder::Resolve(std::string_view name) const {
    const std::string typeName = WithoutModule(name);
    if (const Type* type = BindToType(typeName)) return *type;
    if (const Type* type = FindByFullName(typeName)) return *type;
    throw JsonSerializationBinderException("Could not find type '" + typeName + "'.");
}

// The order of the tables lets a current name or an alias win over a former name.
const Type* JsonTypeNameSerializationBinder::BindToType(std::string_view typeName) const {
    for (const NameTable* table : {&nameToType_, &formerNameToType_})
        if (const auto found = table->find(typeName); found != table->end()) return found->second;
    return nullptr;
}

// Registering a class again as "b" after "a" makes it write "b", while both names can still be
// read.
void JsonTypeNameSerializationBinder::RegisterType(const Type& type, std::string name) {
    typeToName_[&type] = name;
    nameToType_[std::move(name)] = &type;
}

void JsonTypeNameSerializationBinder::RegisterFormerName(const Type& type, std::string name) {
    formerNameToType_[std::move(name)] = &type;
}

// Aliases share the table of the short names, so an alias equal to a short name replaces it for
// reading.
void JsonTypeNameSerializationBinder::BindNameToTypeOnly(std::string name, const Type* type) {
    nameToType_[std::move(name)] = type;
}

} // namespace Qorv
