#pragma once
// The parsers that overwrite assets. Only members that a class marks as saved can be reached, under their saved names.

#include "framework/data/json/JsonAssetUtils.h"
#include "framework/persistence/remote/ADataParser.h"

namespace Qorv {

// A key for each asset; its value is an object of that asset's members.
class UniversalDataParser : public ADataParser {
public:
    static void Describe(TypeBuilder<UniversalDataParser>& type);

    std::vector<std::string> GetAllSupportedKeys() const override { return Definitions_.Keys(); }
    void ImportPopulatePass(RemoteDataBundle& bundle, JsonSerializer& serializer) override;
    void Export(RemoteDataBundle& bundle, JsonSerializer& serializer, const KeySelection& keys) const override;

private:
    OrderedMap<std::string, Ref<DataAsset>> Definitions_;
};

// A key for each provider; its value holds such an object under each definition's ID.
class UniversalTranslatorDataParser : public ADataParser {
public:
    struct DataEntryAsset {
        static void Describe(TypeBuilder<DataEntryAsset>& type);

        Ref<ADefinitionsProvider<>> Provider;
        // Otherwise an ID that the provider lacks is passed over.
        bool CreateMissing = false;
    };

    static void Describe(TypeBuilder<UniversalTranslatorDataParser>& type);

    std::vector<std::string> GetAllSupportedKeys() const override { return Definitions_.Keys(); }
    void ImportPreprocessPass(RemoteDataBundle& bundle, JsonSerializer& serializer) override;
    void ImportPopulatePass(RemoteDataBundle& bundle, JsonSerializer& serializer) override;
    void Export(RemoteDataBundle& bundle, JsonSerializer& serializer, const KeySelection& keys) const override;

private:
    OrderedMap<std::string, DataEntryAsset> Definitions_;
};

// The base of a parser for one key that holds a whole collection, which the subclass keeps in a way of its own.
class ACollectionParser : public ADataParser {
public:
    static void Describe(TypeBuilder<ACollectionParser>& type);

    std::vector<std::string> GetAllSupportedKeys() const override { return {DataEntryKey_}; }
    void ImportPopulatePass(RemoteDataBundle& bundle, JsonSerializer& serializer) override;
    void Export(RemoteDataBundle& bundle, JsonSerializer& serializer, const KeySelection& keys) const override;

protected:
    virtual const Type& GetDefinitionType() const = 0;
    virtual std::vector<Ref<DataAsset>> GetDefinitions() const = 0;
    // Both give nothing where there is none.
    virtual Ref<DataAsset> FindDefinition(const std::string& key) const = 0;
    virtual std::optional<std::string> FindDefinitionKey(const Ref<DataAsset>& definition) const = 0;

    std::string DataEntryKey_;

private:
    void TakeIDFromKey() { UniqueID_ = DataEntryKey_ + "DataParser"; }
};

// The collection is that of a translator in GlobalData.
template <class TDefinition, class TTranslator> class ATranslatedCollectionParser : public ACollectionParser {
public:
    static void Describe(TypeBuilder<ATranslatedCollectionParser>& type) {
        type.template Base<ACollectionParser>();
        type.Field("CreateMissing", &ATranslatedCollectionParser::CreateMissing_);
    }

    void ImportPreprocessPass(RemoteDataBundle& bundle, JsonSerializer& serializer) override {
        if (bundle.DataEntries.contains(DataEntryKey_)) bundle.ConsumedKeys.insert(DataEntryKey_);
        if (!CreateMissing_) return;
        Consume(bundle, DataEntryKey_,
                [&](const JsonValue& items) { Translator()->CreateMissingDefinitions(items, serializer); });
    }

protected:
    static Ref<TTranslator> Translator() { return GlobalData::Get<TTranslator>(); }

    const Type& GetDefinitionType() const override { return Translator()->GetDefinitionType(); }
    std::vector<Ref<DataAsset>> GetDefinitions() const override { return Translator()->GetAllDefinitions(); }
    Ref<DataAsset> FindDefinition(const std::string& key) const override {
        Ref<TDefinition> definition;
        Translator()->TryGetDefinition(key, definition);
        return definition;
    }
    std::optional<std::string> FindDefinitionKey(const Ref<DataAsset>& definition) const override {
        return definition.As<TDefinition>()->SaveID();
    }

private:
    bool CreateMissing_ = false;
};

} // namespace Qorv
