#pragma once
// One offer on the stand-in's wall. A tap completes it, and from then on it shows a tick.

#include "standins/StandIns.h"

namespace Engine {
class Button;
class Text;
} // namespace Engine

namespace Qorv {
class MultiStatePresetBehaviour;
}

namespace StandIns {

class OfferWallRow : public Component {
public:
    static void Describe(TypeBuilder<OfferWallRow>& type);

protected:
    void OnStart() override;

private:
    void Complete();
    void Refresh();

    std::string OfferID_;
    int Credits_ = 0;
    Ref<Text> Amount_;
    Ref<Button> Button_;
};

} // namespace StandIns
