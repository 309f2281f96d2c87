#pragma once
// A way out of the game, as an asset: the store page, the terms, a help page.

#include "framework/data/definitions/ADefinitionsProvider.h"

namespace Qorv {

class AExternalLink : public AUniqueDefinition {
public:
    static void Describe(TypeBuilder<AExternalLink>& type);

    virtual void Open() = 0;
};

class ExternalLinkDefinitionsProvider : public ADefinitionsProvider<AExternalLink, ExternalLinkDefinitionsProvider> {};

} // namespace Qorv
