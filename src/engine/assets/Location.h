#pragma once
// A place in an asset file, so that a mistake can be reported where it stands: "ui/button: children[0].name: ...".

#include <string>
#include <string_view>

namespace Engine {

class Location {
public:
    explicit Location(std::string_view assetID) : text_(std::string(assetID) + ":") {}

    Location operator/(std::string_view key) const;
    Location operator[](std::size_t index) const;

    // Logs what the action throws as a mistake at this place; false if it did throw.
    template <class Action> bool Try(Action&& action) const {
        try {
            action();
            return true;
        } catch (const std::exception& mistake) {
            Report(mistake.what());
            return false;
        }
    }
    void Report(std::string_view mistake) const;

private:
    std::string text_;
};

} // namespace Engine
