// Turns units/rig.json into ordinary documents for the asset store. For each figure NAME there are the template
// "figures/NAME" and, in "figures/NAME/", its "controller" and the clips "rest", "walk", "attack" and "death".
//
// A figure with spare pieces can be dressed, also in a window. For it there are "figures/NAME/canvas", its rest pose
// made of images, and for each piece that a slot with spares can wear "figures/NAME/lane/PIECE" and
// "figures/NAME/canvas/PIECE", which go under that slot's object.

#include "engine/assets/AssetSources.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Sprite.h"
#include "engine/json/JsonValue.h"
#include "engine/math/Quaternion.h"

namespace Engine {
namespace {

constexpr std::string_view Folder = "figures/";
// "rest" comes from Breathing; the other three are also the keys under which a figure names its
// clips in the rig.
constexpr std::string_view ClipNames[] = {"rest", "walk", "attack", "death"};

// In the form of the rig's own clips.
constexpr std::string_view Breathing = R"({"length": 2.2, "loop": true, "keys": [
    {"t": 0,   "torso": [0, 0, 0],   "head": [0, 0, 0],      "arm_near": [0, 0, 0],  "arm_far": [0, 0, 0]},
    {"t": 1.1, "torso": [1, 0, 1.3], "head": [-1.5, 0, 0.4], "arm_near": [-3, 0, 0], "arm_far": [2, 0, 0]},
    {"t": 2.2, "torso": [0, 0, 0],   "head": [0, 0, 0],      "arm_near": [0, 0, 0],  "arm_far": [0, 0, 0]}]})";

// Nothing leads out of "Death": an order that comes late must not raise the fallen.
constexpr std::string_view Transitions = R"([
    {"from": ["Idle", "Walk", "Attack"], "to": "Death",  "when": ["Death"],   "fade": 0.08},
    {"from": ["Idle", "Walk", "Attack"], "to": "Attack", "when": ["Attack"],  "fade": 0.15},
    {"from": ["Idle", "Walk", "Attack"], "to": "Idle",   "when": ["Idle"],    "fade": 0.2},
    {"from": ["Attack"],                 "to": "Idle",   "after": 1,          "fade": 0.1},
    {"from": ["Idle"],                   "to": "Walk",   "when": ["Moving"],  "fade": 0.15},
    {"from": ["Walk"],                   "to": "Idle",   "when": ["!Moving"], "fade": 0.15}])";

// The two classes below hold references into this document, so it has to stay loaded while they
// are in use.
const JsonValue& Rig() {
    return Assets::Document("units/rig");
}

float InWorldUnits(const JsonValue& length) {
    return length.AsFloat() / Sprite::DefaultPixelsPerUnit;
}

JsonValue PlaceAt(const JsonValue& at) {
    return JsonValue::Array({InWorldUnits(at[0]), InWorldUnits(at[1]), 0});
}

JsonValue Point(std::string_view name, const JsonValue& at) {
    return JsonValue::Object({{"name", name}, {"transform", JsonValue::Object({{"position", PlaceAt(at)}})}});
}

std::string PictureOf(const JsonValue& piece) {
    return "units/pieces/" + piece.AsString();
}

// The rig's tints are for the slot's own piece; a spare stays as it is drawn.
JsonValue WithPicture(JsonValue component, const JsonValue& slot, const JsonValue& piece) {
    component.Set("sprite", PictureOf(piece));
    // "team" stands for the player's colour until the figure is tinted; any other tint is written
    // out unchanged.
    if (const JsonValue* tint = slot.Find("tint"); tint && piece == slot["piece"])
        component.Set("color", *tint == "team" ? Rig()["tints"]["player"] : *tint);
    return component;
}

JsonValue RendererOf(const JsonValue& slot, const JsonValue& piece) {
    return WithPicture(JsonValue::Object({{"$type", "SpriteRenderer"}, {"order", slot["order"]}}), slot, piece);
}

// Builds the template, controller and clips of one figure. Template and clips go by the same
// slots: the template names an object after each slot, and a clip's tracks find it by that name.
class FigureDocuments {
public:
    explicit FigureDocuments(std::string_view name) : name_(name), figure_(Rig()["figures"][name]) {}

