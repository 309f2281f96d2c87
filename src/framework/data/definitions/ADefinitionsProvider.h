#pragma once
// The asset that lists all definitions of one kind and finds them by ID. It comes in three forms:
//     ADefinitionsProvider<>                     any provider, as remote data sees it
//     ADefinitionsProvider<Window>               one of that kind
//     ADefinitionsProvider<Window, Windows>      the base of the class Windows, which gets Windows::Instance()
// A concrete provider needs nothing but its REGISTER_TYPE and a file under assets/global/:
//     {"$type": "Windows", "Definitions": ["windows/*"]}

#include "framework/data/definitions/AUniqueDefinition.h"
#include "framework/data/definitions/GlobalData.h"

#include <algorithm>
#include <functional>

namespace Engine {
class JsonSerializer;
template <class T> const Type& TypeOf();
} // namespace Engine

namespace Qorv {

template <class...> class ADefinitionsProvider;

template <> class ADefinitionsProvider<> : public EnhancedOstrel {
public:
    virtual const Type& GetDefinitionType() const = 0;
    virtual std::vector<Ref<DataAsset>> GetAllDefinitions() const = 0;
    bool ContainsDefinition(const Ref<DataAsset>& asset) const;
    bool ContainsDefinition(std::string_view id) const { return static_cast<bool>(FindAsset(id)); }
    // False for an asset of another kind, and for one that is already there or not there.
    virtual bool AddAsset(const Ref<DataAsset>& asset) = 0;
    virtual bool RemoveAsset(const Ref<DataAsset>& asset) = 0;
    bool RequireAllDefinitions() const { return RequireAllDefinitions_; }
    std::string LogHeader() const { return "[" + TypeName() + "] "; }

    // Remote data: an object with each definition's saved members under its ID.
    JsonValue ExportDefinitions(JsonSerializer& serializer) const;
    void CreateMissingDefinitions(const JsonValue& items, JsonSerializer& serializer);
    void PopulateDefinitions(const JsonValue& items, JsonSerializer& serializer);

    static void Describe(TypeBuilder<ADefinitionsProvider>& type);

protected:
    virtual Ref<DataAsset> FindAsset(std::string_view id) const = 0;
    // The definition is none if the item named a class of another kind.
    virtual void OnMissingDefinitionCreated(const std::string& itemID, const JsonValue& item,
                                            const Ref<DataAsset>& definition);

private:
    bool RequireAllDefinitions_ = true;
};

template <class TDefinition> class ADefinitionsProvider<TDefinition> : public ADefinitionsProvider<> {
public:
    using Filter = std::function<bool(const Ref<TDefinition>&)>;

    const std::vector<Ref<TDefinition>>& Definitions() const { return Definitions_; }

    // Every look-up gives the first match in the list.
    virtual Ref<TDefinition> GetDefinition(std::string_view id) { return Find(id); }
    bool TryGetDefinition(std::string_view id, Ref<TDefinition>& definition) const {
        return static_cast<bool>(definition = Find(id));
    }
    bool TryGetDefinition(const Filter& predicate, Ref<TDefinition>& definition) const {
        return static_cast<bool>(definition = FindFirst(predicate));
    }
    template <class TSpecific = TDefinition>
    std::vector<Ref<TSpecific>>
    GetDefinitions(const std::type_identity_t<std::function<bool(const Ref<TSpecific>&)>>& filter = nullptr) const {
        std::vector<Ref<TSpecific>> found;
        for (const Ref<TDefinition>& definition : Definitions_)
            if (auto match = definition.template As<TSpecific>(); match && (!filter || filter(match)))
                found.push_back(match);
        return found;
    }

    virtual bool AddDefinition(const Ref<TDefinition>& definition) {
        if (std::ranges::count(Definitions_, definition) > 0) return false;
        Definitions_.push_back(definition);
        return true;
    }
    bool RemoveDefinition(const Ref<TDefinition>& definition) {
        const auto found = std::ranges::find(Definitions_, definition);
        if (found == Definitions_.end()) return false;
        Definitions_.erase(found);
        return true;
    }

    const Type& GetDefinitionType() const override { return TypeOf<TDefinition>(); }
    std::vector<Ref<DataAsset>> GetAllDefinitions() const override {
        return {Definitions_.begin(), Definitions_.end()};
    }
    bool AddAsset(const Ref<DataAsset>& asset) override {
        return asset.Is<TDefinition>() && AddDefinition(asset.As<TDefinition>());
    }
    bool RemoveAsset(const Ref<DataAsset>& asset) override {
        return asset.Is<TDefinition>() && RemoveDefinition(asset.As<TDefinition>());
    }

    static void Describe(TypeBuilder<ADefinitionsProvider>& type) {
        type.template Base<ADefinitionsProvider<>>();
        type.Field("Definitions", &ADefinitionsProvider::Definitions_).Was("definitions");
    }

protected:
    Ref<DataAsset> FindAsset(std::string_view id) const override { return Find(id); }

    std::vector<Ref<TDefinition>> Definitions_;

private:
    Ref<TDefinition> Find(std::string_view id) const {
        if (id.empty()) return nullptr;
        return FindFirst([&](const Ref<TDefinition>& definition) { return definition->UniqueID() == id; });
    }
    template <class Predicate> Ref<TDefinition> FindFirst(const Predicate& predicate) const {
        for (const Ref<TDefinition>& definition : Definitions_)
            if (definition && predicate(definition)) return definition;
        return nullptr;
    }
};

template <class TDefinition, class TProvider>
class ADefinitionsProvider<TDefinition, TProvider> : public ADefinitionsProvider<TDefinition>,
                                                     public GlobalInstance<TProvider> {};

} // namespace Qorv
