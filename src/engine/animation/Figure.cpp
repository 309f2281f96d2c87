/*
 * Lets a figure's document fill in its team pieces, marker transforms and shot picture, and sets
 * one colour on all the team pieces.
 */
#include "engine/animation/Figure.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"
#include "engine/scene/Transform.h"

namespace Engine {

REGISTER_TYPE(Figure);

void Figure::Describe(TypeBuilder<Figure>& type) {
    type.Base<Component>();
    type.Field("teamPieces", &Figure::teamPieces_);
    type.Field("bar", &Figure::bar_);
    type.Field("aim", &Figure::aim_);
    type.Field("muzzle", &Figure::muzzle_);
    type.Field("shot", &Figure::shot_);
}

void Figure::Tint(Color teamColor) {
    for (const Ref<SpriteRenderer>& piece : teamPieces_)
        piece->SetColor(teamColor);
}

} // namespace Engine
