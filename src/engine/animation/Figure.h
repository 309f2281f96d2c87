#pragma once
// The root of a figure that is put together from drawn pieces. The asset store makes a template "figures/NAME" for each
// figure of units/rig.json (see FigureDocuments.cpp); the game inherits from those and adds its own components.
//
// The animator beside this has the triggers "Idle", "Attack" and "Death". An idle figure walks while the bool "Moving"
// is true, and otherwise stands and breathes. Figures face right.

#include <vector>

#include "engine/math/Color.h"
#include "engine/scene/Component.h"

namespace Engine {

class Sprite;
class SpriteRenderer;

class Figure : public Component {
public:
    static void Describe(TypeBuilder<Figure>& type);

    // The pieces that wear the colour of their side; the player's at first.
    const std::vector<Ref<SpriteRenderer>>& TeamPieces() const { return teamPieces_; }
    void Tint(Color teamColor);

    // Where the hit-point bar belongs, and where shots at the figure fly to.
    const Ref<Transform>& Bar() const { return bar_; }
    const Ref<Transform>& Aim() const { return aim_; }
    // Where its own shots start, and their picture, pointing up. None unless it shoots.
    const Ref<Transform>& Muzzle() const { return muzzle_; }
    const Ref<Sprite>& Shot() const { return shot_; }

private:
    std::vector<Ref<SpriteRenderer>> teamPieces_;
    Ref<Transform> bar_, aim_, muzzle_;
    Ref<Sprite> shot_;
};

} // namespace Engine