    // Only "body" carries the figure's scale. The points "bar" and "aim" stand beside it, so their
    // places are not scaled.
    JsonValue Template() const {
        const JsonValue body = JsonValue::Object({{"name", "body"},
                                                  {"transform", JsonValue::Object({{"scale", figure_["scale"]}})},
                                                  {"children", SlotsUnder(nullptr)}});
        const JsonValue animator = JsonValue::Object({{"$type", "Animator"}, {"controller", IDOf("controller")}});
        const JsonValue group = JsonValue::Object({{"$type", "SortingGroup"}});
        return JsonValue::Object(
            {{"name", name_},
             {"components", JsonValue::Array({FigureComponent(), animator, group})},
             {"children", JsonValue::Array({body, Point("bar", figure_["bar"]), Point("aim", figure_["aim"])})}});
    }

    // The state names must match those in Transitions, or loading fails in CheckStateNames. "Idle"
    // comes first because an animator begins in the first state.
    JsonValue Controller() const {
        const auto state = [this](std::string_view name, std::string_view clip) {
            return JsonValue::Object({{"name", name}, {"clip", IDOf(clip)}});
        };
        const JsonValue states = JsonValue::Array(
            {state("Idle", "rest"), state("Walk", "walk"), state("Attack", "attack"), state("Death", "death")});
        return JsonValue::Object(
            {{"$type", "AnimatorController"}, {"states", states}, {"transitions", JsonValue::Parse(Transitions)}});
    }

    JsonValue Clip(std::string_view name) const {
        // The breathing is shared by all figures; its keys for slots that a figure lacks are not
        // looked at, as the loop goes over the figure's slots.
        const JsonValue clip = name == "rest" ? JsonValue::Parse(Breathing) : Rig()["clips"][figure_[name].AsString()];
        JsonValue tracks = JsonValue::Array();
        for (const JsonValue& slot : Slots()) {
            JsonValue track = JsonValue::Object({{"part", slot["slot"]}});
            AddMotion(track, clip, slot["slot"].AsString());
            AddShowing(track, clip, slot["when"]);
            // "part" alone counts as 1, so a slot that neither moves nor changes its showing gets
            // no track and rests.
            if (track.Size() > 1) tracks.Add(std::move(track));
        }
        return JsonValue::Object({{"$type", "AnimationClip"},
                                  {"length", clip["length"]},
                                  {"loop", clip["loop"] == true},
                                  {"tracks", tracks}});
    }

private:
    const std::vector<JsonValue>& Slots() const { return figure_["pieces"].Items(); }
    std::string IDOf(std::string_view document) const { return (std::string(Folder) + name_ + "/").append(document); }

    // The values with # are the names that the template gives to its objects. "muzzle" and "shot"
    // are set only if the figure has them, and otherwise stay empty.
    JsonValue FigureComponent() const {
        JsonValue component = JsonValue::Object({{"$type", "Figure"}, {"bar", "#bar"}, {"aim", "#aim"}});
        JsonValue teamPieces = JsonValue::Array();
        for (const JsonValue& slot : Slots())
            if (slot["tint"] == "team") teamPieces.Add("#" + slot["slot"].AsString());
        component.Set("teamPieces", teamPieces);
        if (figure_.Find("muzzle")) component.Set("muzzle", "#muzzle");
        if (const JsonValue* shot = figure_.Find("shot")) component.Set("shot", PictureOf(*shot));
        return component;
    }

    // Collects one level of the tree; SlotObject calls it again with its own name for the next. A
    // null name gives the slots without a parent. For example, a slot "head" with the parent
    // "torso" is passed over at the top and added when the object of "torso" asks for its
    // children.
    JsonValue SlotsUnder(const JsonValue& parentName) const {
        JsonValue children = JsonValue::Array();
        for (const JsonValue& slot : Slots())
            if (slot["parent"] == parentName) children.Add(SlotObject(slot));
        const JsonValue* muzzle = figure_.Find("muzzle");
        if (muzzle && (*muzzle)["slot"] == parentName) children.Add(Point("muzzle", (*muzzle)["at"]));
        return children;
    }

    JsonValue SlotObject(const JsonValue& slot) const {
        JsonValue object = Point(slot["slot"].AsString(), slot["at"]);
        JsonValue& transform = *object.Find("transform");
        transform.Set("rotation", slot["turn"]);
        if (const JsonValue* scale = slot.Find("scale")) transform.Set("scale", *scale);
        // These are for a condition that the figure isn't in at rest; a clip's "shown" curve
        // brings them out.
        if (slot["when"] == "dead" || slot["when"] == "spent") object.Set("active", false);
        if (slot.Find("piece")) object.Set("components", JsonValue::Array({RendererOf(slot, slot["piece"])}));
        object.Set("children", SlotsUnder(slot["slot"]));
        return object;
    }

