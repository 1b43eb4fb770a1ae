/*
 * Passes the event lines of `LevelEventsService` on to the log. `OnWake` makes this component the
 * one that `Instance` returns and subscribes it.
 */
#include "hud/UIDebugEventLogs.hpp"
#include "config/analytics/LevelEventsService.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/assets/Settings.hpp"

DESCRIBE(UIDebugEventLogs) {}

UIDebugEventLogs* UIDebugEventLogs::Instance() { return Live<UIDebugEventLogs>().Get(); }

void UIDebugEventLogs::OnWake()
{
    Live<UIDebugEventLogs>() = this;
    LevelEventsService::onDisplay.Add(this, [this](const std::string& line) { DisplayEvent(line, true); });
}

void UIDebugEventLogs::DisplayEvent(const std::string& eventString, bool /*trackLog*/) const
{
    // The settings are looked up for every line; without them nothing is logged.
    if (const Settings* settings = Settings::GetSettings(); settings && settings->isDebug) Log::Info(eventString);
}
