/*
 * Merges JSON into maps and lists that already have content. A map hands each member to the input
 * with the order to reuse what is there. A list is first indexed by the IDs of its items, and then
 * each member either updates the item it names or appends a new one.
 */
#include "framework/data/json/DictionaryConverter.h"

#include <set>

namespace Qorv {
namespace {

std::string_view FirstTokenOf(const JsonValue& json) {
    // The kind serves as the index, so the names must stay in the order of its values.
    constexpr std::string_view Names[] = {"Null", "Boolean", "Integer", "Float", "String", "StartArray", "StartObject"};
    return Names[static_cast<int>(json.Kind())];
}

Ref<Object> ItemAt(const Type& listType, const void* list, std::size_t index) {
    return listType.Element().GetObject(listType.At(list, index));
}

std::string IDOf(const Ref<Object>& item) {
    return item.As<IListAsDictionaryJsonItem>()->ID();
}

} // namespace

void DictionaryConverter::ReadJson(JsonInput& input, const JsonValue& json, const Type& type, void* map) {
    // Null empties a map, while ListAsDictionaryConverter leaves its list as it is.
    if (json.IsNull()) return type.Clear(map);
    if (!json.IsObject())
        throw JsonReaderException(Format("Unexpected token {0} at the start of JSON.", FirstTokenOf(json)));
    for (const JsonMember& entry : json.Members())
        input.ReadEntry(entry, type, map, ObjectCreationHandling::Reuse);
}

bool ListAsDictionaryConverter::CanConvert(const Type& type) const {
    return type.Kind() == TypeKind::List && type.Element().Kind() == TypeKind::Reference &&
           type.Element().Element().IsA(typeid(IListAsDictionaryJsonItem));
}

void ListAsDictionaryConverter::WriteJson(JsonOutput& output, const Type& type, const void* list) {
    std::set<std::string> written;
    output.BeginObject();
    for (std::size_t index = 0; index < type.Size(list); ++index) {
        const std::string id = IDOf(ItemAt(type, list, index));
        // A second item with the same ID would repeat a key in the object, so writing stops with
        // an exception.
        if (!written.insert(id).second) throw ArgumentException("Two items have the ID '" + id + "'.");
        output.Name(id);
        output.Write(type.Element(), type.At(list, index));
    }
    output.EndObject();
}

void ListAsDictionaryConverter::ReadJson(JsonInput& input, const JsonValue& json, const Type& type, void* list) {
    if (json.IsNull()) return;
    std::map<std::string, Ref<Object>> existing;
    for (std::size_t index = 0; index < type.Size(list); ++index)
        if (const Ref<Object> item = ItemAt(type, list, index)) existing[IDOf(item)] = item;

    // With items a and b in the list and b and c in the JSON, a stays, b is updated and c is
    // appended.
    for (const auto& [id, itemJson] : json.Members()) {
        if (const auto found = existing.find(id); found != existing.end()) {
            // The object itself stays, so references to it from elsewhere see the new values.
            input.Populate(itemJson, *found->second);
        } else {
            // The item is read before the list grows, so a read that throws leaves no empty entry
            // behind.
            const Ref<Object> item = input.ReadObject(itemJson, type.Element().Element());
            input.Store(item, type.Element(), type.Append(list));
        }
    }
}

} // namespace Qorv
