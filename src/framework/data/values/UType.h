#pragma once
// A reference to a registered class, which asset files write as its name: "Image", or in full, "Qorv.GlobalData, Qorv".

#include "engine/Engine.h"

namespace Qorv {

class UType {
public:
    UType() = default;
    UType(const Type* type);
    UType(const Type& type) : UType(&type) {}

    // Warns if there is no such class; the reference then keeps the text and stands for none.
    static UType FromClassRef(std::string classRef);

    const Type* Value() const { return type_; }
    const std::string& ClassRef() const { return ClassRef_; }
    explicit operator bool() const { return type_ != nullptr; }

    bool operator==(const UType& other) const { return type_ == other.type_; }
    std::string ToString() const;

    static void Describe(TypeBuilder<UType>& type);

private:
    std::string ClassRef_;
    const Type* type_ = nullptr;
};

} // namespace Qorv
