#pragma once
// Names a store product in a definition. Asset files write it as a plain text, and blanks around it don't count.

#include "engine/Engine.h"

namespace Qorv {

class ProductID {
public:
    static const ProductID UNDEFINED;

    static void Describe(TypeBuilder<ProductID>& type);

    ProductID() = default;
    ProductID(std::string id) : ID_(std::move(id)) {}
    ProductID(const char* id) : ID_(id) {}

    // Empty when none is set.
    std::string ID() const;
    operator std::string() const { return ID(); }
    std::string ToString() const { return ID(); }

private:
    std::string ID_;
};

} // namespace Qorv
