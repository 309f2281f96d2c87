#pragma once
// How a shared animation names what it moves. A reference is an asset that stands for a role, "the panel"; the value
// set of a player says which of its objects has that role, and binds it for just as long as the sequence is being
// built.

#include "engine/Engine.h"
#include "engine/base/FunctionRef.h"
#include "framework/data/values/UType.h"

namespace Qorv {

// The object itself if it is of that kind; of a scene object, its component that is; or else none.
Ref<Object> TweenTargetOfKind(const Ref<Object>& object, const Type& kind);

class TweenObjectReference : public DataAsset {
public:
    static void Describe(TypeBuilder<TweenObjectReference>& type);

    const Type* ValueType() const { return ValueType_.Value(); }
    void ValueType(const Type* type) { ValueType_ = type; }
    bool IsValueTypeDefined() const { return bool(ValueType_); }

    // A value that is missing or of another kind is logged, and leaves the reference unbound.
    void SetTempValue(const Ref<Object>& value);
    void ClearTempValue() { tempValue_ = nullptr; }
    bool TryGetTempValue(Ref<Object>& target) const { return bool(target = tempValue_); }

private:
    UType ValueType_;
    Ref<Object> tempValue_;
};

using TweenReferencesDictionary = std::unordered_map<Ref<TweenObjectReference>, Ref<Object>>;

class ITweenReferencesHolder {
public:
    virtual ~ITweenReferencesHolder() = default;
    virtual TweenReferencesDictionary GetReferencesDictionary() const = 0;
};

// In asset files it may be a map: {"ui/tweens/panel": "#Panel"}.
class TweenObjectReferenceValueSet {
public:
    class ReferencePreset {
    public:
        static void Describe(TypeBuilder<ReferencePreset>& type);

        ReferencePreset() = default;
        explicit ReferencePreset(Ref<TweenObjectReference> reference, Ref<Object> value = nullptr)
            : Reference_(std::move(reference)), Value_(std::move(value)) {}

        const Ref<TweenObjectReference>& Reference() const { return Reference_; }
        const Ref<Object>& Value() const { return Value_; }
        bool operator==(const ReferencePreset& other) const { return Reference_ == other.Reference_; }

    private:
        Ref<TweenObjectReference> Reference_;
        Ref<Object> Value_;
    };

    static void Describe(TypeBuilder<TweenObjectReferenceValueSet>& type);

    TweenObjectReferenceValueSet() = default;
    explicit TweenObjectReferenceValueSet(std::vector<ReferencePreset> presets) : Presets_(std::move(presets)) {}

    // The references are shared by all players, so they are unbound again whatever happens.
    void WhileAssigned(FunctionRef<void()> build) const;
    void AssignTempReferences() const;
    void ClearTempReferences() const;

    bool TryGetPreset(const Ref<TweenObjectReference>& reference, ReferencePreset& preset) const;
    TweenReferencesDictionary GetReferencesDictionary() const;

private:
    std::vector<ReferencePreset> Presets_;
};

} // namespace Qorv
