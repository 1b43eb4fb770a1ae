#pragma once
#include "save/scenes/SceneReference.hpp"
#include "ui/UIElement.hpp"

class AudioSource;
class Button;
class ExpeditionData;
class UIExpeditionFade;
class UIExpeditionPopup;

/// The part of the HUD that leads to the world map and to the popup of a place. Every game scene has it in the locator.
class UIExpedition final : public UIElement {
public:
    DESCRIBED(UIExpedition);
    static inline Event<> onShow;      ///< the map is open, or about to
    static inline Event<> onHomeClick; ///< the popup of a place is about to open
    static inline Event<> onMapClick;  ///< the player asks for the map

    /// Turns the scene over to the map: it falls quiet. Once in a scene, and for good.
    void Show() override;
    void Hide() override {}
    /// Fades it for cutscenes, while it still counts as shown. Real seconds.
    void FadeTo(float alpha, float seconds);

    /// Whether the button can be used. No save keeps that.
    void SetEnableButton(bool enable);
    Element& CenterButton() const; ///< where hands point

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
    RoutineId _mapRequest{}; ///< waits for the end of a film
};
