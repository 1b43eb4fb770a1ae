#pragma once
#include "engine/object/Component.hpp"

class Text;

/// Shows developers the last event that the game has reported to analytics. Without `Settings::isDebug` it switches
/// itself off.
class UIDebugEventLogs final : public Component {
public:
    DESCRIBED(UIDebugEventLogs);
    static constexpr int order = -1000;
    static Ref<UIDebugEventLogs> Instance(); ///< none in a scene without the developer's panel
    /// `trackLog`: `AnalyticsLogsData` also keeps the event.
    void DisplayEvent(const std::string& eventString, bool trackLog) const;

protected:
    void OnWake() override;

private:
    Ref<Text> _textLogs;
};
