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
    /// `enableRadioImage`: it was opened from the list of all stations.
    void Show(CraftStationInstanceData& data, bool enableRadioImage);
    void Show() override;
    /// Shows or hides what the list of all stations has of its own: backdrop and close button.
    void SetDisableObjects(bool enable);

    void Hide() override;
    void HideAndUnload() override;
    /// Steps aside for so many real seconds, and so does the list behind it.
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
