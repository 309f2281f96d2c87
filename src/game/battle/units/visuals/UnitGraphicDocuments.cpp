// Makes a unit graphic of each figure of the rig. The template "graphics/NAME" inherits "figures/NAME" and adds the
// controller, the weapon, the hit flash, the hit-point bar and the pieces that show the side. A figure that shoots the
// piece SHOT fires the template "battle/shots/SHOT".

#include "engine/Engine.h"
#include "engine/assets/AssetSources.h"
#include "engine/json/JsonValue.h"

namespace Entities {
namespace {

// ListIDs puts this in front of a figure's name and Make cuts the same length off again.
constexpr std::string_view Folder = "graphics/";

// The UnitGraphicController has to stay the first component, because Make hands the first one to
// AddFaces. The weapon and the side display are not here, as they depend on the figure; Make adds
// them.
constexpr std::string_view Common = R"({
    "components": [
        {"$type": "UnitGraphicController", "Animator": "#", "WeaponController": "#", "VisualPresetDisplay": "#",
         "ProjectileTarget": "#aim", "SkillEffectParent": "#", "TransformNotToBeFlipped": "#bar"},
        {"$type": "FlashMaterialController", "ParentTransformsToCollect": ["#root"]},
        {"$type": "FlashOnDamageController", "FlashMaterialController": "#"}],
    "set": {"#bar": {"children": [{"template": "battle/unit/bar"}]}}})";

const JsonValue& Figures() {
    return Assets::Document("units/rig")["figures"];
}

JsonValue WeaponOf(const JsonValue& figure) {
    const JsonValue* shot = figure.Find("shot");
    // The presence of "shot" alone decides between melee and ranged. A figure with the shot
    // "arrow" gets "battle/shots/arrow".
    if (!shot) return JsonValue::Object({{"$type", "MeleeWeaponController"}, {"SpriteRenderer", "#weapon"}});
    return JsonValue::Object({{"$type", "RangedWeaponController"},
                              {"SpriteRenderer", "#weapon"},
                              {"ProjectileStartTransform", "#muzzle"},
                              {"ProjectileTembrel", "battle/shots/" + shot->AsString()}});
}

JsonValue SideDisplayOf(const JsonValue& figure) {
    // The bar's fill takes the health colour for every figure, whatever its pieces.
    JsonValue colors = JsonValue::Object({{"#Fill", "visuals/ids/health"}});
    JsonValue sprites = JsonValue::Object();
    for (const JsonValue& piece : figure["pieces"].Items()) {
        // A piece in the slot "body" with the tint "team" adds "#body" to the colours. The two
        // tests are independent, so a badge with that tint gets both a colour and a sprite.
        if (piece["tint"] == "team") colors.Set("#" + piece["slot"].AsString(), "visuals/ids/team");
        if (piece["slot"] == "badge") sprites.Set("#badge", "visuals/ids/badge");
    }
    return JsonValue::Object({{"$type", "VisualPresetDisplay"},
                              {"Switchers", JsonValue::Object({{"colors", colors}, {"sprites", sprites}})}});
}

// A figure without these slots leaves the fields unset, and ShowBeatenFace then does nothing.
void AddFaces(const JsonValue& figure, JsonValue& controller) {
    for (const JsonValue& piece : figure["pieces"].Items()) {
        if (piece["slot"] == "face") controller.Set("Face", "#face");
        if (piece["slot"] == "face_out") controller.Set("BeatenFace", "#face_out");
    }
}

std::vector<std::string> ListIDs() {
    std::vector<std::string> ids;
    for (const JsonMember& figure : Figures().Members())
        ids.push_back(std::string(Folder) + figure.name);
    return ids;
}

JsonValue Make(const std::string& id) {
    // The id must start with the folder, which is not checked: "graphics/archer" gives "archer",
    // and the base becomes "figures/archer".
    const std::string name = id.substr(Folder.size());
    // Parsed anew for each graphic, so that what is added below does not pass to the next one.
    JsonValue graphic = JsonValue::Parse(Common);
    graphic.Set("base", "figures/" + name);
    AddFaces(Figures()[name], graphic.Find("components")->Items().front());
    graphic.Find("components")->Add(WeaponOf(Figures()[name]));
    graphic.Find("components")->Add(SideDisplayOf(Figures()[name]));
    return graphic;
}

const DocumentSource graphics{&ListIDs, &Make};

} // namespace

} // namespace Entities
