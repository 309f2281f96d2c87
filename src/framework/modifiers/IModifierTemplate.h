#pragma once
// A modifier template is authored data that builds modifiers on demand, with a fixed value or one that grows with a
// level, and puts that value into texts. Without a formatter it uses its own, and without that the plain number.

#include "engine/localization/LocalizedString.h"
#include "framework/data/json/DictionaryConverter.h"
#include "framework/modifiers/IModifier.h"
#include "framework/utils/numbers/Operator.h"

namespace Qorv {

class VisualPresetBundle;

class IModifierTemplate : public virtual IListAsDictionaryJsonItem {};

class ISimpleModifierTemplate : public virtual IModifierTemplate {
public:
    // Without a constraint, the modifier gets the template's.
    virtual Ref<IModifier<>> GetModifier(std::string id, const Ref<AModifierApplyConstraint>& constraint,
                                         const Ref<IModifierProvider>& provider) const = 0;
    virtual std::string GetFormatedValue(const Ref<ABaseNumberFormatterDefinition>& formatter) const = 0;
    virtual void PopulateParams(const LocalizedString& text) const = 0;
};

class ILevelableModifierTemplate : public virtual IModifierTemplate {
public:
    virtual Ref<IModifier<>> GetModifier(std::string id, int level, const Ref<AModifierApplyConstraint>& constraint,
                                         const Ref<IModifierProvider>& provider) const = 0;

    template <class T> T GetLevelValue(int level) const { return Operator::FromDouble<T>(LevelNumber(level)); }
    template <class T> T GetLevelIncrementValue(int level) const {
        return Operator::FromDouble<T>(IncrementNumber(level));
    }

    virtual std::string GetFormatedValue(int level, const Ref<ABaseNumberFormatterDefinition>& formatter) const = 0;
    virtual std::string GetFormatedIncrementValue(int level,
                                                  const Ref<ABaseNumberFormatterDefinition>& formatter) const = 0;
    virtual void PopulateParams(const LocalizedString& text, int level) const = 0;
    virtual std::vector<Ref<VisualPresetBundle>> GetVisuals() = 0;

protected:
    virtual double LevelNumber(int level) const = 0;
    virtual double IncrementNumber(int level) const = 0;
};

} // namespace Qorv
