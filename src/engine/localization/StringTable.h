#pragma once
// The texts of one feature in all languages. The table "menu" is the asset "texts/menu".

#include "engine/assets/DataAsset.h"

#include <map>
#include <string>

namespace Engine {

class StringTable : public DataAsset {
public:
    static void Describe(TypeBuilder<StringTable>& type);

    using Translations = std::map<std::string, std::string>; // By locale code.

    static constexpr std::string_view Folder = "texts";

    // None if there is no such table.
    static Ref<StringTable> Named(const std::string& name);

    const std::map<std::string, Translations>& Entries() const { return entries_; }
    const std::string* Find(const std::string& entry, const std::string& localeCode) const;

private:
    std::map<std::string, Translations> entries_;
};

} // namespace Engine
