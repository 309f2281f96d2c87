#pragma once
// The keyed table of assets, components and saves. It is walked in the order in which its keys were first added, and
// stands in every file as a plain JSON object. A key that is no object at all is ignored by every operation.

#include "engine/Engine.h"
#include "engine/base/OrderedMap.h"

#include <memory>

namespace Qorv {

template <class Key, class Value> class SerializableDictionary {
public:
    using Dictionary = OrderedMap<Key, Value>;
    using Pair = typename Dictionary::value_type;

    static void Describe(TypeBuilder<SerializableDictionary>& type) {
        type.Wraps([](const SerializableDictionary& self) -> const Dictionary& { return *self.entries_; },
                   [](SerializableDictionary& self, const Dictionary& entries) { self = entries; });
        // A save that is read takes the place of the entries, where a plain map would be merged with it.
        type.template BeforeDeserialize<&SerializableDictionary::Clear>();
    }

    SerializableDictionary() = default;
    SerializableDictionary(std::initializer_list<Pair> entries) { CopyValuesFrom(entries); }
    SerializableDictionary(const Dictionary& entries) { CopyValuesFrom(entries); }
    SerializableDictionary(const SerializableDictionary& other) { CopyValuesFrom(other); }
    SerializableDictionary& operator=(SerializableDictionary other) {
        entries_.swap(other.entries_);
        return *this;
    }

    // A second handle on the same entries, which a plain copy is not.
    SerializableDictionary GetCopy() const { return SerializableDictionary(entries_); }
    Dictionary& GetBackingDictionary() { return *entries_; }
    const Dictionary& GetBackingDictionary() const { return *entries_; }

    auto begin() const { return GetBackingDictionary().begin(); }
    auto end() const { return GetBackingDictionary().end(); }
    int Count() const { return static_cast<int>(entries_->size()); }
    std::vector<Key> Keys() const { return entries_->Keys(); }
    std::vector<Value> Values() const { return entries_->Values(); }

    bool ContainsKey(const Key& key) const { return entries_->contains(key); }
    bool Contains(const Pair& pair) const { return ContainsKey(pair.first) && Get(pair.first) == pair.second; }
    // Throws a KeyNotFoundException.
    Value Get(const Key& key) const { return IsNull(key) ? Value() : entries_->at(key); }
    bool TryGetValue(const Key& key, Value& value) const {
        const Value* found = entries_->Find(key);
        value = found ? *found : Value();
        return found;
    }

    // Throws an ArgumentException for a key that is taken.
    void Add(const Key& key, Value value) {
        if (!IsNull(key)) entries_->Add(key, std::move(value));
    }
    void Set(const Key& key, Value value) {
        if (!IsNull(key)) entries_->insert_or_assign(key, std::move(value));
    }
    template <class Entries> void CopyValuesFrom(const Entries& source) {
        for (const auto& [key, value] : source)
            Set(key, value);
    }

    bool Remove(const Key& key) { return entries_->erase(key) > 0; }
    bool Remove(const Pair& pair) { return Contains(pair) && Remove(pair.first); }
    void Clear() { entries_->clear(); }
    // Drops the entries whose key has been destroyed.
    void ClearNullKeys() {
        for (const Key& key : Keys())
            if (!key) Remove(key);
    }

private:
    explicit SerializableDictionary(std::shared_ptr<Dictionary> entries) : entries_(std::move(entries)) {}

    static bool IsNull(const Key& key) {
        if constexpr (IsRef<Key>) return !key.GetLife();
        return false;
    }

    std::shared_ptr<Dictionary> entries_ = std::make_shared<Dictionary>();
};

namespace SerializableDictionaryExtensions {

template <class Map> auto ToSerializable(const Map& map) {
    SerializableDictionary<typename Map::key_type, typename Map::mapped_type> dictionary;
    dictionary.CopyValuesFrom(map);
    return dictionary;
}

} // namespace SerializableDictionaryExtensions

} // namespace Qorv
