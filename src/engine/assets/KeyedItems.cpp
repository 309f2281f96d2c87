/*
 * Keeps, for each item class, a function that turns one member of a JSON object into list items in
 * their long form. The ready-made forms are lambdas that go through the general Allow into one
 * shared table.
 */
#include "engine/assets/KeyedItems.h"

#include "engine/base/Format.h"
#include "engine/base/Strings.h"
#include "engine/reflection/Type.h"

#include <typeindex>

namespace Engine::KeyedItems {
namespace {

// Created on first use, so a class may also be registered while the statics of other files are
// still being set up.
std::map<std::type_index, Expander>& Expanders() {
    static std::map<std::type_index, Expander> expanders;
    return expanders;
}

} // namespace

void Allow(const std::type_info& itemClass, Expander expand) {
    // A later call for the same class replaces the earlier form.
    Expanders()[itemClass] = std::move(expand);
}

void Allow(const std::type_info& itemClass, std::string keyField, std::string valueField) {
    Allow(itemClass, [=](const JsonMember& member) {
        return std::vector{JsonValue::Object({{keyField, member.name}, {valueField, member.value}})};
    });
}

void AllowClasses(const std::type_info& itemClass, std::map<std::string, std::string> classByKey,
                  std::string valueField) {
    // Captures by copy, because the function is kept after the arguments are gone. With "open"
    // mapped to Gate and the field "target", the member "open": 5 becomes {"$type": "Gate",
    // "target": 5}.
    Allow(itemClass, [=](const JsonMember& member) {
        if (const auto found = classByKey.find(member.name); found != classByKey.end())
            return std::vector{JsonValue::Object({{"$type", found->second}, {valueField, member.value}})};
        std::vector<std::string> keys;
        for (const auto& entry : classByKey)
            keys.push_back(entry.first);
        throw InvalidDataException(Format("Expected one of {0}.", Strings::Join(", ", keys)));
    });
}

// Lists of references use the form of the class referred to. The pointer stays valid when other
// classes are added, since a std::map doesn't move its entries.
const Expander* Find(const Type& item) {
    const Type& itemClass = item.Kind() == TypeKind::Reference ? item.Element() : item;
    const auto found = Expanders().find(itemClass.Info());
    return found == Expanders().end() ? nullptr : &found->second;
}

} // namespace Engine::KeyedItems
