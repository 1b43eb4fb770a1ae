#include "spots/Room.hpp"
#include "upgrades/UpgradeHelpers.hpp"

/// One section of the greenhouse.
class GreenhousePart final : public Component {
public:
    DESCRIBED(GreenhousePart);

    /// Makes this section a part of the room: the room grows, and hides the section's cover with its own.
    void UpdateRoom(Room& room) const
    {
        for (const Ref<SceneObject>& cover : _hideGO) room.AddData(*cover);
        room.HideInstant();
        room.AddColliderSizeX(_addRoomX);
    }
    // To be called when the next section joins this one
    void EnableGO() const { SetActiveIfAny(_enableUpgrade, true); }
    void DisableGO() const { SetActiveIfAny(_disableUpgrade, false); }

private:
    float _addRoomX = 1.5f; ///< metres
    Ref<SceneObject> _disableUpgrade, _enableUpgrade;
    std::vector<Ref<SceneObject>> _hideGO; ///< what fades while the player is inside
};
DESCRIBE(GreenhousePart) { FIELDS(_addRoomX, _disableUpgrade, _enableUpgrade, _hideGO); }

/// Grows by one of the sections below it with each level. It saves nothing: the module of its panel calls `Upgrade`
/// again at each start.
class Greenhouse final : public Component {
public:
    DESCRIBED(Greenhouse);

    void Upgrade()
    {
        const auto parts = Owner().GetComponentsInChildren<GreenhousePart>(SceneObject::Search::All);
        if (_currentLevel >= parts.size()) return;
        parts[_currentLevel]->UpdateRoom(*_room);
        for (std::size_t i = 0; i < parts.size(); ++i) parts[i]->Owner().SetLocalPosition({0, 0, _offsetZ * float(i)});
        if (_currentLevel > 0) {
            parts[_currentLevel - 1]->EnableGO();
            parts[_currentLevel - 1]->DisableGO();
        }
        ++_currentLevel;
    }

private:
    Ref<Room> _room;
    float _offsetZ = 1.4f; ///< metres from section to section

    std::size_t _currentLevel = 0;
};
DESCRIBE(Greenhouse)
{
    FIELDS(_room, _offsetZ);
    OPERATIONS(Upgrade);
}
