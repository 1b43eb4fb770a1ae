#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class CameraCutaway;
class CraftTableSlot;
class EquipmentItem;
class ResourceFinder;

/// The lookout tower. The player looks out for six seconds, then the world map opens at Harrowton. He can come back as
/// often as he likes; the objects that point the way here disappear after the first time.
class Tower final : public Component, public ISaveable {
public:
    DESCRIBED(Tower);
    struct SaveData {
        bool isDone = false;
        DESCRIBED(SaveData);
    };

    void ShowFrames(); ///< called when the player is at the top: he begins to look out
    void Show();       ///< opens the map at once
    void EquipBinocular(bool enable);
    /// Puts the player back at the tower's foot if he has closed the map without travelling.
    void ResetPlayer();
    /// Once he can craft an item, hints for that item no longer send him here.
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
    bool _isShow = false; ///< the map was opened
    bool _isEnterPlayer = false;
    Ref<SceneObject> _player;
    /// While he looks out, `_taken` hides the HUD, and `_frames` shows black bars.
    std::shared_ptr<const CameraCutaway> _taken, _frames;
};
