/*
 * Receives event lines from the level and quest reports, then logs them, shows the latest and
 * passes on those to be kept.
 */
#include "hud/debug/overlays/UIDebugEventLogs.hpp"
#include "analytics/LevelEventsService.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Log.hpp"
#include "hud/debug/overlays/AnalyticsLogsData.hpp"
#include "kernel/assets/Settings.hpp"
#include "quests/reports/QuestLevel.hpp"

DESCRIBE(UIDebugEventLogs) { FIELDS(_textLogs); }

Ref<UIDebugEventLogs> UIDebugEventLogs::Instance() { return Live<UIDebugEventLogs>(); }

void UIDebugEventLogs::OnWake()
{
    Live<UIDebugEventLogs>() = this;
    // Level events are always kept, while quest events bring their own flag.
    LevelEventsService::onDisplay.Add(this, [this](const std::string& line) { DisplayEvent(line, true); });
    QuestLevel::onDisplay.Add(this, [this](const std::string& line, bool isKept) { DisplayEvent(line, isKept); });
    if (!Settings::IsDebug()) Owner().SetActive(false);
}

void UIDebugEventLogs::DisplayEvent(const std::string& eventString, bool trackLog) const
{
    // Tested here as well as at waking, since the listeners are added even without debug mode and
    // others can call this method directly.
    if (!Settings::IsDebug()) return;
    Log::Info(eventString);
    _textLogs->SetText(eventString);
    if (trackLog) AnalyticsLogsData::TrackLog(eventString);
}
