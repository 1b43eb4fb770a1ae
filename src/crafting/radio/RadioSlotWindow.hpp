#pragma once
#include "engine/object/Component.hpp"

class Button;
class Image;
class RadioSlotModel;
class Text;

struct RadioSlotView {
    Ref<Image> _backgroundImage, _npcImage, _shopImage;
    Ref<Text> _titleText, _descriptionText;
    Ref<Button> _showButton;
    Ref<SceneObject> _pointAnimation; ///< shows that something there is new
    Ref<SceneObject> _readyMark;      ///< lies on that, and shows that something there waits for the player
    DESCRIBED(RadioSlotView);
};

/// One row in the list of places to craft at.
class RadioSlotWindow final : public Component {
public:
    DESCRIBED(RadioSlotWindow);

    void ShowWindow(RadioSlotModel& model); ///< to be called once
    void UpdateViewEnablePointAnimation();

    RadioSlotModel& Model() const;
    const RadioSlotView& View() const { return _view; }

private:
    RadioSlotView _view;

    Ref<RadioSlotModel> _model;
};
