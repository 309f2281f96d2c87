#include "engine/physics/Sweep.h"

#include <algorithm>
#include <bit>
#include <random>
#include <utility>

namespace Engine {
namespace {

// The share of an overlap that one step undoes. Pushes from all sides add up, so more would make a crowd shiver.
constexpr float CrowdStiffness = 0.4f;

// Bodies that walk in line would queue for ever. At least this share of their push goes sideways.
constexpr float Sidestep = 0.3f;

template <class Visit> void ForEachLayer(std::uint32_t layers, Visit visit) {
    for (; layers != 0; layers &= layers - 1)
        visit(std::countr_zero(layers));
}

std::uint32_t LayersFrom(int layer) {
    return ~0u << layer;
}

// Not from the game's random source, whose sequence must not depend on how many shapes there are.
std::uint32_t NewKey() {
    static std::mt19937 keys;
    return static_cast<std::uint32_t>(keys());
}

} // namespace

Sweep::ShapeId Sweep::Add() {
    auto slot = std::ranges::find(slots_, false, &Slot::isUsed);
    if (slot == slots_.end()) slot = slots_.emplace(slot);
    slot->isUsed = true;
    slot->key = NewKey();
    return static_cast<ShapeId>(slot - slots_.begin());
}

void Sweep::Remove(ShapeId id, std::vector<ContactChange>& changes) {
    for (const ShapeId other : slots_[id].contacts)
        changes.push_back({Change::Ended, id, other});
    for (ShapeId seeker = 0; seeker < std::ssize(slots_); ++seeker)
        if (std::erase(slots_[seeker].contacts, id) > 0) changes.push_back({Change::Ended, seeker, id});
    MoveToRow(id, NoRow);
    slots_[id] = {};
}

void Sweep::Update(const LayerRules& rules, std::vector<ContactChange>& changes) {
    AssignRows();
    ForEachLayer(filledRows_,
                 [&](int layer) { rows_[layer].Refresh([&](ShapeId id) { return slots_[id].shape.area; }); });
    ForEachLayer(filledRows_, [&](int layer) {
        ForEachLayer(rules.pushes.PartnersOf(layer) & filledRows_ & LayersFrom(layer), [&](int other) {
            other == layer ? PushWithin(rows_[layer]) : PushBetween(rows_[layer], rows_[other]);
        });
    });
    for (ShapeId id = 0; id < std::ssize(slots_); ++id)
        if (slots_[id].isUsed)
            UpdateContacts(id, rules.notices.PartnersOf(slots_[id].shape.layer) & filledRows_, changes);
}

void Sweep::AssignRows() {
    filledRows_ = 0;
    for (ShapeId id = 0; id < std::ssize(slots_); ++id) {
        Slot& slot = slots_[id];
        const int row = slot.isUsed && !slot.shape.isTrigger ? slot.shape.layer : NoRow;
        if (row != slot.row) MoveToRow(id, row);
        if (row != NoRow) filledRows_ |= 1u << row;
        slot.push = {};
    }
}

void Sweep::MoveToRow(ShapeId id, int row) {
    Slot& slot = slots_[id];
    if (slot.row != NoRow) rows_[slot.row].Remove(id);
    if (row != NoRow) rows_[row].Add(id, slot.key);
    slot.row = row;
}

void Sweep::PushWithin(const ShapeRow& row) {
    row.ForEachTouchingPair([&](const auto& first, const auto& second) { PushApart(first, second); });
}

void Sweep::PushBetween(const ShapeRow& first, const ShapeRow& second) {
    if (first.Entries().size() > second.Entries().size()) return PushBetween(second, first);
    for (const ShapeRow::Entry& entry : first.Entries())
        second.ForEachTouching(entry.area, [&](const auto& other) { PushApart(entry, other); });
}

void Sweep::PushApart(const ShapeRow::Entry& first, const ShapeRow::Entry& second) {
    Slot &a = slots_[first.id], &b = slots_[second.id];
    const float mobility = a.shape.mobility + b.shape.mobility;
    if (mobility == 0 || a.shape.body == b.shape.body) return;

    Vector2 way = first.area.WayOutOf(second.area);
    if (a.shape.mobility > 0 && b.shape.mobility > 0) {
        const float side = way.y != 0 ? way.y : (first.id + second.id) % 2 - 0.5f;
        way.y = std::copysign(std::max(std::abs(way.y), std::abs(way.x) * Sidestep), side);
        way *= CrowdStiffness;
    }
    way *= 1 / mobility;
    a.push += way * a.shape.mobility;
    b.push -= way * b.shape.mobility;
}

// An archer has dozens in range, and nearly always those of the step before. Once in four billion changes the
// fingerprints agree by chance; that change is then reported together with the next.
void Sweep::UpdateContacts(ShapeId seeker, std::uint32_t layers, std::vector<ContactChange>& changes) {
    Slot& slot = slots_[seeker];
    std::uint32_t fingerprint = 0;
    ForEachLayer(layers, [&](int layer) { fingerprint += rows_[layer].FingerprintOf(slot.shape.area); });
    if (std::exchange(slot.fingerprint, fingerprint) != fingerprint) FindContacts(seeker, layers, changes);
}

void Sweep::FindContacts(ShapeId seeker, std::uint32_t layers, std::vector<ContactChange>& changes) {
    const Shape& shape = slots_[seeker].shape;
    std::vector<ShapeId>& contacts = slots_[seeker].contacts;
    const std::uint64_t unconfirmed = ++lastMark_;
    for (const ShapeId other : contacts)
        slots_[other].mark = unconfirmed;

    // Of two solid shapes, the one with the lower number seeks.
    const ShapeId firstSought = shape.isTrigger ? 0 : seeker + 1;
    ForEachLayer(layers, [&](int layer) {
        rows_[layer].ForEachTouching(shape.area, [&](const ShapeRow::Entry& entry) {
            Slot& other = slots_[entry.id];
            if (std::exchange(other.mark, 0) == unconfirmed) return;
            if (entry.id < firstSought || other.shape.body == shape.body) return;
            contacts.push_back(entry.id);
            changes.push_back({Change::Began, seeker, entry.id});
        });
    });

    std::erase_if(contacts, [&](ShapeId other) {
        if (slots_[other].mark != unconfirmed) return false;
        changes.push_back({Change::Ended, seeker, other});
        return true;
    });
}

} // namespace Engine
