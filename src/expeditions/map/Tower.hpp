#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class CameraCutaway;
class CraftTableSlot;
class EquipmentItem;
class ResourceFinder;

/// The lookout, from which the player sees the world map: he looks out for six seconds, then the map opens at
/// Harrowton. He may come again; only what has pointed the way here is gone after the first time.
class Tower final : public Component, public ISaveable {
public:
    DESCRIBED(Tower);
    struct SaveData {
        bool isDone = false;
        DESCRIBED(SaveData);
    };

    void ShowFrames(); ///< he has arrived at the top
    void Show();       ///< the map, at once
    void EquipBinocular(bool enable);
    /// Puts him back to the tower's foot, if the map has closed without taking him away.
    void ResetPlayer();
    /// For what he can craft by now, he need not be sent here any more.
    void UpdateSMH(CraftTableSlot& slot);

    std::string Save() override;

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    void Load();

    Ref<EquipmentItem> _slot; ///< the binoculars
    Ref<SceneObject> _resetPoint;
    Ref<ResourceFinder> _resourceFinder; ///< may be missing
    std::vector<Ref<SceneObject>> _disableGo;

    bool _isDone = false;
    bool _isShow = false; ///< the map has been asked for
    bool _isEnterPlayer = false;
    Ref<SceneObject> _player;
    std::shared_ptr<const CameraCutaway> _taken, _frames; ///< while he looks out
};
