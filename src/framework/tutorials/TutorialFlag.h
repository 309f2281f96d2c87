#pragma once
// Marks a tutorial, or a milestone of one, as done. The tutorials service keeps the marks.

#include "framework/data/definitions/ADefinitionsTranslator.h"

namespace Qorv {

class TutorialFlag : public SavedDefinition {
public:
    static void Describe(TypeBuilder<TutorialFlag>& type);

    const std::string& Identifier() const { return SaveID(); }

    // Without the tutorials service no flag is completed, and none can be set.
    bool IsCompleted() const;
    void IsCompleted(bool completed);
};

class TutorialFlagsTranslator : public ADefinitionsTranslator<TutorialFlag, TutorialFlagsTranslator> {};

} // namespace Qorv
