#pragma once
#include "engine/object/Component.hpp"

class AudioClip;
class AudioSource;

/// What stands in a crop cell: one of its stages of growth, a dead plant, a spoiled one, or nothing.
class PlantCell_Plant final : public Component {
public:
    DESCRIBED(PlantCell_Plant);
    int LevelCount() const { return int(_growthProgress->GetChildren().size()); }

    /// `growth`: 0 to 1; only 1 shows the last stage. Each cell of a row shows a new stage a little later than the cell
    /// before it.
    void SetGrowth(float growth);
    void ShowSpoiled() { ShowOther(_spoiledState.Get()); }
    void HideAll() { ShowOther(nullptr); }
    // Without animation
    void ShowDeadInstant();
    void HideDeadState() { _deadState->SetActive(false); }

private:
    void ShowOther(SceneObject* look);
    void Show(SceneObject* look, float delay);
    int PlaceInRow() const;

    // Authored
    Ref<SceneObject> _growthProgress; ///< its children are the stages
    Ref<SceneObject> _deadState, _spoiledState;
    std::vector<Ref<AudioClip>> growthSounds;
    Ref<AudioSource> audioSource;

    int _activeStage = -1;       ///< index of the stage that is shown; -1 = none
    Ref<SceneObject> _prevStage; ///< what is shown now; sinks when something else is shown
};
