#pragma once
// Makes all that is drawn on and below its object one piece, so that the limbs of two figures never mix. The members
// are sorted among themselves; the group takes its place among the others by its own layer, order and position.

#include "engine/rendering/DrawQueue.h"
#include "engine/rendering/Drawable.h"

namespace Engine {

class SortingGroup : public Drawable {
public:
    static void Describe(TypeBuilder<SortingGroup>& type);

    // Each member is seen or not by its own layer.
    bool IsSeenBy(const Camera& camera) const override { return true; }
    void Draw(DrawList& list) override { members_.Flush(list); }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class DrawQueue;

    void Regroup();

    DrawQueue members_;
};

} // namespace Engine
