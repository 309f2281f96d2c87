/*
 * Brings objects of a scene into the assets that steps refer to, by writing the value of each
 * stored pair into its reference.
 */
#include "framework/tutorials/TutorialSceneReferences.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ATutorialSceneObjectReference);
REGISTER_TYPE(TutorialStagelReference);
REGISTER_TYPE(ATutorialReferencesAssigner);
REGISTER_TYPE(TutorialAwakeReferencesAssigner);

void ATutorialSceneObjectReference::Describe(TypeBuilder<ATutorialSceneObjectReference>& type) {
    type.Base<DataAsset>();
}

void TutorialReferencedObject::Describe(TypeBuilder<TutorialReferencedObject>& type) {
    type.Field("ReferenceID", &TutorialReferencedObject::ReferenceID);
    type.Field("Value", &TutorialReferencedObject::Value);
}

void ATutorialReferencesAssigner::Describe(TypeBuilder<ATutorialReferencesAssigner>& type) {
    type.Base<AViewBehaviour>();
    // Data stored under the lower-case name is still read into this field.
    type.Field("ReferencedObjects", &ATutorialReferencesAssigner::ReferencedObjects_).Was("referencedObjects");
}

void ATutorialReferencesAssigner::AssignReferences() const {
    // If two pairs share a reference, the later one wins, and a pair without a value clears it.
    for (const TutorialReferencedObject& pair : ReferencedObjects_)
        pair.ReferenceID->SetValue(pair.Value);
}

void TutorialAwakeReferencesAssigner::OnCreate() {
    ATutorialReferencesAssigner::OnCreate();
    // Done during creation, so that steps entered afterwards find their targets.
    AssignReferences();
}

} // namespace Qorv
