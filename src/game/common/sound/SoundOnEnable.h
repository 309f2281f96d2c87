#pragma once
// Plays a sound whenever its object is switched on, which is how an animation clip or an effect makes itself heard.

#include "engine/Engine.h"

namespace Entities {

class SoundOnEnable : public Component {
public:
    static void Describe(TypeBuilder<SoundOnEnable>& type);

protected:
    void OnEnable() override;

private:
    std::string SoundName_;
};

} // namespace Entities
