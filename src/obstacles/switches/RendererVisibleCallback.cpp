/*
 * Passes what the visuals found at wake report to the scene's calls and to listeners in code, with
 * a pause after each report.
 */
#include "obstacles/switches/RendererVisibleCallback.hpp"
#include "engine/render/Visual.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(RendererVisibleCallback) { FIELDS(_trackChilds, _signalDelay, _onBecameInvisible, _onBecomeVisible); }

void RendererVisibleCallback::OnWake()
{
    const std::vector<Visual*> visuals = _trackChilds
                                             ? Owner().GetComponentsInChildren<Visual>(SceneObject::Search::ActiveOnly)
                                             : Owner().GetComponents<Visual>();
    for (Visual* visual : visuals) visual->onSeen.Add(this, &RendererVisibleCallback::Signal);
}

void RendererVisibleCallback::Signal(bool visible)
{
    // With a delay of 2, a report at second 10 drops changes until 12; they are not sent later.
    if (_signalDelay >= 0 && _lastSignalTime > Time::Now()) return;
    _lastSignalTime = Time::Now() + _signalDelay;
    visible ? _onBecomeVisible() : _onBecameInvisible();
    OnVisibleStateChanged(visible);
}
