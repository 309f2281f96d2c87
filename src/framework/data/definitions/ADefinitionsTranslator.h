#pragma once
// The provider of a kind of saved definition. Registered in GlobalData, it makes every save write such a definition as
// its save ID, and turns the ID back: into the definition, into the one that a migration preset names for it, or into a
// placeholder, so that an entry whose definition has left the game survives loading and saving. Three forms:
//     ADefinitionsTranslator<Quest>                        any translator of that kind
//     ADefinitionsTranslator<Quest, Quests>                the base of the class Quests, which gets Quests::Instance()
//     ADefinitionsTranslator<AQuest, LostQuest, Quests>    the same, with placeholders of the class LostQuest

#include "framework/data/definitions/ADefinitionsProvider.h"
#include "framework/data/definitions/SavedDefinition.h"
#include "framework/data/json/IConverterProvider.h"

namespace Qorv {

// clang-format off
struct DefinitionTranslationException : Exception { using Exception::Exception; };
// clang-format on

class IDefinitionsTranslator {
public:
    virtual ~IDefinitionsTranslator() = default;
    // GetDefinition, for those who don't know the kind.
    virtual Ref<DataAsset> Translate(std::string_view saveID) = 0;
    // False if the ID has a preset already, or the asset is of another kind.
    virtual bool TryAddMigrationPreset(std::string originalID, const Ref<DataAsset>& definition) = 0;
};

// A save ID that older saves may hold, and the definition that now stands for it.
template <class TDefinition> struct DefinitionMigrationPreset {
    bool operator==(const DefinitionMigrationPreset& other) const { return OriginalID == other.OriginalID; }

    static void Describe(TypeBuilder<DefinitionMigrationPreset>& type) {
        type.Field("OriginalID", &DefinitionMigrationPreset::OriginalID);
        type.Field("Definition", &DefinitionMigrationPreset::Definition);
    }

    std::string OriginalID;
    Ref<TDefinition> Definition;
};

// The part of a translator that doesn't depend on its kind.
class BaseDefinitionsTranslator : public virtual IDefinitionsTranslator, public virtual IConverterProvider {
public:
    // Whether an unknown or empty ID is an error rather than a placeholder or nothing.
    bool ThrowTranslationException() const { return ThrowTranslationException_; }
    Ref<DataAsset> Translate(std::string_view saveID) final;
    std::shared_ptr<JsonConverter> GetConverter() override;

protected:
    virtual const ADefinitionsProvider<>& Provider() const = 0;
    virtual Ref<DataAsset> FindBySaveID(std::string_view saveID) const = 0;
    virtual Ref<DataAsset> CreateInvalidatedDefinition(const std::string& saveID);
    void LogEmptyEntry() const;

    bool ThrowTranslationException_ = false;

private:
    Ref<DataAsset> PlaceholderFor(const std::string& saveID);
    [[noreturn]] void Fail(const std::string& problem) const;

    std::vector<Ref<DataAsset>> invalidatedDefinitions_;
    std::shared_ptr<JsonConverter> converter_;
};

template <class...> class ADefinitionsTranslator;

template <class TDefinition>
class ADefinitionsTranslator<TDefinition> : public ADefinitionsProvider<TDefinition>, public BaseDefinitionsTranslator {
public:
    using Preset = DefinitionMigrationPreset<TDefinition>;

    // Takes a save ID. TryGetDefinition stays the plain look-up, without presets and placeholders.
    Ref<TDefinition> GetDefinition(std::string_view saveID) override {
        return Translate(saveID).template As<TDefinition>();
    }

    const std::vector<Preset>& MigrationPresets() const { return MigrationPresets_; }
    bool TryAddMigrationPreset(std::string originalID, const Ref<DataAsset>& definition) override {
        const Preset preset{std::move(originalID), definition.As<TDefinition>()};
        if (!preset.Definition || std::ranges::count(MigrationPresets_, preset) > 0) return false;
        MigrationPresets_.push_back(preset);
        return true;
    }

    static void Describe(TypeBuilder<ADefinitionsTranslator>& type) {
        type.template Base<ADefinitionsProvider<TDefinition>>();
        type.template Implements<IDefinitionsTranslator, IConverterProvider>();
        type.Field("ThrowTranslationException", &ADefinitionsTranslator::ThrowTranslationException_)
            .Was("ThrowTranslationError");
        type.Field("MigrationPresets", &ADefinitionsTranslator::MigrationPresets_);
    }

protected:
    void OnMissingDefinitionCreated(const std::string& itemID, const JsonValue& item,
                                    const Ref<DataAsset>& definition) override {
        ADefinitionsProvider<TDefinition>::OnMissingDefinitionCreated(itemID, item, definition);
        if (definition) definition.As<ISavedDefinition>()->SaveID(itemID);
    }

private:
    const ADefinitionsProvider<>& Provider() const final { return *this; }

    Ref<DataAsset> FindBySaveID(std::string_view saveID) const final {
        for (const Ref<TDefinition>& definition : this->Definitions_) {
            if (!definition)
                LogEmptyEntry();
            else if (definition->SaveID() == saveID)
                return definition;
        }
        for (const Preset& preset : MigrationPresets_)
            if (preset.Definition && preset.OriginalID == saveID) return preset.Definition;
        return nullptr;
    }

    std::vector<Preset> MigrationPresets_;
};

template <class TDefinition, class TTranslator>
class ADefinitionsTranslator<TDefinition, TTranslator> : public ADefinitionsTranslator<TDefinition>,
                                                         public GlobalInstance<TTranslator> {};

template <class TDefinition, class TInvalidatedDefinition, class TTranslator>
class ADefinitionsTranslator<TDefinition, TInvalidatedDefinition, TTranslator>
    : public ADefinitionsTranslator<TDefinition, TTranslator> {
protected:
    Ref<DataAsset> CreateInvalidatedDefinition(const std::string& saveID) override {
        const auto placeholder = Assets::Create<TInvalidatedDefinition>();
        placeholder->Invalidate(saveID);
        return placeholder;
    }
};

} // namespace Qorv
