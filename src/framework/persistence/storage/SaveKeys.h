#pragma once
// The secrets of the save files, all in assets/settings/SaveKeys.json. A file can only be read with the salt and the
// password that it was written with, so no value may change once players have saves. They are never logged.

#include "engine/Engine.h"

namespace Qorv {

class SaveKeys : public DataAsset {
public:
    static Ref<SaveKeys> Instance() { return Assets::Load<SaveKeys>("settings/SaveKeys"); }

    // As bytes; the file has it in hexadecimal.
    std::string Salt() const;
    const std::string& ContainerPassword() const { return ContainerPassword_; }
    const std::string& TimersPassword() const { return TimersPassword_; }
    const std::string& CurrencyPassword() const { return CurrencyPassword_; }

    static void Describe(TypeBuilder<SaveKeys>& type);

private:
    std::string Salt_;
    std::string ContainerPassword_;
    std::string TimersPassword_;
    std::string CurrencyPassword_;
};

} // namespace Qorv