    // A key of the rig is [turn, x, y]. A curve that is 0 throughout is left out.
    static void AddMotion(JsonValue& track, const JsonValue& clip, const std::string& slotName) {
        constexpr std::string_view Channels[] = {"turn", "x", "y"};
        // The position in Channels is also the index in a key. In Breathing the torso has [1, 0,
        // 1.3] at 1.1: turn gets the curve 0, 1, 0 and y one with 1.3 in world units, while x is 0
        // throughout and gets none.
        for (size_t channel = 0; channel < std::size(Channels); ++channel) {
            JsonValue curve;
            bool moves = false;
            for (const JsonValue& key : clip["keys"].Items()) {
                const JsonValue& value = key[slotName][channel];
                // A key need not mention each slot; the curve then has no point at that time.
                if (value.IsNull()) continue;
                curve.Add(JsonValue::Array({key["t"], channel == 0 ? value.AsFloat() : InWorldUnits(value)}));
                moves = moves || value.AsFloat() != 0;
            }
            if (moves) track.Set(Channels[channel], curve);
        }
    }

    // Puts the switch of a piece at the moments the clip names. With "hit" at 0.4 and "reload" at
    // 0.9, a "loaded" piece gets [[0.4, 0], [0.9, 1]], so it is gone in between, and a "spent" one
    // gets the opposite. A clip without such a moment adds nothing, and the piece stays as at
    // rest.
    static void AddShowing(JsonValue& track, const JsonValue& clip, const JsonValue& when) {
        const auto key = [&clip](std::string_view moment, bool isShown) {
            return JsonValue::Array({clip[moment], isShown ? 1 : 0});
        };
        if ((when == "alive" || when == "dead") && clip.Find("dead"))
            track.Set("shown", JsonValue::Array({key("dead", when == "dead")}));
        if ((when == "loaded" || when == "spent") && clip.Find("reload"))
            track.Set("shown", JsonValue::Array({key("hit", when == "spent"), key("reload", when == "loaded")}));
    }

    std::string name_;
    const JsonValue& figure_;
};

// Builds what is needed to dress one figure. Names and Find walk the same slots and pieces, so a
// kind of document added to one has to be added to the other.
class WardrobeDocuments {
public:
    explicit WardrobeDocuments(const JsonValue& figure) : figure_(figure) {}

    // Without the figure's own folder.
    std::vector<std::string> Names() const {
        // One slot with two spares and a piece of its own gives three lane and three canvas names,
        // and "canvas" once: seven.
        std::vector<std::string> names;
        for (const JsonValue& slot : Slots())
            for (const JsonValue& piece : PiecesFor(slot))
                names.insert(names.end(), {"lane/" + piece.AsString(), "canvas/" + piece.AsString()});
        if (!names.empty()) names.emplace_back("canvas");
        return names;
    }

    // Null for a name that isn't one of these.
    JsonValue Find(std::string_view name) const {
        if (name == "canvas") return CanvasFigure();
        for (const JsonValue& slot : Slots()) {
            for (const JsonValue& piece : PiecesFor(slot)) {
                if (name == "lane/" + piece.AsString()) return LanePiece(slot, piece);
                if (name == "canvas/" + piece.AsString()) return CanvasPiece(slot, piece);
            }
        }
        return {};
    }

private:
    struct Pose {
        Vector3 place;
        float turn = 0;
        float scale = 1;
    };

    const std::vector<JsonValue>& Slots() const { return figure_["pieces"].Items(); }

    // A copy, because the slot's own piece joins the spares, so that it can be put back on after a
    // change. Slots without spares give nothing, even if they have a piece.
    static std::vector<JsonValue> PiecesFor(const JsonValue& slot) {
        if (!slot.Find("spares")) return {};
        std::vector<JsonValue> pieces = slot["spares"].Items();
        if (slot.Find("piece")) pieces.push_back(slot["piece"]);
        return pieces;
    }

    // No transform: the slot's object that it is put under already has the place and the turn.
    static JsonValue LanePiece(const JsonValue& slot, const JsonValue& piece) {
        return JsonValue::Object({{"name", piece}, {"components", JsonValue::Array({RendererOf(slot, piece)})}});
    }

