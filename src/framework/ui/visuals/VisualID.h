#pragma once
// A visual ID is an asset that names a role, such as "the team's colour". Definitions give values to roles (presets),
// and views say where each role shows (switchers), so that one view can show any item or team without knowing it.
// See docs/framework/visuals.md.

#include "framework/data/definitions/SavedDefinition.h"

namespace Qorv {

class ABaseVisualID : public SavedDefinition {
public:
    static void Describe(TypeBuilder<ABaseVisualID>& type);

protected:
    ABaseVisualID() = default;
};

class ColorVisualID : public ABaseVisualID {};
class GradientVisualID : public ABaseVisualID {};
class MaterialVisualID : public ABaseVisualID {};
class TembrelVisualID : public ABaseVisualID {};
class SpriteVisualID : public ABaseVisualID {};
class StringVisualID : public ABaseVisualID {};
class SpriteNameVisualID : public ABaseVisualID {};
class SpriteSheetVisualID : public ABaseVisualID {};

} // namespace Qorv
