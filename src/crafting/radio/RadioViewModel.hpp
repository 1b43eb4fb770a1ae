#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class Group;
class RadioSlotModel;
class RadioSlotWindow;
class RadioWindow;
class ScrollView;

struct RadioModel {
    std::vector<Ref<RadioSlotModel>> Models;
};

struct RadioView {
    Ref<Group> _canvasGroup; ///< holds all but the close button; fades out while the window of a place is open
    Ref<SceneObject> _contentParent;
    Ref<RadioSlotWindow> _slotTemplate;
    Ref<SceneObject> _tutorialHandTemplate;
    Ref<ScrollView> _scrollRect;
    DESCRIBED(RadioView);
};

/// Does the work of the `RadioWindow` on the same object: fills the list of places to craft at, points a hand at a row,
/// and opens and closes the windows of the places.
class RadioViewModel final : public Component {
public:
    DESCRIBED(RadioViewModel);

    void Init(RadioModel model, const RadioView& view, RadioWindow& window);
    void SetTutorialState(bool isEnabled, const std::string& workshopKey);
    /// Closes the window of the place that was chosen. If no such window is open, closes the list.
    void OnClose();
    void OnStationGone();

private:
    void Fill();
    void PlayEntrance() const;
    void ShowFirstTimeTutorial();
    void OnStationOpened(RadioSlotModel& station);
    void OnStationClosed();

    RadioModel _model;
    RadioView _view;
    Ref<RadioWindow> _radioWindow;
    std::vector<Ref<RadioSlotWindow>> _radioSlotWindows;
    Ref<RadioSlotModel> _openStation;
    Ref<SceneObject> _tutorialHand;
    Tween _fade;
};
