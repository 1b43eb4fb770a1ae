#pragma once

#include "quests/tutorials/NewFeatureModel.hpp"

class Button;

/// The card of a `NewFeatureWindow`.
class NewFeatureView final : public Component {
public:
    DESCRIBED(NewFeatureView);

    /// Shows this announcement in place of the last one. The card's parts pop in one after the other.
    void Init(const NewFeatureModel& model);
    /// What a tap on the button calls from now on; may be empty.
    void SetOkButtonAction(std::function<void()> action);
    int GetSlotCount() const { return int(_parentSlots->GetChildren().size()); }

private:
    void ShowTexts(const NewFeatureModel& model) const;
    void ShowSlots(const std::vector<IconSlotModel>& slots) const;
    void PopIn(const NewFeatureModel& model);

    Ref<Text> _titleText, _titleNameText, _descriptionText, _descriptionText2, _buttonText;
    Ref<Image> _featureImage, _featureBackgroundImage;
    Ref<SceneObject> _parentSlots;
    Ref<IconSlotWindow> _iconSlotWindowTemplate;
    Ref<Button> _okButton;
    std::vector<Ref<SceneObject>> _parts; ///< in the order in which they pop in

    Subscription _okAction = 0;
    Tween _sequence;
};
