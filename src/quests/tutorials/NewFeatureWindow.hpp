#pragma once

#include "kernel/services/PopupQueueElement.hpp"
#include "quests/tutorials/NewFeatureModel.hpp"

class NewFeatureView;

/// Announces something new. The `UIElementLoader` makes the window. A tap on the window's button closes it.
class NewFeatureWindow final : public UIElement {
public:
    DESCRIBED(NewFeatureWindow);

    Event<> onShow, onHide;

    void ShowWindow(const NewFeatureModel& model);
    void Show() override;
    void Hide() override;
    bool IsShow() const { return _isShow; }

protected:
    void OnDestroyed() override { PopupQueueElement::Remove(_tag); }

private:
    Ref<NewFeatureView> _view;

    bool _isShow = false;
    PopupQueueElementTag _tag{"new feature window"};
};
