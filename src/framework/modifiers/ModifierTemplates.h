/*
 * Turns numbers written in an asset into modifiers, and into the text that describes them.
 * GetModifier works out the value, has Build create and initialise a TMod, then calls
 * InitializeModifier so that a subclass can finish it. Simple templates hold one fixed value,
 * while levelable ones add up increments from a table of levels. For texts, PopulateParams hands
 * the template to its localizer records, which fill in the parameters. The Int and Float classes
 * at the end fix the number type, and the Float ones also set how the value combines.
 */
#pragma once
// The modifier templates. Each is registered beside the kind of modifier that it builds, and asset files name it so:
//     REGISTER_TYPE(FloatLevelableModifierTemplate<DamageModifier>);

#include "framework/modifiers/AModifier.h"
#include "framework/modifiers/ModifierLocalizers.h"
#include "framework/ui/visuals/VisualPresetBundle.h"

namespace Qorv {

// T is the type of the number and TMod the modifier built from it. TMod needs a default
// constructor, since both Build and HasApplicableConstraint make one without arguments.
template <class T, class TMod> class AModifierTemplate : public Object, public virtual IModifierTemplate {
public:
    static void Describe(TypeBuilder<AModifierTemplate>& type) {
        type.template Implements<IModifierTemplate, IListAsDictionaryJsonItem>();
        type.Field("Constraint", &AModifierTemplate::Constraint_).Saved("constraint");
        type.Field("DefaultFormatter", &AModifierTemplate::DefaultFormatter_).Was("Formatter");
    }

    // The constraint's ID becomes part of the template's, which tells apart templates of one TMod
    // whose constraints differ in ID. With the constraint None an ArrowBonus template is
    // "ArrowBonus_None"; with no constraint it is just "ArrowBonus".
    std::string ID() const override { return Constraint_ ? ToString() + "_" + Constraint_->UniqueID() : ToString(); }
    std::string ToString() const override { return Engine::TypeName<TMod>(); }
    // Asks the constraint about a freshly made TMod, so the answer can depend on the kind of
    // modifier but not on this template's value. Having no constraint counts as applicable.
    bool HasApplicableConstraint() const { return !Constraint_ || Constraint_->CanConstraint(TMod()); }

protected:
    Ref<TMod> Build(std::string id, T value, const Ref<AModifierApplyConstraint>& constraint,
                    const Ref<IModifierProvider>& provider) const {
        const Ref<TMod> modifier = New<TMod>();
        // A constraint from the caller replaces the template's own; the two aren't combined. The
        // template's is used when the caller passes null.
        modifier->Initialize(std::move(id), value, constraint ? constraint : Constraint_, provider);
        return modifier;
    }

    std::string Formatted(T value, const Ref<ABaseNumberFormatterDefinition>& formatter) const {
        // The caller's formatter wins, then the template's default. With neither, the number is
        // turned into plain text.
        const Ref<ABaseNumberFormatterDefinition>& chosen = formatter ? formatter : DefaultFormatter_;
        return chosen ? chosen->FormatValue(value) : ToText(value);
    }

private:
    Ref<AModifierApplyConstraint> Constraint_;
    Ref<ABaseNumberFormatterDefinition> DefaultFormatter_;
};

template <class T, class TMod>
class ASimpleModifierTemplate : public AModifierTemplate<T, TMod>, public virtual ISimpleModifierTemplate {
public:
    static void Describe(TypeBuilder<ASimpleModifierTemplate>& type) {
        type.template Base<AModifierTemplate<T, TMod>>();
        type.template Implements<ISimpleModifierTemplate>();
        type.Field("Value", &ASimpleModifierTemplate::Value_);
        type.Field("Localizers", &ASimpleModifierTemplate::Localizers_);
    }

    Ref<IModifier<>> GetModifier(std::string id, const Ref<AModifierApplyConstraint>& constraint,
                                 const Ref<IModifierProvider>& provider) const override {
        const Ref<TMod> modifier = this->Build(std::move(id), Value_, constraint, provider);
        // Comes after Build, so the hook finds the ID, value, constraint and provider already set.
        InitializeModifier(*modifier);
        return modifier;
    }

    std::string GetFormatedValue(const Ref<ABaseNumberFormatterDefinition>& formatter) const override {
        return this->Formatted(Value_, formatter);
    }
    void PopulateParams(const LocalizedString& text) const override {
        for (const SimpleModifierLocalizerRecord& record : Localizers_)
            record.Populate(text, *this);
    }

protected:
    virtual void InitializeModifier(TMod& modifier) const {}

private:
    T Value_{};
    std::vector<SimpleModifierLocalizerRecord> Localizers_;
};

// Every level adds the increment of the last entry at or below it; levels below the first entry add the first's.
template <class T, class TMod>
class ALevelableModifierTemplate : public AModifierTemplate<T, TMod>, public virtual ILevelableModifierTemplate {
public:
    // One row of the table: from Level until the next row's Level, each level adds Increment.
    struct LevelData {
        static void Describe(TypeBuilder<LevelData>& type) {
            type.Field("Level", &LevelData::Level).Saved().SavedWas("level");
            type.Field("Increment", &LevelData::Increment).Saved().SavedWas("increment");
        }

        int Level = 1;
        T Increment{};
    };

