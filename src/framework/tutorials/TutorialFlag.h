#pragma once
// Marks a tutorial, or a milestone of one, as done. The tutorials service keeps the marks.

#include "framework/data/definitions/ADefinitionsTranslator.h"

namespace Qorv {

class TutorialFlag : public SavedDefinition {
public:
    static void Describe(TypeBuilder<TutorialFlag>& type);

    const std::string& Identifier() const { return SaveID(); }

    // False without the service, which setting it needs.
    bool IsCompleted() const;
    void IsCompleted(bool completed);
};

class TutorialFlagsTranslator : public ADefinitionsTranslator<TutorialFlag, TutorialFlagsTranslator> {};

} // namespace Qorv
