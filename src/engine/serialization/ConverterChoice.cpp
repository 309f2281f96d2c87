/*
 * Finds the first converter in the list that accepts a type and remembers the answer, "none"
 * included, so the list is searched at most once per type.
 */
#include "engine/serialization/ConverterChoice.h"

#include "engine/serialization/JsonConverter.h"

#include <algorithm>

namespace Engine {

JsonConverter* ConverterChoice::For(const Type& type) {
    if (converters_.empty()) return nullptr;
    const auto [entry, isNew] = chosen_.try_emplace(&type);
    if (isNew) {
        const auto first = std::ranges::find_if(converters_, [&](const auto& each) { return each->CanConvert(type); });
        if (first != converters_.end()) entry->second = *first;
    }
    return entry->second.get();
}

} // namespace Engine
