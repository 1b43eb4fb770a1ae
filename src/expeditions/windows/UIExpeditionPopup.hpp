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

/// The travel popup. On the map the player pays here to travel to a place; in a level he sees what he has found, and
/// can go home. Its object is always on; only its panel and backdrop are shown and hidden.
class UIExpeditionPopup final : public UIElement {
public:
    DESCRIBED(UIExpeditionPopup);
    enum class TypeScreen : int { Enter, Leave, Complete };

    static inline Event<> OnLand;             ///< raised when he sets out to a place, before he pays the energy
    static inline Event<> OnLeavePopupShow;   ///< raised when he is asked whether to leave before the goal is reached
    static inline Event<> OnLeaveButtonClick; ///< raised when he wants to leave, even if `SetDisableLeave` prevents it
    static inline Event<> OnLeave;            ///< raised when he leaves the level

    using UIElement::Show;
    /// Does nothing while the popup is open.
    void Show(const std::string& sceneName, TypeScreen type, ExpeditionData& data);
    /// Raises `onScreenClose` at once, even if the popup was not open.
    void Hide() override;
    bool IsShowed() const override { return _isShow; }

    // ---- Travelling. Of `Land`, `InstantLeave` and `LeaveHome` only the first call in a scene counts.
    void SetScene(std::string name) { _sceneName = std::move(name); }
    /// Travels to the scene of `SetScene` after `delay` unscaled seconds.
    void Land(bool spendEnergy, float delay);
    void Leave();
    /// While this is set, `Leave` raises `OnLeaveButtonClick` but does not travel.
    void SetDisableLeave(bool flag) { _disableLeave = flag; }
    /// Travels to the home in which the player was last. Completes the level, unless the player still has to reach its
    /// goal.
    void InstantLeave();
    /// Travels to the main scene, without completing the level.
    void LeaveHome();

    // ---- Called once the player has paid for energy with a video or with gems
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
    int PriceOfTrip() const;

    bool BeginTravel(const std::string& scene);

    Ref<ExpeditionEnergy> _energy;
    Ref<UIResourceSlots> _resourceSlots;
    Ref<SceneObject> _mainPanel;
    Ref<SceneObject> _tutorial; ///< points at the travel button
    Ref<Group> _fade;           ///< darkens the screen behind the popup
    Ref<Image> _back;           ///< the picture of the place
    Ref<SceneObject> _goalGroup, _goalComplete, _goalNotComplete, _progressBar;
    Ref<Image> _icon; ///< icon of the goal
    Ref<Slider> _slider;
    Ref<Text> _targetText, _questsCompleteText, _sliderText, _expeditionLevel, _label, _resourceText,
        _requiredEnergyText;
    std::vector<Ref<Text>> _energyRVText; ///< show how much energy a video gives
    Ref<Button> _enterButton, _enterFreeButton, _completeButton, _closeButton, _stayButton;
    Ref<Button> _leaveButton, _leaveEarlyButton; ///< the second takes the place of the first before the goal is reached
    Ref<RewardVipButtonStateController> _getEnergyButton;
    Ref<SceneObject> _completeContent;             ///< shown only on the screen `Complete`
    Vector2 _titleDefaultPos, _titleCompletePos;   ///< where `_label` stands; the second is for the screen `Complete`
    Ref<AudioClip> _AppearSound;                   ///< played by the `AudioSource` on the same object
    Vector2 _enterGridSettings, _exitGridSettings; ///< space between the items: before a trip, and in a level

    bool _isShow = false, _disableLeave = false;
    TypeScreen _typeScreen = TypeScreen::Enter;
    ExpeditionEnergyOffer _offer;
    ExpeditionTrip _trip;
    std::string _sceneName;
    Ref<ExpeditionData> _data;
    Vector3 _mainPanelStartScale;
};
