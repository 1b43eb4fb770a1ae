/*
 * Fills the card before opening the window, and holds a tag in the popup queue while shown.
 */
#include "quests/tutorials/NewFeatureWindow.hpp"
#include "quests/tutorials/NewFeatureView.hpp"

DESCRIBE(NewFeatureWindow) { FIELDS(_view); }

void NewFeatureWindow::ShowWindow(const NewFeatureModel& model)
{
    _view->Init(model);
    Show();
}

void NewFeatureWindow::Show()
{
    UIElement::Show();
    // Showing an open window again adds no second entry.
    if (!std::exchange(_isShow, true)) PopupQueueElement::Add(_tag);
    onShow();
}

void NewFeatureWindow::Hide()
{
    UIElement::Hide();
    PopupQueueElement::Remove(_tag);
    _isShow = false;
    onHide();
}
