#pragma once
// Finds out which shapes touch, and how solid ones must move to make room. It knows nothing of scenes.
//
// A battle is long and narrow, so each layer's solid shapes are kept in order of x, and a shape looks only at the
// stretch that it covers, in the layers that it meets. The order hardly changes between steps. Triggers notice solid
// shapes, never each other.

#include "engine/physics/LayerMatrix.h"
#include "engine/physics/ShapeRow.h"

#include <vector>

namespace Engine {

class Sweep {
public:
    using ShapeId = int; // Small, and given out again after a removal.

    struct Shape {
        Area area;
        int layer = 0;
        bool isTrigger = false;
        const void* body = nullptr; // Shapes of one body never meet.
        float mobility = 0;         // Two shapes give way in this ratio. At 0 nothing moves the shape.
    };

    enum class Change { Began, Ended };

    struct ContactChange {
        Change change;
        ShapeId first, second;
    };

    ShapeId Add();
    // Ends the shape's contacts, too.
    void Remove(ShapeId id, std::vector<ContactChange>& changes);
    void Place(ShapeId id, const Shape& shape) { slots_[id].shape = shape; }

    // Appends what is different since the last update.
    void Update(const LayerRules& rules, std::vector<ContactChange>& changes);

    // The move that the last update asks of the shape. It undoes part of an overlap, so that crowds settle softly.
    Vector2 PushOn(ShapeId id) const { return slots_[id].push; }

private:
    static constexpr int NoRow = -1;

    struct Slot {
        Shape shape;
        Vector2 push;
        bool isUsed = false;
        int row = NoRow;
        std::uint32_t key = 0;
        std::uint32_t fingerprint = 0; // Of all that it touched when its contacts were last listed.
        std::uint64_t mark = 0;
        std::vector<ShapeId> contacts; // Each contact is listed by only one of its two shapes: the one that seeks.
    };

    void AssignRows();
    void MoveToRow(ShapeId id, int row);
    void PushWithin(const ShapeRow& row);
    void PushBetween(const ShapeRow& first, const ShapeRow& second);
    void PushApart(const ShapeRow::Entry& first, const ShapeRow::Entry& second);
    void UpdateContacts(ShapeId seeker, std::uint32_t layers, std::vector<ContactChange>& changes);
    void FindContacts(ShapeId seeker, std::uint32_t layers, std::vector<ContactChange>& changes);

    std::vector<Slot> slots_;
    std::array<ShapeRow, LayerMatrix::LayerCount> rows_;
    std::uint32_t filledRows_ = 0;
    std::uint64_t lastMark_ = 0;
};

} // namespace Engine
