/*
 * Decides whether a source value has reached a threshold, and remembers it once it has. A derived
 * class supplies SourceValue, IsMet applies the rule, and CheckUnlocked keeps the result, which
 * Unlocked and the ratio then report. Nothing is signalled, so a caller has to run CheckUnlocked
 * before the other answers can change. Numeric requirements measure from a start value, which
 * makes the threshold an amount to gain and not an absolute level.
 */
#pragma once
// An older, self-contained kind of requirement: a threshold that is asked rather than listened to, stays unlocked once
// it has been reached, and has texts for a progress label. New features use IRequirement.

#include "framework/data/logic/ActivationRules.h"
#include "framework/utils/numbers/FormatHelper.h"

namespace Qorv {

class ILegacyUnlockable {
public:
    virtual ~ILegacyUnlockable() = default;
    virtual bool Unlocked() const = 0;
    virtual float GetUnlockedRatio() const = 0;
    virtual bool CheckUnlocked(bool deepCheck) = 0;
};

class ILegacyRequirement : public virtual ILegacyUnlockable {
public:
    virtual Ref<ILegacyRequirement> GetCopy() const = 0;
};

// All values pass through here as float, so a whole number above 16777216 may come out rounded.
class ILegacyNumericValueRequirement {
public:
    virtual ~ILegacyNumericValueRequirement() = default;
    virtual float CurrentValue() const = 0;
    virtual float ActivationValue() const = 0;
    virtual float StartValue() const = 0;
    virtual void LoadCurrentValueAsStartValue() = 0;
};

class ILegacySaveEnabledUnlockable {
public:
    virtual ~ILegacySaveEnabledUnlockable() = default;
    virtual std::string SaveID() const = 0;
    virtual bool SaveToObject(const Any& object) const = 0;
    virtual bool LoadFromObject(const Any& object) = 0;
};

// Doesn't derive from the interfaces above. A class that inherits both must still override their
// pure methods, Unlocked included, and forward them to this one.
class ALegacyRequirement : public Object {
public:
    static void Describe(TypeBuilder<ALegacyRequirement>& type);

    bool Unlocked() const { return unlocked_; }
    // Throws an ArgumentOutOfRangeException for a rule that it doesn't know.
    virtual bool CheckUnlocked(bool deepCheck) { return unlocked_ = unlocked_ || IsMet(); }
    virtual float GetUnlockedRatio() const = 0;
    virtual std::string GetActivationDisplayValue() const = 0;
    virtual std::string GetCurrentDisplayValue() const = 0;

private:
    // Reached through CheckUnlocked, which stops asking once the answer has been true.
    virtual bool IsMet() const = 0;

    // CheckUnlocked never sets it back to false. Once it is true, neither the source nor the rule
    // is looked at again, so a source that falls back doesn't lock the requirement.
    bool unlocked_ = false;
};

using LegacyBoolActivationRule = BoolActivationRule;

class ALegacyBoolRequirement : public ALegacyRequirement {
public:
    static void Describe(TypeBuilder<ALegacyBoolRequirement>& type);

    explicit ALegacyBoolRequirement(LegacyBoolActivationRule activationRule = {}) : ActivationRule_(activationRule) {}

    // Follows the remembered flag and not the source, so it stays 0 until CheckUnlocked has found
    // the rule met.
    float GetUnlockedRatio() const override { return Unlocked() ? 1 : 0; }
    std::string GetActivationDisplayValue() const override { return "1"; }
    std::string GetCurrentDisplayValue() const override { return SourceValue() ? "1" : "0"; }

protected:
    virtual bool SourceValue() const = 0;

private:
    bool IsMet() const override;

    LegacyBoolActivationRule ActivationRule_;
};

// Counts from a start value. It doesn't know the rule NotEqualsTo.
template <class T> class ALegacyNumericRequirement : public ALegacyRequirement {
public:
    static void Describe(TypeBuilder<ALegacyNumericRequirement>& type) {
        type.template Base<ALegacyRequirement>();
        type.Field("StartVal", &ALegacyNumericRequirement::StartVal_).Saved();
        type.Field("ActivationRule", &ALegacyNumericRequirement::ActivationRule_).Saved();
        type.Field("ActivationVal", &ALegacyNumericRequirement::ActivationVal_).Saved();
    }

    // The threshold comes before the start value here, while the fields are declared with the
    // start value first.
    explicit ALegacyNumericRequirement(ComparisonActivationRule activationRule = {}, T activationVal = 0,
                                       T startVal = 0)
        : StartVal_(startVal), ActivationRule_(activationRule), ActivationVal_(activationVal) {}

    float GetUnlockedRatio() const override {
        using Real = std::common_type_t<T, float>;
        // Real is float for int and double for double, which avoids whole-number division. With
        // start 10, source 13 and threshold 5, the ratio is 3 / 5 = 0.6. Before unlocking, a
        // negative gain gives 0 and one beyond the threshold gives 1.
        return Unlocked() ? 1 : Math::Clamp01(static_cast<Real>(Current()) / static_cast<Real>(ActivationVal_));
    }

protected:
    virtual T SourceValue() const = 0;
    // The gain since the start value, which is what the rule, the ratio and the labels use.
    T Current() const { return SourceValue() - StartVal_; }

    T StartVal_;
    ComparisonActivationRule ActivationRule_;
    T ActivationVal_;

private:
    bool IsMet() const override {
        constexpr double Tolerance = 0.001;
        if (ActivationRule_ == ComparisonActivationRule::NotEqualsTo) throw ArgumentOutOfRangeException();
        // Only double gets a tolerance: 4.9995 equals 5, being 0.0005 away. Float and int go on to
        // the plain comparison.
        if (std::same_as<T, double> && ActivationRule_ == ComparisonActivationRule::EqualsTo)
            return std::abs(Current() - ActivationVal_) < Tolerance;
        // A current value that is not a number never unlocks, whatever the comparison says.
        return ComparisonActivationRuleExtension::CompareValues(ActivationRule_, Current(), ActivationVal_) &&
               !std::isnan(Current());
    }
};

using ALegacyFloatRequirement = ALegacyNumericRequirement<float>;

class ALegacyIntRequirement : public ALegacyNumericRequirement<int> {
public:
    using ALegacyNumericRequirement::ALegacyNumericRequirement;

    std::string GetActivationDisplayValue() const override { return ToText(ActivationVal_); }
    // Capped at the threshold, so a gain of 7 towards 5 reads "5".
    std::string GetCurrentDisplayValue() const override { return ToText(std::min(Current(), ActivationVal_)); }
};

class ALegacyDoubleRequirement : public ALegacyNumericRequirement<double> {
public:
    using ALegacyNumericRequirement::ALegacyNumericRequirement;

    std::string GetActivationDisplayValue() const override { return FormatHelper::FormatLargeNumber(ActivationVal_); }
    // Not capped, so this label can pass the activation value.
    std::string GetCurrentDisplayValue() const override { return FormatHelper::FormatLargeNumber(Current()); }
};

} // namespace Qorv
