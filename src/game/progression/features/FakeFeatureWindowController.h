#pragma once
// Presents an announced feature by its name and icon. A button opens it with a
// FakeFeatureWindowContext, which says which one.

#include "framework/view/windows/WindowController.h"

namespace Engine {
class Image;
class Text;
} // namespace Engine

namespace Entities {

class FakeFeatureDefinition;

class FakeFeatureWindowContext : public Object {
public:
    static void Describe(TypeBuilder<FakeFeatureWindowContext>& type);

    const Ref<FakeFeatureDefinition>& Feature() const { return Feature_; }

private:
    Ref<FakeFeatureDefinition> Feature_;
};

class FakeFeatureWindowController : public WindowController<FakeFeatureWindowContext> {
public:
    static void Describe(TypeBuilder<FakeFeatureWindowController>& type);

protected:
    // Without a feature, the window shows what its template does.
    void PrepareToOpenWindow(const Ref<FakeFeatureWindowContext>& context) override;

private:
    Ref<Text> FeatureNameText_;
    Ref<Image> FeatureIconImage_;
};

} // namespace Entities
