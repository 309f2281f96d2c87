/*
 * Encrypts text on its way to the provider and decrypts it on the way back, or passes it unchanged
 * if the password was empty. One switch stops writing for all instances.
 */
#include "framework/persistence/storage/SaveFile.h"

#include <atomic>

namespace Qorv {
namespace {

// Atomic, since a worker thread may be writing while another thread sets it.
std::atomic<bool> isWritingStopped = false;

} // namespace

SaveFile::SaveFile(std::shared_ptr<IPersistenceProvider> provider, std::string_view password)
    : provider_(std::move(provider)) {
    if (!password.empty()) crypt_.emplace(password);
}

SaveFile::Content SaveFile::Read() const {
    std::string stored;
    if (!provider_->Load(stored)) return {};
    // An undecryptable file still counts as existing, which tells it from a missing one.
    return {.exists = true, .text = Decrypt(std::move(stored))};
}

void SaveFile::Write(const std::string& text) const {
    if (!isWritingStopped) provider_->SaveData(Encrypt(text));
}

void SaveFile::IsWritingStopped(bool isStopped) {
    isWritingStopped = isStopped;
}

std::optional<std::string> SaveFile::Decrypt(std::string stored) const {
    if (!crypt_) return stored;
    std::string text;
    if (!crypt_->Decrypt(stored, text)) return std::nullopt;
    return text;
}

} // namespace Qorv