    static void Describe(TypeBuilder<ALevelableModifierTemplate>& type) {
        type.template Base<AModifierTemplate<T, TMod>>();
        type.template Implements<ILevelableModifierTemplate>();
        type.Field("Visual", &ALevelableModifierTemplate::Visual_);
        // A saved list takes the place of the present rows instead of joining them, so it has to
        // hold the whole table.
        type.Field("LevelData", &ALevelableModifierTemplate::LevelData_).Saved().SavedWas("levelData").Replace();
        type.Field("Localizers", &ALevelableModifierTemplate::Localizers_);
    }

    Ref<IModifier<>> GetModifier(std::string id, int level, const Ref<AModifierApplyConstraint>& constraint,
                                 const Ref<IModifierProvider>& provider) const override {
        const Ref<TMod> modifier = this->Build(std::move(id), GetLevelValue(level), constraint, provider);
        InitializeModifier(*modifier, level);
        return modifier;
    }

    T GetLevelValue(int level) const {
        // The call of front() below needs a row, so an empty table throws here.
        // GetLevelIncrementValue has no such need and gives zero.
        if (LevelData_.empty())
            throw InvalidOperationException("The modifier template " + this->ID() + " has no levels.");
        // The loop below needs the rows in ascending order. Because of the check, a table already
        // in order isn't written to.
        if (!std::ranges::is_sorted(LevelData_, {}, &LevelData::Level))
            std::ranges::stable_sort(LevelData_, {}, &LevelData::Level);

        T total{};
        // Counting starts at level 1 unless the first row lies lower. A first row at 2 gives
        // min(1, 0) = 0, so level 1 counts too, with that row's increment. A first row at -1 gives
        // -2, so levels -1 and 0 count as well.
        int countedUpTo = std::min(LevelData_.front().Level - 1, 0);
        for (auto entry = LevelData_.begin(); entry != LevelData_.end(); ++entry) {
            // A row reaches up to the level before the next row, and the last row has no end. For
            // rows 2:10 and 5:20 and level 7, the first covers levels 1 to 4 and adds 4 * 10, the
            // second covers 5 to 7 and adds 3 * 20, which makes 100.
            const int top = entry + 1 == LevelData_.end() ? level : std::min(entry[1].Level - 1, level);
            // The level asked for has been reached. This also yields zero for level 0 and below
            // when the first row is at 1 or higher.
            if (top <= countedUpTo) break;
            total += static_cast<T>(top - countedUpTo) * entry->Increment;
            countedUpTo = top;
        }
        return total;
    }

    // Gives what the level itself adds, not the sum: with rows 2:10 and 5:20, level 4 gives 10 and
    // level 5 gives 20. The early exit needs the rows in ascending order.
    T GetLevelIncrementValue(int level) const {
        T increment{};
        for (const LevelData& entry : LevelData_) {
            if (entry.Level > level) break;
            increment = entry.Increment;
        }
        return increment;
    }

    std::string GetFormatedValue(int level, const Ref<ABaseNumberFormatterDefinition>& formatter) const override {
        return this->Formatted(GetLevelValue(level), formatter);
    }
    std::string GetFormatedIncrementValue(int level,
                                          const Ref<ABaseNumberFormatterDefinition>& formatter) const override {
        return this->Formatted(GetLevelIncrementValue(level), formatter);
    }
    void PopulateParams(const LocalizedString& text, int level) const override {
        for (const LevelableModifierLocalizerRecord& record : Localizers_)
            record.Populate(text, *this, level);
    }
    std::vector<Ref<VisualPresetBundle>> GetVisuals() override { return {&Visual_}; }

protected:
    virtual void InitializeModifier(TMod& modifier, int level) const {}

private:
    // The interface doesn't depend on T, so numbers leave through it as double, which holds int
    // and float values exactly.
    double LevelNumber(int level) const final { return GetLevelValue(level); }
    double IncrementNumber(int level) const final { return GetLevelIncrementValue(level); }

    VisualPresetDefinedBundle Visual_;
    mutable std::vector<LevelData> LevelData_; // Remote data may bring it out of order at any time.
    std::vector<LevelableModifierLocalizerRecord> Localizers_;
};

template <class TMod> class IntSimpleModifierTemplate : public ASimpleModifierTemplate<int, TMod> {};
template <class TMod> class IntLevelableModifierTemplate : public ALevelableModifierTemplate<int, TMod> {};

template <class TMod> class FloatSimpleModifierTemplate : public ASimpleModifierTemplate<float, TMod> {
public:
    static void Describe(TypeBuilder<FloatSimpleModifierTemplate>& type) {
        type.template Base<ASimpleModifierTemplate<float, TMod>>();
        type.Field("Type", &FloatSimpleModifierTemplate::Type_);
    }

private:
    // Value and type are set separately, and the type decides what the value means: 10 on a base
    // of 100 makes 110 when Flat but 1000 as a Multiplier.
    void InitializeModifier(TMod& modifier) const override { modifier.Type(Type_); }

    FloatModifierType Type_ = FloatModifierType::Flat;
};

template <class TMod> class FloatLevelableModifierTemplate : public ALevelableModifierTemplate<float, TMod> {
public:
    static void Describe(TypeBuilder<FloatLevelableModifierTemplate>& type) {
        type.template Base<ALevelableModifierTemplate<float, TMod>>();
        type.Field("Type", &FloatLevelableModifierTemplate::Type_).Saved().SavedWas("modType");
    }

private:
    // The level is ignored: the type is the same at each level, and the table changes just the
    // value.
    void InitializeModifier(TMod& modifier, int) const override { modifier.Type(Type_); }

    FloatModifierType Type_ = FloatModifierType::Flat;
};

} // namespace Qorv
