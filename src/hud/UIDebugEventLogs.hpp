#pragma once
#include "engine/object/Component.hpp"

/// Shows developers which events the game reports.
class UIDebugEventLogs final : public Component {
public:
    DESCRIBED(UIDebugEventLogs);
    static UIDebugEventLogs* Instance(); ///< none in a scene without the developer's panel
    void DisplayEvent(const std::string& eventString, bool trackLog) const;

protected:
    void OnWake() override;
};
