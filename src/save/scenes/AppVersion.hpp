#pragma once
#include "engine/object/Component.hpp"

/// Remembers on this device which version of the game saved last.
class AppVersion final : public Component {
public:
    DESCRIBED(AppVersion);
    static bool first_version();      ///< true when the game has never saved on this device
    static std::string app_version(); ///< the version that saved last; "null" before the first save

protected:
    void OnFirstFrame() override;

private:
    static void SetVersion();
};
