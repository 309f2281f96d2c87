#pragma once
// The whole look of one definition: presets of several kinds. A look that several share is an asset of its own.

#include "framework/ui/visuals/AVisualPreset.h"

namespace Qorv {

class LocalizedStringVisualPreset;
class OrmunLocalizedString;
class VisualPresetDefinition;

using VisualPresetList = std::vector<Ref<IVisualPreset>>;

class VisualPresetBundle : public Object {
public:
    static void Describe(TypeBuilder<VisualPresetBundle>& type);

    VisualPresetBundle() = default;
    explicit VisualPresetBundle(const VisualPresetList& presets) { AddPresets(presets); }
    // Shares their own presets with them.
    VisualPresetBundle(const VisualPresetBundle& first, const VisualPresetBundle& second);

    // Both sort the list afterwards. Migrating adds copies, and empties the older presets.
    void AddPresets(const VisualPresetList& presets);
    void TryMigratePresets(const VisualPresetList& olderPresets);

    // In the order in which they are applied, so later ones win.
    virtual VisualPresetList EnumeratePresets() const;

    // These three look at the bundle's own presets only, and stop at the first that answers.
    template <class T> bool TryGetPreset(Ref<T>& preset) const {
        const auto found = std::ranges::find_if(Presets_, &Ref<IVisualPreset>::Is<T>);
        preset = found == Presets_.end() ? nullptr : found->template As<T>();
        return static_cast<bool>(preset);
    }
    template <class T> bool TryGetValueByUniqueID(std::string_view uniqueID, Any& value) const {
        value = {};
        return std::ranges::any_of(Presets_, [&](const Ref<IVisualPreset>& preset) {
            return preset.Is<T>() && preset->TryGetValueByUniqueID(uniqueID, value);
        });
    }
    bool TrySet(const Ref<ABaseVisualID>& visualID, const Any& value);

private:
    VisualPresetList Presets_;
};

// Starts from shared looks, over which its own presets win.
class VisualPresetDefinedBundle : public VisualPresetBundle {
public:
    static void Describe(TypeBuilder<VisualPresetDefinedBundle>& type);

    VisualPresetList EnumeratePresets() const override;

private:
    std::vector<Ref<VisualPresetDefinition>> Definitions_;
};

class VisualPresetDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<VisualPresetDefinition>& type);

    const Ref<VisualPresetBundle>& Bundle() const { return Bundle_; }

private:
    Ref<VisualPresetBundle> Bundle_;
};

// Visits the localized texts of each bundle's first localized preset, also those that are none.
namespace VisualPresetExtensions {

using StringVisitor = Action<const Ref<OrmunLocalizedString>&>;

void PopulateLocalizedStrings(const std::vector<Ref<VisualPresetBundle>>& bundles, const StringVisitor& visit);
void PopulateLocalizedStrings(const VisualPresetBundle& bundle, const StringVisitor& visit);
void PopulateLocalizedStrings(const LocalizedStringVisualPreset& preset, const StringVisitor& visit);

} // namespace VisualPresetExtensions

// For presets and switchers alike.
template <class T> void SortByKind(std::vector<Ref<T>>& list) {
    std::erase(list, nullptr);
    std::ranges::stable_sort(list, {}, [](const Ref<T>& entry) { return entry->SortOrder(); });
}

template <class T> void MigrateInto(std::vector<Ref<T>>& list, const std::vector<Ref<T>>& older) {
    const std::size_t countBefore = list.size();
    for (const Ref<T>& entry : older) {
        if (!entry || entry->ElementsCount() == 0) continue;
        list.push_back(entry->GetCopy());
        entry->ClearElements();
    }
    if (list.size() > countBefore) SortByKind(list);
}

} // namespace Qorv
