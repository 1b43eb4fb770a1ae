/*
 * Fills a small window with two pictures and a text, then opens it if it is closed. `ShowWindow`
 * hands the parts of the model to the view, which passes them on to the canvas elements and can
 * make the text bounce.
 */
#include "ui/widgets/IconSlotWindow.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "ui/motion/TweeningExtensions.hpp"

DESCRIBE(IconSlotModel) { FIELDS(background, icon, text, useBounce); }
DESCRIBE(IconSlotView) { FIELDS(_background, _icon, _text); }
DESCRIBE(IconSlotWindow)
{
    FIELDS(_view);
    OPERATIONS(HideWindow);
}

void IconSlotView::SetBackgroundSprite(const Ref<Sprite>& sprite) const { _background->SetSprite(sprite); }

void IconSlotView::SetIconSprite(const Ref<Sprite>& sprite) const { _icon->SetSprite(sprite); }

void IconSlotView::SetText(const std::string& text, bool useBounce) const
{
    constexpr float swell = 1.25f, bounceTime = 0.25f;
    _text->SetText(text);
    if (!useBounce) return;

    // A bounce that is cut short leaves the label at some size in between. Ending it and going
    // back to scale 1 gives each bounce the same start, even when texts follow quickly.
    SceneObject& label = _text->Owner();
    Tween::KillAllOf(label);
    label.SetLocalScale(Vector3::one);
    TweeningExtensions::DOBounce(label, swell, 1, bounceTime, InBack, OutBack);
}

void IconSlotWindow::ShowWindow(const IconSlotModel& model)
{
    if (model.background) _view.SetBackgroundSprite(&*model.background);
    if (model.icon) _view.SetIconSprite(&*model.icon);
    _view.SetText(model.text, model.useBounce);
    if (!IsShowed()) Show();
}

void IconSlotWindow::HideWindow()
{
    if (IsShowed()) Hide();
}
