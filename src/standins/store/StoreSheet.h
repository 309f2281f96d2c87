#pragma once
// The window in which the demo store asks whether the player wants a product. Any way out but its gold button says no.

#include "framework/view/windows/WindowController.h"
#include "standins/store/StoreCatalog.h"

namespace Engine {
class Button;
class Image;
class Text;
} // namespace Engine

namespace StandIns {

struct StoreOrder : Object {
    explicit StoreOrder(StoreListing listing) : Listing(std::move(listing)) {}

    StoreListing Listing;
    bool IsAccepted = false;
};

class StoreSheet : public WindowController<StoreOrder> {
public:
    static void Describe(TypeBuilder<StoreSheet>& type);

protected:
    void OnCreate() override;
    void PrepareToOpenWindow(const Ref<StoreOrder>& order) override;

private:
    void OnAcceptClicked();

    Ref<Image> Picture_;
    Ref<Text> Title_;
    Ref<Text> Description_;
    Ref<Text> Price_;
    Ref<Button> AcceptButton_;
};

} // namespace StandIns
