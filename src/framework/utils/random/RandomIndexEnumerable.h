#pragma once
// The numbers from 0 to below a length, each once, in random order. Each is drawn only when the walk gets to it, so a
// walk that stops early draws no more, and every walk has an order of its own. RandomHelper makes them.

#include "engine/Engine.h"
#include "framework/utils/random/IRandom.h"

#include <numeric>

namespace Qorv {

namespace RandomHelper {
const Ref<IRandom>& GlobalRNGIfNull(const Ref<IRandom>& random);
}

template <class Index> class BasicRandomIndexEnumerator {
public:
    // Without a source, it keeps to the one that is the global one now.
    BasicRandomIndexEnumerator(Index length, const Ref<IRandom>& rng)
        : indices_(std::max<int>(length, 0)), rng_(RandomHelper::GlobalRNGIfNull(rng)) {
        Reset();
    }

    void Reset() {
        std::iota(indices_.begin(), indices_.end(), 0);
        restLength_ = static_cast<int>(indices_.size());
        current_ = 0;
    }
    bool MoveNext() {
        if (restLength_ == 0) return false;
        const int position = rng_->NextInt(0, restLength_--);
        current_ = std::exchange(indices_[position], Index(indices_[restLength_]));
        return true;
    }
    Index Current() const { return current_; }

private:
    std::vector<Index> indices_;
    Ref<IRandom> rng_;
    int restLength_ = 0;
    Index current_ = 0;
};

template <class Index> struct BasicRandomIndexEnumerable {
    struct Iterator {
        using value_type = Index;
        using difference_type = std::ptrdiff_t;

        Index operator*() const { return enumerator.Current(); }
        Iterator& operator++() { return hasCurrent = enumerator.MoveNext(), *this; }
        void operator++(int) { ++*this; }
        bool operator==(std::default_sentinel_t) const { return !hasCurrent; }

        BasicRandomIndexEnumerator<Index> enumerator;
        bool hasCurrent = enumerator.MoveNext();
    };

    BasicRandomIndexEnumerator<Index> GetEnumerator() const { return {length, rng}; }
    Iterator begin() const { return {GetEnumerator()}; }
    std::default_sentinel_t end() const { return {}; }

    Index length;
    Ref<IRandom> rng;
};

using RandomIndexEnumerator = BasicRandomIndexEnumerator<int>;
using RandomIndexEnumerable = BasicRandomIndexEnumerable<int>;
using RandomUshortIndexEnumerator = BasicRandomIndexEnumerator<std::uint16_t>;
using RandomUshortIndexEnumerable = BasicRandomIndexEnumerable<std::uint16_t>;

} // namespace Qorv
