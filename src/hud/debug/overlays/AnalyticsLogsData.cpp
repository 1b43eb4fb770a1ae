/*
 * Keeps the log text in the preferences and mirrors it in a text on screen. Both `TrackLog` and
 * `Clear` go through `SetLogsData`, which stores the text first and then updates the live
 * component, if there is one. Waking loads what was stored.
 */
#include "hud/debug/overlays/AnalyticsLogsData.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/text/Markup.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Clipboard.hpp"
#include "hud/debug/overlays/AppendLogLine.hpp"

DESCRIBE(AnalyticsLogsData)
{
    FIELDS(_logsPanel, _logs);
    OPERATIONS(SetActive, CopyLogsData, Clear);
}

static constexpr std::string_view analyticsLogsKey = "debug_analytics_logs";

void AnalyticsLogsData::OnWake()
{
    Live<AnalyticsLogsData>() = this;
    _logs->SetText(Preferences::GetText(analyticsLogsKey));
}

void AnalyticsLogsData::TrackLog(const std::string& log)
{
    // Read from the preferences and not from the screen, since no component may exist yet.
    std::string text = Preferences::GetText(analyticsLogsKey);
    AppendLogLine(text, log);
    SetLogsData(text);
}

void AnalyticsLogsData::SetLogsData(const std::string& text)
{
    Preferences::SetText(analyticsLogsKey, text);
    if (const auto& instance = Live<AnalyticsLogsData>()) instance->_logs->SetText(text);
}

void AnalyticsLogsData::SetActive() { _logsPanel->SetActive(!_logsPanel->IsActive()); }
void AnalyticsLogsData::Clear() { SetLogsData(""); }

void AnalyticsLogsData::CopyLogsData()
{
    std::string plain;
    for (const TextRun& run : ReadMarkup(_logs->GetText())) plain += run.text;
    Clipboard::SetText(plain);
}
