/*
 * Fills one row of the list from its model. `ShowWindow` stores the model, sets pictures and
 * texts, and connects the button to the model's `ShowButtonAction`. Later changes to the two marks
 * show only after `UpdateViewEnablePointAnimation` is called.
 */
#include "crafting/radio/RadioSlotWindow.hpp"
#include "crafting/radio/RadioSlotModel.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"

DESCRIBE(RadioSlotView)
{
    FIELDS(_backgroundImage, _npcImage, _shopImage, _titleText, _descriptionText, _showButton, _pointAnimation,
           _readyMark);
}
DESCRIBE(RadioSlotWindow) { FIELDS(_view); }

void RadioSlotWindow::ShowWindow(RadioSlotModel& model)
{
    const auto show = [](Image& image, const Ref<Sprite>& sprite) {
        image.SetSprite(sprite);
        // Switches the image off when the model has no picture for it.
        image.SetEnabled(bool(sprite));
    };
    // Must be set before the marks are updated below, since that method reads the stored model.
    _model = &model;
    show(*_view._backgroundImage, model.BackgroundSprite);
    show(*_view._npcImage, model.NpcSprite);
    show(*_view._shopImage, model.ShopImage);
    _view._titleText->SetText(model.TitleString.GetText());
    _view._descriptionText->SetText(model.DescriptionString.GetText());
    _view._showButton->onClick.Add(this, [this] { _model->ShowButtonAction(); });
    UpdateViewEnablePointAnimation();
}

void RadioSlotWindow::UpdateViewEnablePointAnimation()
{
    _view._pointAnimation->SetActive(_model->EnablePointAnimation);
    _view._readyMark->SetActive(_model->HasProduct);
}

// Requires an earlier `ShowWindow`, which sets the model.
RadioSlotModel& RadioSlotWindow::Model() const { return *_model; }
