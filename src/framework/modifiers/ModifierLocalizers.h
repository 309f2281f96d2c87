/*
 * Turns authored settings into text parameters. Populate asks the record's localizer for a
 * finished string, wraps it in a text variable and stores it in the text under the record's name.
 * The localizers do no arithmetic themselves: each chooses which method of the template to call
 * and at which level, and passes its formatter along. Simple and levelable templates have separate
 * interfaces because only the latter need a level.
 */
#pragma once
// A localizer picks one number of a modifier template and formats it. A record says which gap of a text that fills.

#include "framework/modifiers/IModifierTemplate.h"
#include "framework/ui/localization/RuntimeStringVariable.h"

namespace Qorv {

class ISimpleModifierLocalizer {
public:
    virtual ~ISimpleModifierLocalizer() = default;
    virtual std::string GetLocalizedValue(const ISimpleModifierTemplate& source) const = 0;
};

class ILevelableModifierLocalizer {
public:
    virtual ~ILevelableModifierLocalizer() = default;
    virtual std::string GetLocalizedValue(const ILevelableModifierTemplate& source, int level) const = 0;
};

// The interface is a parameter so that one record type serves both families. Populate forwards its
// trailing arguments unchanged: a template for simple localizers, a template and a level for
// levelable ones.
template <class Interface> struct ModifierLocalizerRecord {
    static void Describe(TypeBuilder<ModifierLocalizerRecord>& type) {
        type.Field("ParamName", &ModifierLocalizerRecord::ParamName);
        type.Field("Localizer", &ModifierLocalizerRecord::Localizer);
    }

    // Without a localizer, the gap stays open.
    void Populate(const LocalizedString& text, const auto&... source) const {
        if (!Localizer) return;
        // The string is formatted once, at this point. A text that should show another level needs
        // another call to Populate.
        const Ref<ITextVariable> value = New<RuntimeStringVariable>(Localizer->GetLocalizedValue(source...));
        text.Variables().Set(ParamName, value);
    }

    std::string ParamName;
    Ref<Interface> Localizer;
};

using SimpleModifierLocalizerRecord = ModifierLocalizerRecord<ISimpleModifierLocalizer>;
using LevelableModifierLocalizerRecord = ModifierLocalizerRecord<ILevelableModifierLocalizer>;

template <class Interface> class AModifierLocalizer : public Object, public virtual Interface {
public:
    static void Describe(TypeBuilder<AModifierLocalizer>& type) {
        type.template Implements<Interface>();
        type.Field("Formatter", &AModifierLocalizer::Formatter_);
    }

protected:
    // May be null. It is handed on as it is, which leaves the choice of format to the template.
    Ref<ABaseNumberFormatterDefinition> Formatter_;
};

class SimpleModifierLocalizer : public AModifierLocalizer<ISimpleModifierLocalizer> {
public:
    std::string GetLocalizedValue(const ISimpleModifierTemplate& source) const override {
        return source.GetFormatedValue(Formatter_);
    }
};

class TotalLevelableModifierLocalizer : public AModifierLocalizer<ILevelableModifierLocalizer> {
public:
    std::string GetLocalizedValue(const ILevelableModifierTemplate& source, int level) const override {
        return source.GetFormatedValue(level, Formatter_);
    }
};

// Shows what the template reports as the increment for the level instead of the total there.
class IncrementLevelableModifierLocalizer : public AModifierLocalizer<ILevelableModifierLocalizer> {
public:
    std::string GetLocalizedValue(const ILevelableModifierTemplate& source, int level) const override {
        return source.GetFormatedIncrementValue(level, Formatter_);
    }
};

// The total at its own level, whichever is asked for.
class ExplicitLevelLevelableModifierLocalizer : public AModifierLocalizer<ILevelableModifierLocalizer> {
public:
    static void Describe(TypeBuilder<ExplicitLevelLevelableModifierLocalizer>& type);

    // The requested level is left unnamed because it plays no part: with Level_ at 3, a request
    // for level 7 still shows the total at level 3.
    std::string GetLocalizedValue(const ILevelableModifierTemplate& source, int) const override {
        return source.GetFormatedValue(Level_, Formatter_);
    }

private:
    int Level_ = 0;
};

} // namespace Qorv
