#pragma once
#include "engine/object/Component.hpp"

/// Remembers on this device which version of the game saved last.
class AppVersion final : public Component {
public:
    DESCRIBED(AppVersion);
    static bool first_version();      ///< true when no version has saved yet
    static std::string app_version(); ///< the version that saved last; "null" before the first save

protected:
    void OnFirstFrame() override;

private:
    static void SetVersion();
};
