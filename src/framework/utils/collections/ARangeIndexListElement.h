#pragma once
// An entry of a list that is kept in the order of an index, such as the level from which the entry applies.

#include "engine/Engine.h"

namespace Qorv {

class ARangeIndexListElement : public Object {
public:
    static void Describe(TypeBuilder<ARangeIndexListElement>& type);

    int Index() const { return Index_; }
    // None comes before every element.
    int CompareTo(const Ref<ARangeIndexListElement>& other) const;

protected:
    explicit ARangeIndexListElement(int index = 0) : Index_(index) {}

private:
    int Index_;
};

} // namespace Qorv
