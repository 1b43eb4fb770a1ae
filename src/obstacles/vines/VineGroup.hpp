#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "obstacles/vines/VineData.hpp"
#include "save/ISaveable.hpp"

class Collider;
class MaterialAsset;
class Model;
class VineDrawMesh;

/// A group of vines that blocks the way until the player burns it. This class owns the health of the vines; the classes
/// for drawing, colliders, effects and health bars listen to its events. A `VineEditor` plants the vines and starts the
/// group. The parent object is switched off until the group first comes into view. The group's own object is removed a
/// second after the last vine has burnt; the parent remains.
class VineGroup final : public Component, public ISaveable {
public:
    DESCRIBED(VineGroup);
    static constexpr int noCap = -1;
    /// The flame hits vines that are closer than this. The distance is squared: 0.25 = 0.5 m.
    static constexpr float DistanceCheckCollider = 0.25f;

    struct VineDataMeshState {
        int idMesh = 0;
        std::vector<VineData> vineData{};
    };
    /// How vines look while their health is within a certain range. The last state is for burnt vines; its `percent` is
    /// [0, 0].
    struct VineDataState {
        Vector2 percent; ///< vines look so while more than x and at most y percent of their health are left
        Ref<MaterialAsset> material;
        Ref<Model> model; ///< replaces the vine's own model, for example by a stump; may be none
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
        std::vector<VineHealth> healths{}; ///< lists only damaged vines; empty once the group is cleared
        DESCRIBED(SaveData);
    };

    /// Raised for each vine that is hit, with its position and the share of health that it has left.
    Event<Vector3, float> onTakeDamage;
    Event<> onDamage; ///< raised after each `onTakeDamage`
    /// Raised at the start and after each hit, with the positions of the living vines.
    Event<const std::vector<Vector3>&> onUpdate;
    Event<> onClear; ///< not raised when the group is loaded as cleared
    Event<> onLoad;  ///< raised even when there was nothing to load

    // ---- Planting
    void SetData(const std::vector<VineData>& vines);
    void SetMaterials(const std::vector<Ref<MaterialAsset>>& materials); ///< one for each `VineDataState`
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

    // ---- Burning. `TakeDamage` and `Clear` return how much health the vines have lost, which is the fuel to pay.
    /// Takes `damage` from the health of each vine near the zone, until the group has lost `maxDamage` in all. The last
    /// vine can exceed that limit.
    int TakeDamage(int damage, const Collider& zone, int maxDamage, bool checkAutoDestroy);
    int Clear();
    void SetClearValue() { _isClear = true; } ///< marks the group as cleared, without raising `onClear`
    /// Removes `part` a second after the last vine has burnt, or a second after the start if no vine is left.
    void EndWhenCleared(SceneObject& part);

    void StartBlinking();
    void StopBlinking() { _blink.Kill(); }

    bool IsLoaded() const { return _loaded; }
    bool IsClear() const { return _isClear; }
    int Level() const { return _level; } ///< level of the flamethrower that the player needs, from 1
    float GetHasPercentHealth() const;   ///< 0 to 1
    float GetLostPercentHealth() const { return 1 - GetHasPercentHealth(); }
    std::vector<Vector3> GetHasPoints() const { return GetPointsFrom(1); } ///< positions of the living vines
    std::vector<Vector3> GetPoints() const { return GetPointsFrom(0); }
    const std::vector<VineDataState>& DataStates() const { return _dataStates; }

    std::string Save() override;

protected:
    void OnDestroyed() override;

private:
    void OnAfterRead() const;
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
    float _blinkTime = 0.5f;  ///< seconds until a blink reaches its peak
    float _blinkValue = 0.5f; ///< how white the vines turn, 0 to 1
    bool _lockInteractable = false;
    std::string _lockInteractableMessage, _lockInteractableMessageLocalization;

    // Planted
    std::vector<VineDataMeshState> _data; ///< one entry for each `idMesh`, in ascending order
    int _totalHealth = 0;                 ///< health that the whole group has left
    int _healthPerVine = 0;
    int _totalCount = 0;
    int _level = 1;
    float _autoDestroyPercent = 0.9f; ///< once the group has lost this share of its health, the rest burns by itself

    bool _loaded = false;
    bool _isClear = false;
    Tween _blink;
};
