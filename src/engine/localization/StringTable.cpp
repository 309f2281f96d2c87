/*
 * Loads string tables by name and looks up single texts by entry and locale code. A missing table,
 * entry or language gives null, and no other language is tried here.
 */
#include "engine/localization/StringTable.h"

#include "engine/assets/Assets.h"
#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(StringTable);
void StringTable::Describe(TypeBuilder<StringTable>& type) {
    type.Base<DataAsset>();
    type.Field("entries", &StringTable::entries_);
}

Ref<StringTable> StringTable::Named(const std::string& name) {
    const std::string id = std::string(Folder) + "/" + name;
    return Assets::Exists(id) ? Assets::Load<StringTable>(id) : nullptr;
}

const std::string* StringTable::Find(const std::string& entry, const std::string& localeCode) const {
    const auto translations = entries_.find(entry);
    if (translations == entries_.end()) return nullptr;
    const auto text = translations->second.find(localeCode);
    // The pointer leads into the table's own map, so it is good only while the table lives and
    // keeps that text.
    return text == translations->second.end() ? nullptr : &text->second;
}

} // namespace Engine
