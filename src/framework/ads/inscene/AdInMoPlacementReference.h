#pragma once
// Names one of the game's advertising surfaces, and the list by which such a name is read back from its ID.

#include "framework/data/definitions/ADefinitionsTranslator.h"

namespace Qorv {

class AdInMoPlacementReference : public SavedDefinition {
public:
    static void Describe(TypeBuilder<AdInMoPlacementReference>& type);
};

class AdInMoPlacementReferenceTranslator
    : public ADefinitionsTranslator<AdInMoPlacementReference, AdInMoPlacementReferenceTranslator> {};

} // namespace Qorv
