#pragma once
// Keeps its rectangle clear of notches, rounded corners and the system's bars, by its anchors. Its parent should cover
// the whole canvas.

#include "framework/ui/responsive/ScreenShape.h"

namespace Engine {
class Canvas;
class RectTransform;
} // namespace Engine

namespace Qorv {

class SafeAreaController : public Component {
public:
    static void Describe(TypeBuilder<SafeAreaController>& type);

    RectTransform& TargetRect() const;
    void Refresh();

protected:
    void OnCreate() override;
    virtual bool CheckSafeAreaChange();
    // In pixels. An override may keep more of the screen free.
    virtual Rect GetSafeArea() { return Screen::SafeArea(); }

private:
    void OnFrame() override;

    bool Left_ = true;
    bool Right_ = true;
    bool Top_ = true;
    bool Bottom_ = true;
    Rect currentSafeArea_;
    ScreenShape currentScreen_;
    Ref<Canvas> canvas_;
};

} // namespace Qorv
