#pragma once
#include "ui/UIElement.hpp"

class AudioSource;
class CraftStationInstanceData;
class UICraftStationToggleHandler;
class UICraftStationUpdateVisual;

/// The window of a station; `CraftStationBehaviour` opens it. Its slots, recipes and tabs build themselves at `onShow`.
class UICraftStationPopup final : public UIElement {
public:
    DESCRIBED(UICraftStationPopup);

    Event<CraftStationInstanceData&> onShow;

    void OverrideShowAnimation(std::optional<float> seconds, std::optional<float> fromScale);
    /// `enableRadioImage`: the player has opened the window from the list of all stations.
    void Show(CraftStationInstanceData& data, bool enableRadioImage);
    void Show() override;
    /// Shows or hides what a window that was opened from the list of all stations does not need, such as the backdrop:
    /// the list has its own.
    void SetDisableObjects(bool enable);

    void Hide() override;
    void HideAndUnload() override;
    /// Moves this window, and the list behind it, out of view for `delay` unscaled seconds.
    void HideAndShowWitchDelay(float delay);

private:
    Ref<UICraftStationUpdateVisual> _uiCraftStationUpdateVisual;   ///< may be missing
    Ref<UICraftStationToggleHandler> _uiCraftStationToggleHandler; ///< may be missing
    Ref<SceneObject> _radioImage;
    Ref<AudioSource> _openAudio, _closeAudio;
    Ref<AudioSource> _radioCloseAudio; ///< may be missing
    std::vector<Ref<SceneObject>> _disableObjectsFromRadio;

    Ref<CraftStationInstanceData> _data;
    bool _disableShow = false;
};
