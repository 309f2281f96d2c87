#pragma once
// Shows the device's toasts where the system has none of its own: over everything, one at a time, without catching a
// tap. The Player joins it to Device::OnToast; its looks are the template "engine/toast".

#include "engine/device/Device.h"
#include "engine/scene/Component.h"

namespace Engine {

class Text;

class ToastView : public Component {
public:
    // Takes the place of the toast that is showing.
    static void Show(const std::string& text, ToastLength length);

    static void Describe(TypeBuilder<ToastView>& type);

private:
    Routine FadeInAndOut(float seconds);

    Ref<Text> label_;
};

} // namespace Engine
