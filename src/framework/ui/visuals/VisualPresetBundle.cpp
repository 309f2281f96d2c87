/*
 * Gathers presets of several kinds and lists them in the order of application. Adding and
 * migrating end in SortByKind, which drops null entries and keeps those of equal sort order in
 * their sequence. A defined bundle lists the presets of its definitions before its own, and asks
 * their bundles through the same virtual method, so definitions can build on further definitions.
 */
#include "framework/ui/visuals/VisualPresetBundle.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/ui/visuals/VisualPresets.h"

namespace Qorv {
namespace {

// The presets may stand right in the bundle: {"colors": {…}, "Definitions": […]}.
JsonValue ExpandBundle(const JsonValue& json) {
    // A "Presets" member marks the full form, which is returned unchanged.
    if (json.Find("Presets")) return json;
    JsonValue bundle = JsonValue::Object(), presets = JsonValue::Object();
    // {"colors": {…}, "Definitions": […]} becomes {"Definitions": […], "Presets": {"colors":
    // {…}}}. Any key other than the two named here counts as a preset.
    for (const auto& [key, value] : json.Members())
        (key == "$type" || key == "Definitions" ? bundle : presets).Set(key, value);
    bundle.Set("Presets", presets);
    return bundle;
}

} // namespace

REGISTER_TYPE(VisualPresetBundle);
void VisualPresetBundle::Describe(TypeBuilder<VisualPresetBundle>& type) {
    type.Field("Presets", &VisualPresetBundle::Presets_).Saved("presets");
    type.ShortForm(&ExpandBundle);
}

VisualPresetBundle::VisualPresetBundle(const VisualPresetBundle& first, const VisualPresetBundle& second) {
    // The sort is stable, so of two presets with one sort order the one from the first bundle
    // stays ahead, and the second bundle's wins when both are applied.
    AddPresets(first.Presets_);
    AddPresets(second.Presets_);
}

void VisualPresetBundle::AddPresets(const VisualPresetList& presets) {
    if (presets.empty()) return;
    Presets_.insert(Presets_.end(), presets.begin(), presets.end());
    SortByKind(Presets_);
}

void VisualPresetBundle::TryMigratePresets(const VisualPresetList& olderPresets) {
    MigrateInto(Presets_, olderPresets);
}

VisualPresetList VisualPresetBundle::EnumeratePresets() const {
    VisualPresetList presets = Presets_;
    // AddPresets drops null entries, but a list filled through the described field has not passed
    // through it. Only the copy is changed here.
    std::erase(presets, nullptr);
    return presets;
}

bool VisualPresetBundle::TrySet(const Ref<ABaseVisualID>& visualID, const Any& value) {
    // A preset of another kind refuses and stays as it was, so the search goes on. No preset is
    // created: if none fits, the result is false.
    return std::ranges::any_of(Presets_, [&](const auto& preset) { return preset && preset->TrySet(visualID, value); });
}

REGISTER_TYPE(VisualPresetDefinedBundle);
void VisualPresetDefinedBundle::Describe(TypeBuilder<VisualPresetDefinedBundle>& type) {
    type.Base<VisualPresetBundle>();
    type.Field("Definitions", &VisualPresetDefinedBundle::Definitions_).Saved("definitions");
}

VisualPresetList VisualPresetDefinedBundle::EnumeratePresets() const {
    VisualPresetList presets;
    for (const Ref<VisualPresetDefinition>& definition : Definitions_)
        if (definition && definition->Bundle())
            std::ranges::move(definition->Bundle()->EnumeratePresets(), std::back_inserter(presets));
    // The class name is needed to reach the base's version. Without it the virtual call would come
    // back here and never end.
    std::ranges::move(VisualPresetBundle::EnumeratePresets(), std::back_inserter(presets));
    return presets;
}

REGISTER_TYPE(VisualPresetDefinition);
void VisualPresetDefinition::Describe(TypeBuilder<VisualPresetDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Field("Bundle", &VisualPresetDefinition::Bundle_);
}

class VisualPresetDefinitionTranslator
    : public ADefinitionsTranslator<VisualPresetDefinition, VisualPresetDefinitionTranslator> {};
REGISTER_TYPE(VisualPresetDefinitionTranslator);

namespace VisualPresetExtensions {

void PopulateLocalizedStrings(const std::vector<Ref<VisualPresetBundle>>& bundles, const StringVisitor& visit) {
    for (const Ref<VisualPresetBundle>& bundle : bundles)
        if (bundle) PopulateLocalizedStrings(*bundle, visit);
}

// TryGetPreset looks only at the bundle's own list, so for a defined bundle the texts from its
// definitions are not visited.
void PopulateLocalizedStrings(const VisualPresetBundle& bundle, const StringVisitor& visit) {
    if (Ref<LocalizedStringVisualPreset> preset; bundle.TryGetPreset(preset)) PopulateLocalizedStrings(*preset, visit);
}

void PopulateLocalizedStrings(const LocalizedStringVisualPreset& preset, const StringVisitor& visit) {
    for (const auto& element : preset.Elements())
        visit(element.PresetValue);
}

} // namespace VisualPresetExtensions
} // namespace Qorv
