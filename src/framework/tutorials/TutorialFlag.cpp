/*
 * Hands the reading and writing of a flag's completion to the tutorials service, so the flag
 * object holds no such state itself.
 */
#include "framework/tutorials/TutorialFlag.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/tutorials/ITutorialsManager.h"

namespace Qorv {

REGISTER_TYPE(TutorialFlag);
REGISTER_TYPE(TutorialFlagsTranslator);

void TutorialFlag::Describe(TypeBuilder<TutorialFlag>& type) {
    type.Base<SavedDefinition>();
    type.StoredName("TutorialFlag");
}

bool TutorialFlag::IsCompleted() const {
    const auto tutorials = AGame::Service<ITutorialsManager>();
    // The service takes a non-const pointer, hence the cast. Without a service the answer is
    // false.
    return tutorials && tutorials->IsTutorialFlagCompleted(const_cast<TutorialFlag*>(this));
}

void TutorialFlag::IsCompleted(bool completed) {
    AGame::Service<ITutorialsManager>()->SetTutorialFlagCompleted(this, completed);
}

} // namespace Qorv
