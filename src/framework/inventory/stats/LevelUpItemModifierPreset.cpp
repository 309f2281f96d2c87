/*
 * Makes an item's modifier in two steps: the growth preset gives a value, then CopyTemplate()
 * copies the template with it. The three methods that give modifiers differ in the level they ask
 * for and in the provider that the copy names. They write their out parameter on success and on
 * failure alike and return whether it is set, so a caller's older modifier doesn't survive a
 * failed call. The template base does this work, while the int and float classes add the fields
 * that hold the template and the growth preset.
 */
#include "framework/inventory/stats/LevelUpItemModifierPreset.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(LevelUpItemIntModifierPreset);
REGISTER_TYPE(LevelUpItemFloatModifierPreset);

template <class TValue> void LevelUpItemModifierPreset<TValue>::Describe(TypeBuilder<LevelUpItemModifierPreset>& type) {
    type.template Base<AItemModifierPreset>();
    type.template Implements<ILevelUpItemModifierPreset>();
}

template <class TValue>
bool LevelUpItemModifierPreset<TValue>::TryGetModifierForItem(const Ref<IItemInstance>& item,
                                                              Ref<IModifier<>>& modifier) const {
    // Without a growth preset the value is 0 and there is still a modifier; without a template
    // this fails. The item is dereferenced in either case, so it must not be null.
    return static_cast<bool>(modifier = CopyTemplate(*item, GetValue(item), item.As<IModifierProvider>()));
}

template <class TValue>
bool LevelUpItemModifierPreset<TValue>::TryGetModifierForNextLevelItem(const Ref<IItemInstance>& item,
                                                                       const Ref<IModifierProvider>& provider,
                                                                       Ref<IModifier<>>& modifier) const {
    TValue value = 0;
    // The value is asked for first, so a growth preset that can't tell the next level gives no
    // modifier, rather than one with 0. With base 5 and step 1, an item at level 3 gives 8. The
    // copy names the caller's provider and not the item, which doesn't have that level yet.
    modifier = TryGetNextLevelValue(item, value) ? CopyTemplate(*item, value, provider) : nullptr;
    return static_cast<bool>(modifier);
}

template <class TValue>
bool LevelUpItemModifierPreset<TValue>::TryGetModifierForItemAtLevel(const Ref<IItemInstance>& item,
                                                                     const Ref<IModifierProvider>& provider, int level,
                                                                     Ref<IModifier<>>& modifier) const {
    TValue value = 0;
    // The level is passed on without a check against the item's own. With base 5 and step 1, level
    // 9 gives 5 + 8 = 13.
    modifier = TryGetValueForLevel(item, level, value) ? CopyTemplate(*item, value, provider) : nullptr;
    return static_cast<bool>(modifier);
}

template <class TValue> TValue LevelUpItemModifierPreset<TValue>::GetValue(const Ref<IItemInstance>& item) const {
    const auto growth = GrowthPreset();
    return growth ? growth->GetValue(item) : 0;
}

template <class TValue>
bool LevelUpItemModifierPreset<TValue>::TryGetNextLevelValue(const Ref<IItemInstance>& item, TValue& value) const {
    value = 0;
    // The cast gives null for a missing preset as well as for one without level previews, so the
    // one test below covers both, and the value stays 0.
    const auto growth = GrowthPreset().template As<IGrowthPresetWithLevel<TValue>>();
    return growth && growth->TryGetNextLevelValue(item, value);
}

template <class TValue>
bool LevelUpItemModifierPreset<TValue>::TryGetValueForLevel(const Ref<IItemInstance>& item, int level,
                                                            TValue& value) const {
    value = 0;
    const auto growth = GrowthPreset().template As<IGrowthPresetWithLevel<TValue>>();
    return growth && growth->TryGetValueForLevel(item, level, value);
}

template <class TValue>
Ref<IModifier<>> LevelUpItemModifierPreset<TValue>::CopyTemplate(const IItemInstance& item, TValue value,
                                                                 const Ref<IModifierProvider>& provider) const {
    const auto original = Modifier();
    if (!original) return nullptr;
    // The null constraint doesn't strip the template's own, which the copy keeps. The ID is built
    // from the item alone, so the copies for this level and for the next one share it.
    return original->GetCopy(Format("It_{0}", item.UniqueID()), value, /*constraint=*/nullptr, provider);
}

// The member bodies are in this .cpp, so other files can link to the instantiations made here. A
// new TValue needs its own line.
template class LevelUpItemModifierPreset<int>;
template class LevelUpItemModifierPreset<float>;

void LevelUpItemIntModifierPreset::Describe(TypeBuilder<LevelUpItemIntModifierPreset>& type) {
    // Inside the class the bare template name means its own base, the one for int.
    type.Base<LevelUpItemModifierPreset>();
    type.Field("Modifier", &LevelUpItemIntModifierPreset::Modifier_).Saved("Mod");
    type.Field("GrowthPreset", &LevelUpItemIntModifierPreset::GrowthPreset_).Saved("Growth");
}

void LevelUpItemFloatModifierPreset::Describe(TypeBuilder<LevelUpItemFloatModifierPreset>& type) {
    type.Base<LevelUpItemModifierPreset>();
    type.Field("Modifier", &LevelUpItemFloatModifierPreset::Modifier_).Saved("Mod");
    type.Field("GrowthPreset", &LevelUpItemFloatModifierPreset::GrowthPreset_).Saved("Growth");
}

} // namespace Qorv
