#pragma once
// How a language writes numbers. It lies in the metadata of that locale: to a German, "2,314" is little more than two.

#include "engine/Engine.h"

namespace Qorv {

class NumberStyle : public Object {
public:
    static void Describe(TypeBuilder<NumberStyle>& type);

    // That of the selected language, or the usual one if it has none of its own.
    static std::string ThousandsSeparator(const std::string& usual);

private:
    std::string ThousandsSeparator_;
};

} // namespace Qorv
