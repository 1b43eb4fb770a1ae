#pragma once
#include "save/scenes/SceneReference.hpp"
#include "ui/UIElement.hpp"

class AudioSource;
class Button;
class ExpeditionData;
class UIExpeditionFade;
class UIExpeditionPopup;

/// The part of the HUD with the map button and the travel popup. Every game scene has one. Found through
/// `DiNodeExternal`.
class UIExpedition final : public UIElement {
public:
    DESCRIBED(UIExpedition);
    static inline Event<> onShow;      ///< raised when the map has opened or is about to open
    static inline Event<> onHomeClick; ///< raised by `ShowPopup`, before the travel popup opens
    static inline Event<> onMapClick;  ///< raised when the player opens the map with the map button

    /// Prepares the scene for the map: closes the travel popup and lowers the sound. Cannot be undone in this scene.
    void Show() override;
    void Hide() override {}
    /// Fades this part of the HUD, for cutscenes. `seconds`: unscaled time.
    void FadeTo(float alpha, float seconds);

    /// Shows or hides the map button. This is not saved.
    void SetEnableButton(bool enable);
    Element& CenterButton() const; ///< the middle of the map button, where tutorials show a hand

    /// Opens the popup with the screen that fits the scene and its goal.
    void ShowPopup(const std::string& sceneName, ExpeditionData& data);
    UIExpeditionPopup& Popup() const;
    UIExpeditionFade& Fade() const;

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    void OpenMap();

    std::vector<SceneReference> _disableButtonScenes;
    Ref<Button> _showMapButton;
    Ref<Element> _centerButton;
    Ref<UIExpeditionFade> _uiExpeditionFade;
    Ref<UIExpeditionPopup> _popup;
    Ref<AudioSource> _soundClick;

    bool _isShow = false;
};
