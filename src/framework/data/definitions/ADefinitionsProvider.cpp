/*
 * Handles definitions of any kind for remote data: it exports them as JSON, creates those that are
 * missing and fills in existing ones. The list itself belongs to the derived templates and is
 * reached through virtual methods. Call CreateMissingDefinitions before PopulateDefinitions, so
 * that items can refer to definitions that came with the same data.
 */
#include "framework/data/definitions/ADefinitionsProvider.h"

#include "framework/data/json/JsonAssetUtils.h"

namespace Qorv {

REGISTER_TYPE(ADefinitionsProvider<>);

void ADefinitionsProvider<>::Describe(TypeBuilder<ADefinitionsProvider>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("RequireAllDefinitions", &ADefinitionsProvider::RequireAllDefinitions_)
        .Was("EnableContainsAllValidation");
}

bool ADefinitionsProvider<>::ContainsDefinition(const Ref<DataAsset>& asset) const {
    // Looks for the asset itself, not its ID, and builds a new list of all definitions on each
    // call.
    return std::ranges::count(GetAllDefinitions(), asset) > 0;
}

JsonValue ADefinitionsProvider<>::ExportDefinitions(JsonSerializer& serializer) const {
    const auto idOf = [](const Ref<DataAsset>& asset) { return asset.As<IUniqueDefinition>()->UniqueID(); };
    // The declared type goes along so that a type name is written only for a definition of a
    // derived class.
    return JsonAssetUtils::SerializeAssets(serializer, GetAllDefinitions(), idOf, &GetDefinitionType());
}

void ADefinitionsProvider<>::CreateMissingDefinitions(const JsonValue& items, JsonSerializer& serializer) {
    JsonAssetUtils::CreateMissingAssets(
        serializer, items, GetDefinitionType(), [&](const std::string& id) { return ContainsDefinition(id); },
        [&](const std::string& id, const JsonValue& item, const Ref<DataAsset>& definition) {
            // Goes through the virtual hook so that a translator can also give the new definition
            // its save ID.
            OnMissingDefinitionCreated(id, item, definition);
        });
}

void ADefinitionsProvider<>::PopulateDefinitions(const JsonValue& items, JsonSerializer& serializer) {
    JsonAssetUtils::PopulateAssets(serializer, items, [&](const std::string& id) { return FindAsset(id); });
}

void ADefinitionsProvider<>::OnMissingDefinitionCreated(const std::string& itemID, const JsonValue& item,
                                                        const Ref<DataAsset>& definition) {
    // The result is dropped, so an item that gave no usable definition is passed over without an
    // error.
    AddAsset(definition);
}

} // namespace Qorv
