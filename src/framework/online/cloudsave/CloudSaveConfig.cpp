/*
 * Registers the cloud save's configuration types and checks the variable list against the loaded
 * variables. For each variable, Check compares how often it is listed with the one or zero times
 * that BelongsInList calls for. A difference is reported against the list, in words that say which
 * line of the JSON file to add or remove.
 */
#include "framework/online/cloudsave/CloudSaveConfig.h"

#include "framework/online/cloudsave/CloudSaveSO.h"
#include "framework/online/cloudsave/triggers/ASyncTrigger.h"

namespace Qorv {

REGISTER_TYPE(CloudSaveConfig);
REGISTER_TYPE(CloudSaveGlobalData);

void CloudSaveConfig::Describe(TypeBuilder<CloudSaveConfig>& type) {
    type.Base<DataAsset>();
    type.Field("SyncTriggers", &CloudSaveConfig::SyncTriggers_).Saved("syncTriggers").Replace();
    type.Field("MetadataVariable", &CloudSaveConfig::MetadataVariable_).Required();
    type.Field("VariablesToSyncWithServer", &CloudSaveConfig::VariablesToSyncWithServer_);
    type.Field("UnitsWithoutProgress", &CloudSaveConfig::UnitsWithoutProgress_);
}

void CloudSaveGlobalData::Describe(TypeBuilder<CloudSaveGlobalData>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("Config", &CloudSaveGlobalData::Config_);
}

// An ID that isn't in UnitsWithoutProgress_ counts as progress, so with an empty list the answer
// is true for every unit.
bool CloudSaveConfig::IsProgress(const std::string& saveID) const {
    return std::ranges::count(UnitsWithoutProgress_, saveID) == 0;
}

void CloudSaveConfig::Check(const Location& file) {
    const Location list = file / "VariablesToSyncWithServer";
    for (const Ref<AVariable<>>& variable : Assets::AllLoaded<AVariable<>>()) {
        const auto lines = std::ranges::count(VariablesToSyncWithServer_, variable);
        const int linesWanted = BelongsInList(variable) ? 1 : 0;
        if (lines < linesWanted) list.Report(HowToList(variable->AssetID()));
        // Two lines where one is wanted gives 2 > 1 and "the second"; one line where none belongs
        // gives 1 > 0 and "the".
        if (lines > linesWanted)
            list.Report(Format("Remove {0} line \"{1}\". The list names each variable of the metadata's file once, "
                               "except the metadata.",
                               linesWanted == 0 ? "the" : "the second", variable->AssetID()));
    }
}

// In one file with the metadata, a variable and the time of its change are one write.
bool CloudSaveConfig::BelongsInList(const Ref<AVariable<>>& variable) const {
    const auto persistent = variable.As<PersistentValue>();
    if (!persistent || !persistent->ContainerDefinition() || variable == MetadataVariable_) return false;
    // Compares paths, not definitions, so two definitions that name one file count as the same
    // place.
    return persistent->ContainerDefinition()->UniqueFilePath() ==
           MetadataVariable_->ContainerDefinition()->UniqueFilePath();
}

// The list is in the order of the alphabet, so that two who add to it seldom meet.
std::string CloudSaveConfig::HowToList(const std::string& assetID) const {
    // With "a" and "c" listed, "b" goes above "c", while "d" finds no greater ID and goes at the
    // end. Empty entries are passed over, so next can be dereferenced below unless it is the end.
    const auto next = std::ranges::find_if(VariablesToSyncWithServer_, [&](const Ref<AVariable<>>& listed) {
        return listed && listed->AssetID() > assetID;
    });
    const std::string line = next == VariablesToSyncWithServer_.end()
                                 ? Format("\"{0}\" at the end of this list, with a comma before it", assetID)
                                 : Format("\"{0}\", above the line \"{1}\"", assetID, (*next)->AssetID());
    return Format("The cloud save lacks a variable. In assets/{0}.json, add the line {1}.", AssetID(), line);
}

} // namespace Qorv
