#pragma once
#include "expeditions/travel/ExpeditionTrip.hpp"
#include "expeditions/windows/ExpeditionEnergyOffer.hpp"
#include "ui/UIElement.hpp"

class AudioClip;
class Button;
class ExpeditionData;
class ExpeditionEnergy;
class Image;
class RewardVipButtonStateController;
class Slider;
class Text;
class UIResourceSlots;

/// The window through which the player travels: on the map it offers a place for its price, in a level it shows the
/// haul and takes him home. Its object is always on; only its panel and its backdrop come and go.
class UIExpeditionPopup final : public UIElement {
public:
    DESCRIBED(UIExpeditionPopup);
    enum class TypeScreen : int { Enter, Leave, Complete };

    static inline Event<> OnLand;             ///< he sets out; the energy is not paid yet
    static inline Event<> OnLeavePopupShow;   ///< he is asked whether he leaves with the goal open
    static inline Event<> OnLeaveButtonClick; ///< a cutscene may take over: see `SetDisableLeave`
    static inline Event<> OnLeave;            ///< he leaves

    /// Does nothing while it is open.
    void Show(const std::string& sceneName, TypeScreen type, ExpeditionData& data);
    /// Raises `onScreenClose` at once, also when it was not open.
    void Hide() override;
    bool IsShowed() const override { return _isShow; }

    // ---- Travelling. Of `Land`, `InstantLeave` and `LeaveHome` only the first call in a scene counts.
    void SetScene(std::string name) { _sceneName = std::move(name); }
    /// Travels to the scene that was set, after so many real seconds.
    void Land(bool spendEnergy, float delay);
    void Leave();
    /// While this is set, `Leave` only raises its event.
    void SetDisableLeave(bool flag) { _disableLeave = flag; }
    /// Travels to the last home. The level counts as played, unless its goal has to be met first.
    void InstantLeave();
    /// Travels to the main scene; the level stays as it is.
    void LeaveHome();

    // ---- What the energy button has earned
    void RestoreEnergy_Click();
    void RestoreEnergyForGems_Click();

protected:
    void OnWake() override;

private:
    void PanelAnimation(bool enable);
    void Fade(bool isFade);
    static void ShowMapAround(bool isShown);

    // UIExpeditionPopupContent.cpp
    void UpdatePlace();
    void UpdateGoal();
    void UpdateText();
    void UpdateSlots();
    void UpdateButtons();

    bool BeginTravel(const std::string& scene);

    Ref<ExpeditionEnergy> _energy;
    Ref<UIResourceSlots> _resourceSlots;
    Ref<SceneObject> _mainPanel;
    Ref<SceneObject> _tutorial; ///< points at the travel button
    Ref<Group> _fade;           ///< the backdrop
    Ref<Image> _back;           ///< the picture of the place
    Ref<SceneObject> _goalGroup, _goalComplete, _goalNotComplete, _progressBar;
    Ref<Image> _icon; ///< of the goal
    Ref<Slider> _slider;
    Ref<Text> _targetText, _questsCompleteText, _sliderText, _expeditionLevel, _label, _resourceText,
        _requiredEnergyText;
    std::vector<Ref<Text>> _energyRVText; ///< what a video gives
    Ref<Button> _enterButton, _enterFreeButton, _completeButton, _leaveButton, _closeButton, _stayButton;
    Ref<RewardVipButtonStateController> _getEnergyButton;
    Ref<SceneObject> _completeContent;             ///< on for the complete screen
    Vector2 _titleDefaultPos, _titleCompletePos;   ///< of the name
    Ref<AudioClip> _AppearSound;                   ///< played by the source beside it
    Vector2 _enterGridSettings, _exitGridSettings; ///< spacing of the items

    bool _isShow = false, _disableLeave = false;
    TypeScreen _typeScreen = TypeScreen::Enter;
    ExpeditionEnergyOffer _offer;
    ExpeditionTrip _trip;
    std::string _sceneName;
    Ref<ExpeditionData> _data;
    Vector3 _mainPanelStartScale;
};
