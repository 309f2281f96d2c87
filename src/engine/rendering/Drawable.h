#pragma once
// Whatever a camera draws as one piece: a sprite, a mesh, particles, a text, a sorting group, a whole canvas. While it
// is enabled, each camera that sees it asks it for triangles. Pieces cover each other by sorting layer, then by order,
// then the nearer the farther (smaller z is nearer), then the one enabled later the one enabled earlier.

#include "engine/scene/Component.h"

#include <cstdint>
#include <optional>
#include <span>

namespace Engine {

class Camera;
class DrawList;
class SortingGroup;

class Drawable : public Component {
public:
    static void Describe(TypeBuilder<Drawable>& type);

    // The enabled ones, in no order.
    static std::span<Drawable* const> All();

    int SortingLayer() const { return sortingLayer_; }
    void SortingLayer(int value) { sortingLayer_ = value; }
    int SortingOrder() const { return sortingOrder_; }
    void SortingOrder(int value) { sortingOrder_ = value; }

    // By default: the camera's culling mask holds the object's layer.
    virtual bool IsSeenBy(const Camera& camera) const;
    // An overlay is drawn after all cameras and by none of them. Its world is the screen in pixels, from the lower
    // left.
    virtual bool IsOverlay() const { return false; }
    // Must not enable, disable or destroy anything.
    virtual void Draw(DrawList& list) = 0;

protected:
    // Overrides call these.
    void OnEnable() override;
    void OnDisable() override;
    void OnParentChange() override;

private:
    friend class DrawQueue;
    friend class SortingGroup;

    SortingGroup* Group();

    int sortingLayer_ = 0;
    int sortingOrder_ = 0;
    int slot_ = -1;
    std::uint64_t enabledAt_ = 0;
    std::optional<SortingGroup*> group_; // Unknown after the hierarchy or a group above has changed.
};

} // namespace Engine
