#pragma once
// The base of translators whose definitions have an AnalyticsID. It takes the arguments of ADefinitionsTranslator: the
// definition, perhaps the class of its placeholders, and the translator itself.

#include "framework/data/definitions/ADefinitionsTranslator.h"

namespace Qorv {

template <class TDefinition, class... Rest>
class AAnalyticsIDDefinitionsTranslator : public ADefinitionsTranslator<TDefinition, Rest...> {};

} // namespace Qorv
