/*
 * Keeps one indicator alive for its object from enabling to disabling. The icons are stored here,
 * so they survive the indicator and can be set before it exists.
 */
#include "expeditions/map/indicators/OffscreenIndicatorUnit.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "expeditions/map/indicators/UIOffscreenIndicator.hpp"
#include "expeditions/map/indicators/UIOffscreenIndicatorScreen.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(OffscreenIndicatorUnit) { FIELDS(_icon, _icon2, _callback); }

void OffscreenIndicatorUnit::SetIcon(const Ref<Sprite>& icon, const Ref<Sprite>& icon2)
{
    _icon = icon;
    _icon2 = icon2;
    if (_indicator) _indicator->SetIcon(icon, icon2);
}

void OffscreenIndicatorUnit::OnFirstFrame()
{
    _uiOffscreenIndicatorScreen = UIManager::GetModule<UIOffscreenIndicatorScreen>();
    Create();
}

void OffscreenIndicatorUnit::Create()
{
    // If OnEnabled comes before OnFirstFrame, the screen is still unknown, and OnFirstFrame
    // creates the indicator instead. An existing indicator is never doubled.
    if (_indicator || !_uiOffscreenIndicatorScreen) return;
    _indicator = &_uiOffscreenIndicatorScreen->CreateDefault();
    _indicator->target = &Owner();
    _indicator->SetIcon(_icon, _icon2);
    _indicator->SetButtonAction([self = Ref(this)] {
        if (self) self->_callback();
    });
}

void OffscreenIndicatorUnit::Remove()
{
    if (_indicator) std::exchange(_indicator, nullptr)->Owner().Destroy();
}
