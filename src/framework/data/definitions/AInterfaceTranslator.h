#pragma once
// A translator for fields of an interface type whose values are either definitions, saved as their IDs, or plain
// objects, saved in full. It knows neither placeholders nor migration presets.

#include "framework/data/definitions/DefinitionsConverter.h"
#include "framework/data/json/SaveSerializer.h"

namespace Qorv {

template <class TInterface, class TDefinition>
class AInterfaceTranslator : public DataAsset,
                             public virtual IDefinitionsTranslator,
                             public virtual IConverterProvider,
                             public virtual IGlobalDataRegisteredCallback,
                             public virtual IGlobalDataUnregisteredCallback {
public:
    const std::vector<Ref<TDefinition>>& Definitions() const { return Definitions_; }

    Ref<TDefinition> GetDefinition(std::string_view saveID) const {
        Ref<TDefinition> definition;
        TryGetDefinition(saveID, definition);
        return definition;
    }
    template <class T> bool TryGetDefinition(std::string_view saveID, Ref<T>& result) const {
        result = nullptr;
        for (const Ref<TDefinition>& definition : Definitions_)
            if (!result && definition && definition->SaveID() == saveID) result = definition.template As<T>();
        return static_cast<bool>(result);
    }

    Ref<DataAsset> Translate(std::string_view saveID) override { return GetDefinition(saveID); }
    bool TryAddMigrationPreset(std::string, const Ref<DataAsset>&) override { throw NotImplementedException(); }

    std::shared_ptr<JsonConverter> GetConverter() override {
        if (!converter_)
            converter_ = std::make_shared<InterfaceConverter>(TypeOf<TInterface>(), TypeOf<TDefinition>(), this);
        return converter_;
    }

    // There is no serializer while the registry still loads; when one is made, it asks the registry for converters.
    void OnRegisteredInGlobalData() override {
        if (GlobalData::IsRuntimeLoaded())
            SaveSerializer::AddConverterIfNotAvailable(GetConverter(), ConverterPlace::Front);
    }
    void OnUnregisteredFromGlobalData() override { SaveSerializer::RemoveConverter(converter_); }

    static void Describe(TypeBuilder<AInterfaceTranslator>& type) {
        type.template Base<DataAsset>();
        type.template Implements<IDefinitionsTranslator, IConverterProvider>();
        type.Field("Definitions", &AInterfaceTranslator::Definitions_);
    }

protected:
    void OnEnable() override { OnRegisteredInGlobalData(); }
    void OnDisable() override { OnUnregisteredFromGlobalData(); }

private:
    std::vector<Ref<TDefinition>> Definitions_;
    std::shared_ptr<JsonConverter> converter_;
};

} // namespace Qorv