    static JsonValue CanvasPiece(const JsonValue& slot, const JsonValue& piece) {
        const JsonValue& measures = Rig()["pieces"][piece.AsString()];
        // The pivot is turned from a length into a share of the size: 12 of 48 is 0.25.
        const auto share = [&](size_t axis) {
            return measures["pivot"][axis].AsFloat() / measures["size"][axis].AsFloat();
        };
        const JsonValue rect =
            JsonValue::Object({{"size", measures["size"]}, {"pivot", JsonValue::Array({share(0), share(1)})}});
        const JsonValue image =
            WithPicture(JsonValue::Object({{"$type", "Image"}, {"raycastTarget", false}}), slot, piece);
        return JsonValue::Object({{"name", piece}, {"rect", rect}, {"components", JsonValue::Array({image})}});
    }

    // A canvas draws parents before children, which would put a cape before its wearer. So the slots are siblings.
    JsonValue CanvasFigure() const {
        // A copy, since sorting must not change the rig. The stable sort leaves slots of equal
        // order as the rig lists them.
        std::vector<JsonValue> slots = Slots();
        std::ranges::stable_sort(slots, {}, [](const JsonValue& slot) { return slot["order"].AsFloat(); });
        JsonValue joints = JsonValue::Array();
        for (const JsonValue& slot : slots) {
            // These are hidden at rest, and the canvas figure has no animator to bring them out.
            if (slot["when"] == "dead" || slot["when"] == "spent") continue;
            JsonValue pictures = JsonValue::Array();
            // The joint is added even without a picture, so that a spare can be put under it.
            if (slot.Find("piece")) pictures.Add(CanvasPiece(slot, slot["piece"]));
            joints.Add(Joint(slot["slot"], PoseOf(slot), pictures));
        }
        const JsonValue body = Joint("body", {.scale = figure_["scale"].AsFloat()}, joints);
        return Joint("Figure", {}, JsonValue::Array({body}));
    }

    // Adds up the poses of all parents, as siblings on a canvas inherit none from each other. If
    // the parent is at (10, 0), turned by 180 and scaled by 2, a slot at (3, 0) with turn -30 and
    // scale 0.5 lands at (4, 0) with turn 150 and scale 1. The parents must end at a slot without
    // one, or the recursion would not end.
    Pose PoseOf(const JsonValue& slot) const {
        const auto parent =
            std::ranges::find(Slots(), slot["parent"], [](const JsonValue& each) { return each["slot"]; });
        const Pose base = parent == Slots().end() ? Pose() : PoseOf(*parent);
        const Vector3 at(slot["at"][0].AsFloat(), slot["at"][1].AsFloat(), 0);
        return {base.place + Quaternion::Euler(0, 0, base.turn) * at * base.scale, base.turn + slot["turn"].AsFloat(),
                base.scale * (slot.Find("scale") ? slot["scale"].AsFloat() : 1)};
    }

    static JsonValue Joint(const JsonValue& name, const Pose& pose, const JsonValue& children) {
        const JsonValue rect = JsonValue::Object({{"size", JsonValue::Array({0, 0})},
                                                  {"position", JsonValue::Array({pose.place.x, pose.place.y})},
                                                  {"rotation", pose.turn},
                                                  {"scale", pose.scale}});
        return JsonValue::Object({{"name", name}, {"rect", rect}, {"children", children}});
    }

    const JsonValue& figure_;
};

// A figure without spares has six: the template, the controller and four clips.
std::vector<std::string> ListIDs() {
    std::vector<std::string> ids;
    for (const JsonMember& figure : Rig()["figures"].Members()) {
        const std::string id = std::string(Folder) + figure.name;
        ids.insert(ids.end(), {id, id + "/controller"});
        for (const std::string_view clip : ClipNames)
            ids.push_back((id + "/").append(clip));
        for (const std::string& name : WardrobeDocuments(figure.value).Names())
            ids.push_back(id + "/" + name);
    }
    return ids;
}

// Takes an id in the form that ListIDs gives out. Only the first slash after the folder divides
// it: "figures/bronze-1/lane/PIECE" gives the name "bronze-1" and the document "lane/PIECE".
JsonValue Make(const std::string& id) {
    const std::string_view path = std::string_view(id).substr(Folder.size());
    const size_t slash = path.find('/');
    const std::string_view name = path.substr(0, slash);
    const FigureDocuments figure(name);
    if (slash == path.npos) return figure.Template();
    const std::string_view document = path.substr(slash + 1);
    if (JsonValue found = WardrobeDocuments(Rig()["figures"][name]).Find(document); !found.IsNull()) return found;
    return document == "controller" ? figure.Controller() : figure.Clip(document);
}

const AssetReader rig{"units/rig", ".json", &AssetReader::ReadNothing};
const DocumentSource figures{&ListIDs, &Make};

} // namespace
} // namespace Engine
