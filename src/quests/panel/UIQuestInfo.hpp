#pragma once
#include "quests/panel/CompleteQuestAnimation.hpp"
#include "quests/panel/QuestInfo.hpp"
#include "quests/panel/QuestPicture.hpp"
#include "quests/panel/QuestPointingHand.hpp"
#include "quests/panel/QuestProgressBar.hpp"
#include "quests/panel/requirements/IRequirement.hpp"
#include "ui/UIElement.hpp"
#include "ui/haptics/TapticBehaviour.hpp"

class AudioSource;
class Button;
class CustomTutorialSettings;
struct QuestSerializedInfo;

/// The quest panel: the card that tells the player what to do next. It is hidden until the first step is shown. After
/// that, each `Hide` needs a `Show`: the panel comes back when nobody wants it hidden any more.
class UIQuestInfo final : public UIElement {
public:
    DESCRIBED(UIQuestInfo);
    Event<> OnShow;            ///< raised when the panel comes into view, or turns to another step while in view
    Event<> OnQuestInfoUpdate; ///< raised after each `ContentUpdate`
    Event<> OnShowTutorial;    ///< raised after the step's own hint has been shown

    // ---- A step
    void Show(ShowData data);
    void ContentUpdate(const QuestInfo& info);
    /// Ticks the step off, and hides the panel until the next step is shown.
    void Complete();
    /// The step's first requirement of this class that `fits`, if it has one.
    template <class T> T* FindRequirement(bool (*fits)(const T&) = [](const T&) { return true; }) const
    {
        for (const auto& requirement : _data.requirements)
            if (T* found = dynamic_cast<T*>(requirement.get()); found && fits(*found)) return found;
        return nullptr;
    }
    /// What the panel says; none before it has shown a step, and after that is complete.
    std::optional<QuestSerializedInfo> GetQuestSerializedInfo() const;

    // ---- Requests to hide
    bool IsShowed() const override { return !_isHidden; }
    bool canBeShown() const { return _hideRequests == 0; }
    void Hide() override { HideWithDelay(0); }
    void HideWithDelay(float delay); ///< unscaled seconds
    void Show() override;
    /// Takes one `Hide` back, but does not bring the panel into view: only `Show` does.
    void DecreaseHideRequests();
    /// To be called with true when a feature takes the camera, and with false when the camera is free again.
    void HideOnCameraTween(bool isCameraTweenActive);
    void SetIgnoreParentCanvasGroups();

    // ---- The hint button. A custom hint holds until the step is complete.
    void SetCustomTutorial(SceneObject& point);
    /// `onClick` is no longer called once `owner` has ended.
    void SetCustomTutorial(const Object& owner, std::function<void()> onClick);
    void ClearCustomTutorial();
    /// Shows the hint of the step's first open condition. Does nothing while there is a custom hint.
    void ShowQuestTutorial();
    void DisableSMH();

protected:
    void OnWake() override;

private:
    std::string Translate(const QuestInfo& info) const;
    void ShowText(const QuestInfo& info);

    Ref<Text> _infoText; ///< may be missing
    QuestPicture _picture;
    QuestProgressBar _progressBar;
    CompleteQuestAnimation _completeQuestAnimation;
    Ref<Button> _smhButton;
    Ref<Image> _questInfoImage; ///< the picture of the hint button; may be missing
    QuestPointingHand _hand;
    /// How the hint shows a point in the world; may be missing.
    std::shared_ptr<CustomTutorialSettings> _customTutorialSettings;
    Ref<AudioSource> _AppearSound, _GreenMarkSound; ///< may be missing

    std::optional<QuestInfo> _currentInfo;
    ShowData _data;
    std::optional<TapticBehaviour> _tapticBehaviour;
    bool _useCustomTutorial = false;
    bool _isHidden = true;
    int _hideRequests = 1;
    Tween _animation; ///< shows or hides the panel
};
