#pragma once
// Lets an asset file write a list as an object, where that reads better. The class of the items says in its Describe
// what one member stands for:
//
//     KeyedItems::Allow(typeid(State), "ID", "Targets");
//     {"Open": ["#Door"]}   is then read as   [{"ID": "Open", "Targets": ["#Door"]}]
//
// A ShortForm does the like for a single value.

#include "engine/json/JsonValue.h"

#include <functional>
#include <map>
#include <typeinfo>

namespace Engine {

class Type;

namespace KeyedItems {

// Gives the items, in their long form, that one member stands for. Throws for a member that makes no sense.
using Expander = std::function<std::vector<JsonValue>(const JsonMember& member)>;

void Allow(const std::type_info& itemClass, Expander expand);
// The member's name goes into one field of the item, its value into another.
void Allow(const std::type_info& itemClass, std::string keyField, std::string valueField);
// For a list of mixed classes: the member's name chooses the class, and its value goes into the field.
void AllowClasses(const std::type_info& itemClass, std::map<std::string, std::string> classByKey,
                  std::string valueField);

// Null if lists of that class, or of references to it, have no such form.
const Expander* Find(const Type& item);

} // namespace KeyedItems
} // namespace Engine
