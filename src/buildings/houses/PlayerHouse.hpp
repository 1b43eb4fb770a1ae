#pragma once
#include "buildings/houses/VisitedHouse.hpp"

class HousePart;
class Room;

/// The player's house. At each level the camera shows how more of it assembles itself. Its models stand below its
/// object; the construction brings them to level 1.
class PlayerHouse final : public VisitedHouse {
public:
    DESCRIBED(PlayerHouse);
    static constexpr int order = 1; ///< wakes after the construction, which restores its looks first

    PlayerHouse() : VisitedHouse("House") {}
    SceneEvent<> onPartLands; ///< raised for each model that lands while a level assembles itself

    PopupInfo GetPopupInfo() const override;
    void OnUpgrade() override;
    /// Lets the camera fly to the house and back; nothing is built.
    void ApplyCameraTransform() { Fly(GetVisit()); }

    /// Adds a part. Roofs are also added to the rooms that they cover.
    void AddHouseMeshPart(HousePart& part);
    /// All parts that have a type.
    const std::vector<Ref<HousePart>>& Parts() const { return _parts; }

private:
    void MoveCameraOnUpgrade();
    void HideUpgradeMesh() const;
    void PlayUpgradeAnimation(int level) const;
    std::vector<HousePart*> GetPartsOf(int level) const;
    TransformFollower::Visit GetVisit() const;

    Ref<Room> _mainRoom, _porchRoom;
    float _distance = 85; ///< of the camera, metres
    float _lookDelay = 1; ///< seconds for which the camera stays

    std::vector<Ref<HousePart>> _parts;
};
