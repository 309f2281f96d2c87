#pragma once
// The order of a list of equipment, which its player steps through: by type, by rarity, and by level.

#include <cstddef>

namespace Qorv {
class AItemInstanceSorter;
}

namespace Entities {

class ItemSorting {
public:
    const AItemInstanceSorter& Current() const;
    void Next();

private:
    std::size_t index_ = 0;
};

} // namespace Entities
