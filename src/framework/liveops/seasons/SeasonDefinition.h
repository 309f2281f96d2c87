#pragma once
// What a season consists of: the templates of its modules and, unless a generator schedules it, the presets that say
// when it occurs. Remote data can switch it off, replace its presets, and change or add single modules.

#include "engine/assets/ICheckedAsset.h"
#include "framework/core/services/ILoadable.h"
#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/liveops/seasons/SeasonMap.h"
#include "framework/liveops/seasons/modules/ASeasonModule.h"

namespace Qorv {

class ISeasonPreset;

class SeasonDefinition : public SavedDefinition, public virtual ISeasonUpdater, public virtual ICheckedAsset {
public:
    using ModulesByID = OrderedMap<std::string, Ref<ASeasonModule>>;

    static void Describe(TypeBuilder<SeasonDefinition>& type);

    // The seasons of a disabled definition stay saved as they are, and don't run.
    bool Enabled() const { return Enabled_; }
    const std::vector<Ref<ISeasonPreset>>& Presets() const { return Presets_; }
    const std::vector<Ref<ASeasonModule>>& ModulesTemplates() const { return ModulesTemplates_; }
    ModulesByID ModulesTemplatesDictionary() const;

    // A fresh copy of each template.
    std::vector<Ref<ASeasonModule>> GetModuleInstances() const;
    template <class T> std::vector<Ref<T>> GetModuleTemplates(const SeasonModuleFilter<T>& filter = nullptr) const {
        std::vector<Ref<T>> found;
        for (const Ref<ASeasonModule>& module : ModulesTemplates_)
            if (Ref<T> match = module.As<T>(); match && (!filter || filter(*match))) found.push_back(match);
        return found;
    }

    void UpdateInstances(SeasonMap& instances, DateTime currentTime) override;
    void PopulateDependencies(TypeSet& dependencies) const;
    void Check(const Location& file) override;

private:
    void ModulesTemplatesDictionary(const ModulesByID& modules) { ModulesTemplates_ = modules.Values(); }

    bool Enabled_ = true;
    std::vector<Ref<ISeasonPreset>> Presets_;
    std::vector<Ref<ASeasonModule>> ModulesTemplates_;
};

class SeasonDefinitionTranslator : public ADefinitionsTranslator<SeasonDefinition, SeasonDefinitionTranslator> {};

} // namespace Qorv
