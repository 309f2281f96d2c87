/*
 * Makes season instances from the presets and fresh modules from the templates, and settles how
 * saved data changes both. Saved presets replace the old ones as a whole, but modules are merged
 * by ID. For that the template list is turned into a map, the converter fills the map, and the
 * private setter writes its values back as the list.
 */
#include "framework/liveops/seasons/SeasonDefinition.h"

#include "engine/assets/Cloner.h"
#include "engine/serialization/JsonConverter.h"
#include "framework/liveops/seasons/generation/SeasonPresets.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// The serializer would replace the entries of a map, and lose what only the asset file can say of a module. This fills
// the modules that are there in place, and adds the others behind them.
class ModuleTemplatesConverter : public TypedJsonConverter<SeasonDefinition::ModulesByID> {
    using Modules = SeasonDefinition::ModulesByID;

    void WriteJson(JsonOutput& output, const Modules& modules) override { output.Write(modules); }
    // With templates a and b, and JSON that has b and c, a stays as it is, b is filled in place
    // and c is added, which gives a, b, c. The "$type" member is the serializer's own and no
    // module ID, so it is left out.
    void ReadJson(JsonInput& input, const JsonValue& json, Modules& modules) override {
        if (!json.IsObject()) input.Fail("Expected an object of season modules.");
        for (const JsonMember& entry : json.Members())
            if (entry.name != "$type")
                input.ReadEntry(entry, TypeOf<Modules>(), &modules, ObjectCreationHandling::Reuse);
    }
};

} // namespace

REGISTER_TYPE(SeasonDefinition);
REGISTER_TYPE(SeasonDefinitionTranslator);

void SeasonDefinition::Describe(TypeBuilder<SeasonDefinition>& type) {
    using Self = SeasonDefinition;
    type.Base<SavedDefinition>();
    type.Implements<ISeasonUpdater>();
    type.Field("Enabled", &Self::Enabled_).Saved("enabled");
    type.Field("Presets", &Self::Presets_).Saved("presets").Replace();
    type.Field("ModulesTemplates", &Self::ModulesTemplates_);
    type.Saved("modules", &Self::ModulesTemplatesDictionary, &Self::ModulesTemplatesDictionary)
        .With<ModuleTemplatesConverter>();
}

// Empty templates are already dropped by GetModuleTemplates. Of two modules with the same ID the
// first is kept, since try_emplace doesn't overwrite.
SeasonDefinition::ModulesByID SeasonDefinition::ModulesTemplatesDictionary() const {
    ModulesByID modules;
    for (const Ref<ASeasonModule>& module : GetModuleTemplates<ASeasonModule>())
        modules.try_emplace(module->UniqueID(), module);
    return modules;
}

std::vector<Ref<ASeasonModule>> SeasonDefinition::GetModuleInstances() const {
    std::vector<Ref<ASeasonModule>> modules = GetModuleTemplates<ASeasonModule>();
    // The list is a copy, but its entries still refer to the shared templates. Each is replaced by
    // a clone, so that changes to a season's module don't reach the template.
    for (Ref<ASeasonModule>& module : modules)
        module = Cloner::CopyValue(*module).As<ASeasonModule>();
    return modules;
}

void SeasonDefinition::UpdateInstances(SeasonMap& instances, DateTime currentTime) {
    for (const SeasonPrototype& prototype : GenerateAllPrototypes(Presets_, {currentTime}))
        instances.AddOrRefresh(prototype, this);
}

void SeasonDefinition::PopulateDependencies(TypeSet& dependencies) const {
    // Walks the raw list and not GetModuleTemplates, which would drop the empty entries and shift
    // the index that is logged.
    for (std::size_t index = 0; index < ModulesTemplates_.size(); ++index) {
        if (const Ref<ASeasonModule>& module = ModulesTemplates_[index])
            module->PopulateDependencies(dependencies);
        else
            DebugLite::LogErrorFormat("{0}Module template at index {1} is null. Skipping.", Log::I(this), index);
    }
}

// The map keeps one module for each ID, so it is smaller than the list when an ID repeats: a, b, a
// gives 2 against 3. Empty templates are missing from both counts and don't cause a report.
void SeasonDefinition::Check(const Location& file) {
    if (ModulesTemplatesDictionary().size() < GetModuleTemplates<ASeasonModule>().size())
        (file / "ModulesTemplates").Report("Two modules have the same ID.");
}

} // namespace Qorv
