#pragma once
// A page that the stand-in for the browser can show. Its button and the back key close it.

#include "standins/StandIns.h"

namespace Engine {
class Button;
}

namespace StandIns {

class BrowserPage : public Component {
public:
    static void Describe(TypeBuilder<BrowserPage>& type);

    const std::string& Address() const { return Address_; }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void Close() { Destroy(Ref(&GetObject())); }

    std::string Address_;
    Ref<Button> CloseButton_;
};

} // namespace StandIns
