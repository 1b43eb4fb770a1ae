#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "obstacles/vines/VineData.hpp"
#include "save/ISaveable.hpp"

class Collider;
class MaterialAsset;
class Model;
class VineDrawMesh;

/// A patch of vines that bars the way until it is burnt. It owns their health; drawer, colliders, effects and bars
/// follow its events. Its `VineEditor` plants and starts it. Its parent sleeps until the camera first sees it, and a
/// second after it is cleared, now or in an earlier run, it is gone.
class VineGroup final : public Component, public ISaveable {
public:
    DESCRIBED(VineGroup);
    static constexpr int noCap = -1;
    static constexpr float DistanceCheckCollider = 0.25f; ///< squared metres from a zone within which a vine is hit

    struct VineDataMeshState {
        int idMesh = 0;
        std::vector<VineData> vineData{};
    };
    /// A band of health. The last one is that of the burnt vines: [0, 0].
    struct VineDataState {
        Vector2 percent; ///< above x, up to y
        Ref<MaterialAsset> material;
        Ref<Model> model; ///< in place of each vine's own, such as a stump; may be none
        DESCRIBED(VineDataState);
        std::vector<VineDataMeshState> vineDataMeshState;
    };
    struct VineHealth {
        int id = 0, idMesh = 0, health = 0;
        DESCRIBED(VineHealth);
    };
    struct SaveData {
        bool isClear = false;
        int totalCount = 0, totalHealth = 0;
        std::vector<VineHealth> healths{}; ///< of those that are hurt; none once it is cleared
        DESCRIBED(SaveData);
    };

    Event<Vector3, float> onTakeDamage;          ///< for each vine that is hit: its point, and its share of health
    Event<> onDamage;                            ///< right after that
    Event<const std::vector<Vector3>&> onUpdate; ///< after a hit and at the start: the points of those that live
    Event<> onClear;                             ///< not for one that is loaded as cleared
    Event<> onLoad;                              ///< also without a record

    // ---- Planting
    void SetData(const std::vector<VineData>& vines);
    void SetMaterials(const std::vector<Ref<MaterialAsset>>& materials); ///< band by band
    void SetTotalHealth(int health) { _totalHealth = health; }
    void SetHealthPerVine(int health) { _healthPerVine = health; }
    void SetTotalCount(int count) { _totalCount = count; }
    void SetLevel(int level) { _level = level; }
    void SetAutoDestroyPercent(float share) { _autoDestroyPercent = share; }
    void SortByHealth();
    /// To be called once, after the vines are planted.
    void Init();

    // ---- A locked group is left alone by the flamethrower
    void SetLockStatus(bool isLocked) { _lockInteractable = isLocked; }
    void SetLockMsg(const std::string& message) { _lockInteractableMessage = message; }
    void SetLockMsgLocalization(const std::string& key) { _lockInteractableMessageLocalization = key; }
    bool LockInteractable() const { return _lockInteractable; }
    const std::string& LockInteractableMessage() const { return _lockInteractableMessage; }
    const std::string& LockInteractableMessageLocalization() const { return _lockInteractableMessageLocalization; }

    // ---- Burning. Both give the health that they have taken, which is what they cost in fuel.
    /// Hits vine after vine near the zone, until `maxDamage` is reached; the last one may go beyond it.
    int TakeDamage(int damage, const Collider& zone, int maxDamage, bool checkAutoDestroy);
    int Clear();
    void SetClearValue() { _isClear = true; } ///< without an event
    /// Lets the object of one of its parts end a second after the group is cleared or loaded as cleared.
    void EndWhenCleared(SceneObject& part);

    void StartBlinking();
    void StopBlinking() { _blink.Kill(); }

    bool IsLoaded() const { return _loaded; }
    bool IsClear() const { return _isClear; }
    int Level() const { return _level; } ///< of the flamethrower that it needs, from 1
    float GetHasPercentHealth() const;   ///< 0 to 1
    float GetLostPercentHealth() const { return 1 - GetHasPercentHealth(); }
    std::vector<Vector3> GetHasPoints() const { return GetPointsFrom(1); } ///< of those that live
    std::vector<Vector3> GetPoints() const { return GetPointsFrom(0); }
    const std::vector<VineDataState>& DataStates() const { return _dataStates; }

    std::string Save() override;

protected:
    void OnDestroyed() override;

private:
    void Load();
    bool Restore(const SaveData& saved);
    int HitVines(int damage, const Collider& zone, int maxDamage);
    int CheckAutoDestroyPercent();
    void UpdateStates();
    void UpdateVineDataStates();
    void CheckIfCleared();
    std::vector<VineData> GetVinesInHealthRange(const std::vector<VineData>& vines, Vector2 percent) const;
    std::vector<Vector3> GetPointsFrom(int health) const;

    // Authored
    std::vector<VineDataState> _dataStates;
    Ref<VineDrawMesh> _vineDrawMesh;
    float _blinkTime = 0.5f;  ///< seconds of half a blink
    float _blinkValue = 0.5f; ///< how white they turn, 0 to 1
    bool _lockInteractable = false;
    std::string _lockInteractableMessage, _lockInteractableMessageLocalization;

    // Planted
    std::vector<VineDataMeshState> _data; ///< by `idMesh`
    int _totalHealth = 0;                 ///< that is still to be paid for in fuel
    int _healthPerVine = 0;
    int _totalCount = 0;
    int _level = 1;
    float _autoDestroyPercent = 0.9f; ///< once this share of the health is lost, the rest burns by itself

    bool _loaded = false;
    bool _isClear = false;
    Tween _blink;
};
