/*
 * Turns save IDs into definitions for a provider of any kind. Translate tries the definitions and
 * migration presets first, through FindBySaveID, and then either throws or hands out a placeholder
 * that keeps the unknown ID. Placeholders stay in a list here and don't join the provider's
 * definitions.
 */
#include "framework/data/definitions/ADefinitionsTranslator.h"

#include "engine/base/Strings.h"
#include "framework/data/definitions/DefinitionsConverter.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

Ref<DataAsset> BaseDefinitionsTranslator::Translate(std::string_view saveID) {
    // A blank ID stands for no definition, so it gives null and never a placeholder.
    if (Strings::IsBlank(saveID)) {
        if (ThrowTranslationException_) Fail(" Attempt to get definition with empty id!");
        return nullptr;
    }
    if (Ref<DataAsset> definition = FindBySaveID(saveID)) return definition;
    if (ThrowTranslationException_) Fail(Format("GetDefinition - definition with id '{0}' not found!", saveID));
    return PlaceholderFor(std::string(saveID));
}

std::shared_ptr<JsonConverter> BaseDefinitionsTranslator::GetConverter() {
    // Made on first use, because Provider() is pure virtual here and can't be called from this
    // class's constructor.
    if (!converter_) converter_ = std::make_shared<DefinitionsConverter>(Provider().GetDefinitionType(), this);
    return converter_;
}

Ref<DataAsset> BaseDefinitionsTranslator::CreateInvalidatedDefinition(const std::string& saveID) {
    const Ref<DataAsset> placeholder = Assets::Create(Provider().GetDefinitionType());
    // Keeps the unknown ID in the placeholder, so the next save can write it back.
    placeholder.As<ISavedDefinition>()->Invalidate(saveID);
    return placeholder;
}

void BaseDefinitionsTranslator::LogEmptyEntry() const {
    Debug::LogErrorFormat("Definition is null in ADefinitionsTranslator<{0}>", Provider().GetDefinitionType().Name());
}

Ref<DataAsset> BaseDefinitionsTranslator::PlaceholderFor(const std::string& saveID) {
    // Reusing the placeholder gives all entries with one ID the same object, and logs the error
    // below only once for each ID.
    for (const Ref<DataAsset>& placeholder : invalidatedDefinitions_)
        if (placeholder && placeholder.As<ISavedDefinition>()->SaveID() == saveID) return placeholder;
    Debug::LogErrorFormat("{0}GetDefinition - definition with id '{1}' not found. - Creating Invalidated instance",
                          Provider().LogHeader(), saveID);
    return invalidatedDefinitions_.emplace_back(CreateInvalidatedDefinition(saveID));
}

void BaseDefinitionsTranslator::Fail(const std::string& problem) const {
    const std::string message = Provider().LogHeader() + problem;
    Debug::LogError(message);
    throw DefinitionTranslationException(message);
}

} // namespace Qorv
