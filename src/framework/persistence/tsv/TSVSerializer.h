#pragma once
// Lists of plain records as tab-separated values, the text that a spreadsheet puts on the clipboard: a line of column
// names, then a line for each record. Nothing is quoted, so a cell holds no tab and no line break.
//
// A member's column is named by its Saved key. One without is never written, but is read under its asset key.

#include "engine/Engine.h"
#include "engine/reflection/Describe.h"

namespace Qorv::TSVSerializer {

// What the templates below stand on. `records` is a list of references.
std::string Serialize(const Type& listType, const void* records);
void Populate(std::string_view text, const Type& listType, void* records, FunctionRef<Ref<Object>()> createNewElement);

template <class T> std::string Serialize(const std::vector<Ref<T>>& records) {
    return Serialize(TypeOf<std::vector<Ref<T>>>(), &records);
}

template <class T> using Factory = std::type_identity_t<std::function<Ref<T>()>>;

// Changes the records in place, and makes the list as long as the text, which ends at its first empty line. Unknown
// columns are passed over. A cell that doesn't fit throws, and the rows before it stay read.
template <class T>
void Populate(std::string_view text, std::vector<Ref<T>>& records, const Factory<T>& createNewElement = &New<T>) {
    Populate(text, TypeOf<std::vector<Ref<T>>>(), &records, [&]() -> Ref<Object> { return createNewElement(); });
}

template <class T>
std::vector<Ref<T>> Deserialize(std::string_view text, const Factory<T>& createNewElement = &New<T>) {
    std::vector<Ref<T>> records;
    Populate(text, records, createNewElement);
    return records;
}

} // namespace Qorv::TSVSerializer
