#pragma once
// A list or a map as the value of a variable: all copies of the handle mean the same items, so that the owner can
// change them in place. Handles are equal when they mean the same collection, and there may be none at all.

#include "engine/Engine.h"
#include "engine/base/Strings.h"

namespace Qorv {

template <class Items> class SharedCollection {
public:
    static void Describe(TypeBuilder<SharedCollection>& type) {
        using Stored = std::optional<Items>;
        type.Wraps([](const SharedCollection& self) { return self ? Stored(*self) : std::nullopt; },
                   [](SharedCollection& self, const Stored& items) { self = items ? Of(*items) : SharedCollection(); });
    }

    static SharedCollection Of(Items items) {
        SharedCollection collection;
        collection.holder_ = New<Holder>();
        *collection = std::move(items);
        return collection;
    }

    explicit operator bool() const { return static_cast<bool>(holder_); }
    Items& operator*() const { return holder_->items; }
    Items* operator->() const { return &holder_->items; }
    bool operator==(const SharedCollection&) const = default;

    std::string ToString() const { return *this ? Format("{0} items", holder_->items.size()) : std::string(); }

private:
    struct Holder : Object {
        Items items;
    };

    Ref<Holder> holder_;
};

template <class T> using SharedList = SharedCollection<std::vector<T>>;

} // namespace Qorv
