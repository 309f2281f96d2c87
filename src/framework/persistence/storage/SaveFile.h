#pragma once
// A provider and, if there is a password, a cipher: the slow half of a storage, which knows only texts. A worker thread
// gets a copy of it and nothing else.

#include "framework/persistence/storage/Crypt.h"
#include "framework/persistence/storage/PersistenceProviders.h"

#include <memory>
#include <optional>

namespace Qorv {

class SaveFile {
public:
    struct Content {
        bool exists = false;
        std::optional<std::string> text; // Nothing also for a file that cannot be decrypted.
    };

    SaveFile(std::shared_ptr<IPersistenceProvider> provider, std::string_view password);

    Content Read() const;
    void Write(const std::string& text) const;
    // While writing is stopped, every file drops what it is given.
    static void IsWritingStopped(bool isStopped);

    std::string Encrypt(const std::string& text) const { return crypt_ ? crypt_->Encrypt(text) : text; }
    std::optional<std::string> Decrypt(std::string stored) const;

    bool IsLocked() const { return crypt_.has_value(); }
    IPersistenceProvider& Provider() const { return *provider_; }

private:
    std::shared_ptr<IPersistenceProvider> provider_;
    std::optional<Crypt> crypt_;
};

} // namespace Qorv
