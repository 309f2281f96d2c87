#pragma once
// A storage for save objects of plain values. It knows no type names and no converters, so it needs no GlobalData;
// reading replaces lists instead of adding to them, and throws for a text that doesn't fit. It has no asynchronous
// forms.

#include "framework/persistence/storage/ADataStorage.h"

namespace Qorv {

class AJSDataStorage : public ADataStorage {
public:
    bool LoadAsync(const Completion&) override { throw NotImplementedException(); }
    bool SaveAsync(const Completion&) override { throw NotImplementedException(); }

protected:
    bool Populate(const std::string& text) override;
    std::string MakeText() override;
};

template <class T> class JSDataStorage : public StorageOf<T, AJSDataStorage, JSDataStorage<T>> {};

} // namespace Qorv
