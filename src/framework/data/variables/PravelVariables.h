#pragma once
// The preference-backed variables that assets can be made of.

#include "engine/base/DateTime.h"
#include "engine/base/OrderedMap.h"
#include "framework/data/variables/APravelVariable.h"

namespace Qorv {

class PravelBoolVariable : public APravelStructVariable<bool> {
public:
    void SaveValue() override;

protected:
    bool LoadValue() override { return Preferences::GetInt(SaveID()) == 1; }
};

class PravelIntVariable : public APravelStructVariable<int> {
public:
    void SaveValue() override;

protected:
    int LoadValue() override { return Preferences::GetInt(SaveID()); }
};

class PravelFloatVariable : public APravelStructVariable<float> {
public:
    void SaveValue() override;

protected:
    float LoadValue() override { return Preferences::GetFloat(SaveID()); }
};

class PravelStringVariable : public APravelStructVariable<std::string> {
public:
    void SaveValue() override;

protected:
    std::string LoadValue() override { return Preferences::GetString(SaveID()); }
};

// Keeps whole seconds, and not the kind of the time.
class PravelDateTimeVariable : public APravelStructVariable<DateTime> {
public:
    void SaveValue() override;

protected:
    DateTime LoadValue() override { return Parse<DateTime>(Preferences::GetString(SaveID())); }
};

class PravelIntListVariable : public APravelListVariable<int> {
protected:
    int ConvertFromString(const std::string& text) const override { return Parse<int>(text); }
};

class PravelFloatListVariable : public APravelListVariable<float> {
protected:
    float ConvertFromString(const std::string& text) const override { return Parse<float>(text); }
};

// Its texts must not hold the separator.
class PravelStringListVariable : public APravelListVariable<std::string> {
protected:
    std::string ConvertFromString(const std::string& text) const override { return text; }
};

using SharedIntByString = SharedCollection<OrderedMap<std::string, int>>;

// Saved by its owner, like a list. Its keys must not hold the separators.
class PravelDictionaryIntByStringVariable : public APravelVariable<SharedIntByString> {
public:
    static constexpr std::string_view KEY_SEPARATOR = ",", VALUE_SEPARATOR = "=";

    void SaveValue() override;

    static std::optional<std::string> ConvertToString(const SharedIntByString& dictionary);
    // The target stands in for an empty text only.
    static SharedIntByString ConvertToDictionary(std::string_view text, const SharedIntByString& target = {});

protected:
    SharedIntByString LoadValue() override { return ConvertToDictionary(Preferences::GetString(SaveID())); }
};

} // namespace Qorv
