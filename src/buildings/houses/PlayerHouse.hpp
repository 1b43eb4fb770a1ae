#pragma once
#include "buildings/houses/VisitedHouse.hpp"

class HousePart;
class Room;

/// The player's house. At each new level the camera flies to the house, where the new parts assemble themselves. The
/// models stand below this object. The `Building` of the house shows the first level.
class PlayerHouse final : public VisitedHouse {
public:
    DESCRIBED(PlayerHouse);
    static constexpr int order = 1; ///< loads after the `Building`, which restores the first level

    PlayerHouse() : VisitedHouse("House") {}
    SceneEvent<> onPartLands; ///< raised each time a model of a new level lands

    PopupInfo GetPopupInfo() const override;
    void OnUpgrade() override;
    /// Lets the camera fly to the house and back; nothing is built.
    void ApplyCameraTransform() { Fly(GetVisit()); }

    /// Adds a part. A roof is also added to the rooms below it, as these rooms hide the roof while the player is
    /// inside.
    void AddHouseMeshPart(HousePart& part);
    /// All parts whose type is not `None`.
    const std::vector<Ref<HousePart>>& Parts() const { return _parts; }

private:
    void MoveCameraOnUpgrade();
    void HideUpgradeMesh() const;
    void PlayUpgradeAnimation(int level) const;
    std::vector<HousePart*> GetPartsOf(int level) const;
    TransformFollower::Visit GetVisit() const;

    Ref<Room> _mainRoom, _porchRoom;
    float _distance = 85; ///< metres from the camera to the house
    float _lookDelay = 1; ///< seconds for which the camera stays

    std::vector<Ref<HousePart>> _parts;
};
