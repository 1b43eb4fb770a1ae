#pragma once
#include "engine/object/Component.hpp"

class ConditionValidator;
class PlayerRoot;
class ZoneGameplay;

/// Puts the player in his place when the home scene starts. After a trip he stands at the exit by which he left,
/// otherwise at the open spawn point nearest to where he last stood. A new player stays where the scene has him.
class Player_SpawnManager final : public Component {
public:
    DESCRIBED(Player_SpawnManager);
    /// Save key of a number that says where the player comes from: 0 = nowhere, 1 = an expedition, 2 = Vadaderi.
    static constexpr std::string_view ExitSaveKey = "exit expedition";
    /// Spawn points that are open once the zone is open or the quest is done. Without a zone and a quest they are
    /// always open.
    struct ZonePoint {
        Ref<ZoneGameplay> zone;
        std::vector<Ref<SceneObject>> points;
        bool _useQuest = false;
        Ref<ConditionValidator> _quest;
        bool IsOpen() const;
        DESCRIBED(ZonePoint);
    };

    void AddPoint(const ZonePoint& zonePoint) { _zonePoints.push_back(zonePoint); }
    void RelocatePlayer();

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    Routine RelocateAtEndOfFrame();
    const SceneObject* FindNearestPoint() const;
    void MoveTo(const SceneObject* point, const std::string& warningWithoutIt);

    Ref<SceneObject> _exitExpeditionPoint, _exitVadaderiPoint;
    std::vector<ZonePoint> _zonePoints;

    Ref<PlayerRoot> _player;
    bool _isFirstLaunch = true;
    Vector3 _lastSavedPosition;
};
