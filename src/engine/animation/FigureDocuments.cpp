// Turns units/rig.json into ordinary documents for the asset store. For each figure NAME there are the template
// "figures/NAME" and, in "figures/NAME/", its "controller" and the clips "rest", "walk", "attack" and "death".

#include "engine/assets/AssetSources.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Sprite.h"
#include "engine/json/JsonValue.h"

namespace Engine {
namespace {

constexpr std::string_view Folder = "figures/";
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

class FigureDocuments {
public:
    explicit FigureDocuments(std::string_view name) : name_(name), figure_(Rig()["figures"][name]) {}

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
        const JsonValue clip = name == "rest" ? JsonValue::Parse(Breathing) : Rig()["clips"][figure_[name].AsString()];
        JsonValue tracks = JsonValue::Array();
        for (const JsonValue& slot : Slots()) {
            JsonValue track = JsonValue::Object({{"part", slot["slot"]}});
            AddMotion(track, clip, slot["slot"].AsString());
            AddShowing(track, clip, slot["when"]);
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
        if (slot["when"] == "dead" || slot["when"] == "spent") object.Set("active", false);
        if (slot.Find("piece")) object.Set("components", JsonValue::Array({RendererOf(slot)}));
        object.Set("children", SlotsUnder(slot["slot"]));
        return object;
    }

    static JsonValue RendererOf(const JsonValue& slot) {
        JsonValue renderer = JsonValue::Object(
            {{"$type", "SpriteRenderer"}, {"sprite", PictureOf(slot["piece"])}, {"order", slot["order"]}});
        if (const JsonValue* tint = slot.Find("tint"))
            renderer.Set("color", *tint == "team" ? Rig()["tints"]["player"] : *tint);
        return renderer;
    }

    // A key of the rig is [turn, x, y]. A curve that is 0 throughout is left out.
    static void AddMotion(JsonValue& track, const JsonValue& clip, const std::string& slotName) {
        constexpr std::string_view Channels[] = {"turn", "x", "y"};
        for (size_t channel = 0; channel < std::size(Channels); ++channel) {
            JsonValue curve;
            bool moves = false;
            for (const JsonValue& key : clip["keys"].Items()) {
                const JsonValue& value = key[slotName][channel];
                if (value.IsNull()) continue;
                curve.Add(JsonValue::Array({key["t"], channel == 0 ? value.AsFloat() : InWorldUnits(value)}));
                moves = moves || value.AsFloat() != 0;
            }
            if (moves) track.Set(Channels[channel], curve);
        }
    }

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

std::vector<std::string> ListIDs() {
    std::vector<std::string> ids;
    for (const JsonMember& figure : Rig()["figures"].Members()) {
        const std::string id = std::string(Folder) + figure.name;
        ids.insert(ids.end(), {id, id + "/controller"});
        for (const std::string_view clip : ClipNames)
            ids.push_back((id + "/").append(clip));
    }
    return ids;
}

JsonValue Make(const std::string& id) {
    const std::string_view path = std::string_view(id).substr(Folder.size());
    const size_t slash = path.find('/');
    const FigureDocuments figure(path.substr(0, slash));
    if (slash == path.npos) return figure.Template();
    const std::string_view document = path.substr(slash + 1);
    return document == "controller" ? figure.Controller() : figure.Clip(document);
}

const AssetReader rig{"units/rig", ".json", &AssetReader::ReadNothing};
const DocumentSource figures{&ListIDs, &Make};

} // namespace
} // namespace Engine
