#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class CameraCutaway;
class CraftTableSlot;
class EquipmentItem;
class ResourceFinder;

/// The lookout tower. The player looks into the distance for six seconds, then the world map opens at Harrowton. He can
/// come back as often as he likes; the objects that point the way here disappear after the first time.
class Tower final : public Component, public ISaveable {
public:
    DESCRIBED(Tower);
    struct SaveData {
        bool isDone = false;
        DESCRIBED(SaveData);
    };

    void ShowFrames(); ///< to be called when the player is at the top: lets him look out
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

    Ref<EquipmentItem> _slot; ///< the binoculars that he holds while he looks out
    Ref<SceneObject> _resetPoint;
    Ref<ResourceFinder> _resourceFinder; ///< may be missing
    std::vector<Ref<SceneObject>> _disableGo;

    bool _isDone = false;
    bool _isShow = false; ///< whether the map was opened since he came up
    bool _isEnterPlayer = false;
    Ref<SceneObject> _player;
    /// While he looks out, `_taken` hides the HUD, and `_frames` shows black bars.
    std::shared_ptr<const CameraCutaway> _taken, _frames;
};
