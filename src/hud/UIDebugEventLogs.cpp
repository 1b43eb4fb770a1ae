#include "hud/UIDebugEventLogs.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/assets/Settings.hpp"

DESCRIBE(UIDebugEventLogs) {}

static Ref<UIDebugEventLogs>& LiveDebugEventLogs() { return Engine::Get().Shared<Ref<UIDebugEventLogs>>(); }
UIDebugEventLogs* UIDebugEventLogs::Instance() { return LiveDebugEventLogs().Get(); }
void UIDebugEventLogs::OnWake() { LiveDebugEventLogs() = this; }

void UIDebugEventLogs::DisplayEvent(const std::string& eventString, bool /*trackLog*/) const
{
    if (const Settings* settings = Settings::GetSettings(); settings && settings->isDebug) Log::Info(eventString);
}
