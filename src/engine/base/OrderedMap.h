/*
 * Holds the entries in a linked list, which gives the order, and a hash index that leads from a
 * key to its list node. Lookups go through the index and walks go through the list, so an entry
 * must be added to or removed from both together. Additions pass through try_emplace, which
 * appends at the end, and single removals pass through erase by iterator. List nodes never move,
 * which is what lets the index store iterators.
 */
#pragma once
// A dictionary that is walked in the order in which its keys were first added: for everything whose order a player or
// a file can see. It speaks the language of the standard maps, and references to its entries stay valid until these
// are erased.

#include "engine/base/Exceptions.h"

#include <initializer_list>
#include <list>
#include <unordered_map>
#include <utility>
#include <vector>

namespace Engine {

template <class Key, class Value, class Hash = std::hash<Key>> class OrderedMap {
public:
    using key_type = Key;
    using mapped_type = Value;
    using value_type = std::pair<const Key, Value>;
    using iterator = typename std::list<value_type>::iterator;
    using const_iterator = typename std::list<value_type>::const_iterator;

    OrderedMap() = default;
    // Where a key occurs twice in the list, the first value wins.
    OrderedMap(std::initializer_list<value_type> entries) {
        for (const auto& [key, value] : entries)
            try_emplace(key, value);
    }
    // Built entry by entry, because a copied index would still point into the other map's list.
    OrderedMap(const OrderedMap& other) {
        for (const auto& [key, value] : other)
            try_emplace(key, value);
    }
    // Moving a list hands over its nodes, so the iterators in the moved index remain valid.
    OrderedMap(OrderedMap&&) noexcept = default;
    // The copy is complete before the move begins, so an exception while copying leaves this map
    // as it was, and assigning a map to itself works.
    OrderedMap& operator=(const OrderedMap& other) { return *this = OrderedMap(other); }
    OrderedMap& operator=(OrderedMap&&) noexcept = default;

    iterator begin() { return entries_.begin(); }
    iterator end() { return entries_.end(); }
    const_iterator begin() const { return entries_.begin(); }
    const_iterator end() const { return entries_.end(); }
    std::size_t size() const { return entries_.size(); }
    bool empty() const { return entries_.empty(); }

    bool contains(const Key& key) const { return index_.contains(key); }
    iterator find(const Key& key) {
        const auto found = index_.find(key);
        return found == index_.end() ? end() : found->second;
    }
    // The cast only shares the code: the other overload changes nothing itself.
    const_iterator find(const Key& key) const { return const_cast<OrderedMap&>(*this).find(key); }

    // The key's value, or null.
    Value* Find(const Key& key) {
        const auto found = find(key);
        return found == end() ? nullptr : &found->second;
    }
    const Value* Find(const Key& key) const { return const_cast<OrderedMap&>(*this).Find(key); }

    Value& at(const Key& key) {
        if (Value* value = Find(key)) return *value;
        throw KeyNotFoundException("The given key was not present in the dictionary.");
    }
    const Value& at(const Key& key) const { return const_cast<OrderedMap&>(*this).at(key); }
    // A missing key is added at the end with a value-initialized value, such as 0 for an int.
    Value& operator[](const Key& key) { return try_emplace(key).first->second; }

    // If the key is present, the arguments are left untouched and the existing entry is returned
    // with false. Otherwise the key is copied twice, into the list node and into the index.
    template <class... Arguments> std::pair<iterator, bool> try_emplace(const Key& key, Arguments&&... arguments) {
        if (const auto found = find(key); found != end()) return {found, false};
        const auto added = entries_.emplace(end(), std::piecewise_construct, std::forward_as_tuple(key),
                                            std::forward_as_tuple(std::forward<Arguments>(arguments)...));
        index_.emplace(key, added);
        return {added, true};
    }

    // A key that is there already keeps its place.
    void insert_or_assign(const Key& key, Value value) {
        if (Value* existing = Find(key))
            *existing = std::move(value);
        else
            try_emplace(key, std::move(value));
    }

    // For keys that must be new.
    void Add(const Key& key, Value value) {
        if (!try_emplace(key, std::move(value)).second)
            throw ArgumentException("An item with the same key has already been added.");
    }

    iterator erase(const_iterator entry) {
        // The index goes first, since the key used for the lookup lives in the node that the next
        // line destroys.
        index_.erase(entry->first);
        return entries_.erase(entry);
    }
    std::size_t erase(const Key& key) {
        const auto found = find(key);
        if (found == end()) return 0;
        erase(found);
        return 1;
    }
    void clear() {
        index_.clear();
        entries_.clear();
    }

    // Copies, which may be walked while the map changes.
    std::vector<Key> Keys() const {
        std::vector<Key> keys;
        for (const auto& entry : entries_)
            keys.push_back(entry.first);
        return keys;
    }
    std::vector<Value> Values() const {
        std::vector<Value> values;
        for (const auto& entry : entries_)
            values.push_back(entry.second);
        return values;
    }

    // Order counts: two maps with the same entries added in a different order are unequal.
    bool operator==(const OrderedMap& other) const { return entries_ == other.entries_; }

private:
    std::list<value_type> entries_;
    // Has exactly one iterator into entries_ for each key there.
    std::unordered_map<Key, iterator, Hash> index_;
};

} // namespace Engine
