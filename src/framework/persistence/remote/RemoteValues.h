#pragma once
// The ways in which a feature refers to one remote value: an authored reference that calls back when the value is
// there, a condition, and a field with a default.

#include "framework/data/logic/ICondition.h"
#include "framework/persistence/remote/RemoteDataValue.h"

namespace Qorv {

namespace RemoteConfigFetcher {

// Both give an empty value for an unknown ID. The first needs the RemoteDataManager; the second waits for it.
RemoteDataValue GetValueImmediately(const std::string& id);
void GetValue(const std::string& id, const Action<RemoteDataValue>& callback);
void DoWhenFetchFinished(const Action<>& callback);

} // namespace RemoteConfigFetcher

// A field of its owner: {"RemoteId": "shop", "RemoteKeyTree": ["layout", "columns"]}.
class RemoteDataValueUpdater {
public:
    virtual ~RemoteDataValueUpdater() = default;

    void UpdateValue(const RemoteUpdateResolveDelegate<RemoteDataValue>& resolve, RemoteWarnings warnings) const;

    template <class T>
    void UpdateValue(const std::type_identity_t<RemoteUpdateResolveDelegate<T>>& resolve,
                     RemoteWarnings warnings) const {
        const auto convert = [resolve, warnings](RemoteDataValue remote, RemoteUpdateResolveResult result) {
            T value{};
            if (result == RemoteUpdateResolveResult::Success && !remote.TryGetTypedValue(value))
                result = Fail(warnings, "Typing value to " + TypeName(typeid(T)) + " failed!");
            resolve(value, result);
        };
        UpdateValue(convert, warnings);
    }

protected:
    RemoteDataValueUpdater(std::string remoteId, RemoteKeyTree path)
        : RemoteId_(std::move(remoteId)), RemoteKeyTree_(std::move(path)) {}

    virtual void GetValue(const std::string& id, const Action<RemoteDataValue>& callback) const = 0;

    std::string RemoteId_;
    RemoteKeyTree RemoteKeyTree_;

private:
    static RemoteUpdateResolveResult Fail(RemoteWarnings warnings, const std::string& reason);
};

class RemoteConfigValueUpdater : public RemoteDataValueUpdater {
public:
    static void Describe(TypeBuilder<RemoteConfigValueUpdater>& type);

    explicit RemoteConfigValueUpdater(std::string remoteId = {}, RemoteKeyTree path = {})
        : RemoteDataValueUpdater(std::move(remoteId), std::move(path)) {}

protected:
    void GetValue(const std::string& id, const Action<RemoteDataValue>& callback) const override {
        RemoteConfigFetcher::GetValue(id, callback);
    }
};

// A value that is there but is no truth value throws.
class RemoteDataBoolCondition : public Object, public virtual ICondition {
public:
    static void Describe(TypeBuilder<RemoteDataBoolCondition>& type);

    bool Evaluate() const override;

private:
    std::string RemoteId_;
    bool FallbackValue_ = false;
    RemoteKeyTree RemoteKeyTree_;
};

class BaseRemoteConfigField {
protected:
    explicit BaseRemoteConfigField(std::string remoteConfigID) : remoteConfigID_(std::move(remoteConfigID)) {}

    // None if the remote data hasn't come yet, lacks the key or has null under it.
    std::optional<RemoteDataValue> FindRemoteValue() const;

private:
    std::string remoteConfigID_;
};

// Keeps what its first read finds: read before the remote data has come, that is the default.
template <class T> class RemoteConfigField : BaseRemoteConfigField {
public:
    explicit RemoteConfigField(std::string remoteConfigID, std::function<T()> getDefaultValue = nullptr)
        : BaseRemoteConfigField(std::move(remoteConfigID)), getDefaultValue_(std::move(getDefaultValue)) {}

    const T& Value() const {
        if (!value_) value_ = LoadValue();
        return *value_;
    }

    T LoadValue() const {
        const std::optional<RemoteDataValue> remote = FindRemoteValue();
        if (T value{}; remote && remote->TryGetTypedValue(value)) return value;
        return GetDefaultValue();
    }

    T GetDefaultValue() const { return getDefaultValue_ ? getDefaultValue_() : T{}; }

private:
    std::function<T()> getDefaultValue_;
    mutable std::optional<T> value_;
};

// A switch that remote data can set for each platform.
class PlatformDependentBool {
public:
    static void Describe(TypeBuilder<PlatformDependentBool>& type);

    bool Value() const;

private:
    bool AndroidValue_ = false;
    bool IosValue_ = false;
    bool OtherValue_ = false;
};

struct RemoteKeyValuePair {
    static void Describe(TypeBuilder<RemoteKeyValuePair>& type);

    std::string Key;
    std::string Value;
};

} // namespace Qorv
