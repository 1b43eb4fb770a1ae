#pragma once
#include "buildings/houses/VisitedHouse.hpp"

class HousePart;
class Room;

/// With each level more of it assembles itself before the camera. It stands above its looks, which the construction
/// brings to level 1.
class PlayerHouse final : public VisitedHouse {
public:
    DESCRIBED(PlayerHouse);
    static constexpr int order = 1; ///< the construction's looks are restored first

    PlayerHouse() : VisitedHouse("House") {}
    SceneEvent<> onPartLands; ///< one model after the other, while a level assembles itself

    PopupInfo GetPopupInfo() const override;
    void OnUpgrade() override;
    /// Only the camera's flight there and back.
    void ApplyCameraTransform() { Fly(GetVisit()); }

    /// Roofs also join the rooms that they cover.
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
    float _lookDelay = 1; ///< seconds that it stays

    std::vector<Ref<HousePart>> _parts;
};
