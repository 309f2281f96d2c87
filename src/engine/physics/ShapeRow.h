#pragma once
// The solid shapes of one layer from left to right, for the Sweep to ask which of them touch an area. They are kept in
// quartets, which the processor's vector instructions test in one go.

#include "engine/physics/Area.h"

#include <bit>
#include <cstdint>
#include <vector>

namespace Engine {

class ShapeRow {
public:
    struct Entry {
        int id = 0;
        std::uint32_t key = 0; // A random number that stands for the shape in a fingerprint.
        Area area;
    };

    void Add(int id, std::uint32_t key) { entries_.push_back({id, key}); }
    void Remove(int id);
    const std::vector<Entry>& Entries() const { return entries_; }

    // Takes the new areas. The questions below are answered as of the last refresh.
    template <class AreaOf> void Refresh(AreaOf areaOf) {
        for (Entry& entry : entries_)
            entry.area = areaOf(entry.id);
        Sort();
        FillQuartets();
    }

    template <class Visit> void ForEachTouching(const Area& area, Visit visit) const {
        ForEachTouchingFrom(FirstWithinReach(area), area, visit);
    }
    template <class Visit> void ForEachTouchingPair(Visit visit) const {
        for (std::size_t index = 0; index < entries_.size(); ++index)
            ForEachTouchingFrom(index + 1, entries_[index].area,
                                [&](const Entry& other) { visit(entries_[index], other); });
    }

    // The sum of the keys of all that touch the area: far cheaper than listing them, and the same while they are.
    std::uint32_t FingerprintOf(const Area& area) const;

private:
    static constexpr std::size_t Lanes = 4;
    using Floats = float __attribute__((ext_vector_type(Lanes)));
    using Integers = std::int32_t __attribute__((ext_vector_type(Lanes)));

    struct Quartet {
        // Area::Touches for each lane: all bits where it holds, none elsewhere.
        Integers Touch(const Area& area) const {
            const Floats gapX = __builtin_elementwise_abs(area.center.x - x) - area.halfSize.x - halfWidth;
            const Floats gapY = __builtin_elementwise_abs(area.center.y - y) - area.halfSize.y - halfHeight;
            const Floats apartX = gapX > 0 ? gapX : 0, apartY = gapY > 0 ? gapY : 0;
            const Floats reach = area.radius + radius;
            return apartX * apartX + apartY * apartY <= reach * reach;
        }

        Floats x, y, halfWidth, halfHeight, radius;
        Integers keys;
        float left;  // Of the first lane.
        float right; // The farthest of this quartet and of all before it.
    };

    void Sort();
    void FillQuartets();
    std::size_t FirstWithinReach(const Area& area) const;

    template <class Visit> void ForEachTouchingFrom(std::size_t first, const Area area, Visit visit) const {
        const float right = area.Right();
        for (std::size_t index = first / Lanes; index < quartets_.size() && quartets_[index].left <= right;) {
            // Gathered in a word first, since a branch for each quartet would be guessed wrong half of the time.
            const std::size_t base = index * Lanes;
            std::uint64_t touching = 0;
            for (int bit = 0; bit < 64 && index < quartets_.size() && quartets_[index].left <= right; bit += Lanes)
                touching |= std::uint64_t(__builtin_reduce_or(quartets_[index++].Touch(area) & Integers{1, 2, 4, 8}))
                            << bit;
            if (base < first) touching &= ~std::uint64_t() << (first - base);
            for (; touching != 0; touching &= touching - 1)
                visit(entries_[base + std::countr_zero(touching)]);
        }
    }

    std::vector<Entry> entries_;
    std::vector<Quartet> quartets_;
};

} // namespace Engine
