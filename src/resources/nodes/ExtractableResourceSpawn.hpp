#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include <optional>

class ExtractableResource;

/// Holds the place and the save key of a resource node, and makes the node when the camera comes near. If the node is
/// felled and never comes back, the spawn is destroyed, too.
class ExtractableResourceSpawn final : public Component, public ISaveable {
public:
    DESCRIBED(ExtractableResourceSpawn);
    struct OptionalSpawnParam {
        std::string ParamName;
        float Value = 0;
        DESCRIBED(OptionalSpawnParam);
    };

    Event<ExtractableResource*> OnDamagedEvent;
    Event<ExtractableResource*, ExtractableResourceSpawn*> OnDestroyEvent; ///< raised when the node is felled

    /// Makes the node. Returns false if the node has been made before, or if there is no template.
    bool Load();
    bool IsLoaded() const { return _isLoaded; }
    /// Removes the node again, if it is not felled and `TickUnload` was called at least 100 times. The save keeps the
    /// node's record.
    bool Unload();
    void TickUnload() { ++_unloadTick; }
    void UntickUnload() { _unloadTick = 0; }

    // These can be called whether the node has been made or not.
    bool IsDestroyed(); ///< whether the node is felled
    float Health();
    float NormalizedHealth();
    void ExtractResourceFully();
    void SetBlinkTutorial(bool state);
    void PlayTutorialAnimation(float time);

    Ref<SceneObject> UsedTemplate() const { return _template; }
    /// The `ExtractableResource` of the template; none when the template has none.
    ExtractableResource* CachedTemplateEXComponent() const;
    const std::string& CustomSaveKey() const { return _customSaveKey; }
    float LoadDistance() const { return _loadDistance; }
    /// Where the spawn was when this was first called.
    Vector3 CachedPosition();

    // To be called before the spawn wakes
    void SetParams(SceneObject* templateAsset, float health, bool isCantBreak, int level, std::string customSaveKey);
    void SetCustomSaveKey(std::string key) { _customSaveKey = std::move(key); }

    /// Writes nothing: the node writes the record.
    std::string Save() override { return {}; }

protected:
    void OnWake() override;
    void OnDestroyed() override;

private:
    void LoadHealth();
    void SetInstanceParams(ExtractableResource& resource);
    static void HandOverKey(ISaveable& from, ISaveable& to);
    void OnFelled(ExtractableResource* resource);

    // Authored
    Ref<SceneObject> _template;
    /// The values of `_health`, `_level` and `_isCantBreak` replace those of the template.
    float _health = 10;
    int _level = -1;
    bool _isCantBreak = false;
    /// The node is made once the camera looks at a point this near to the spawn. The distance is squared: 400 = 20 m.
    /// With 0, the node is made at once.
    float _loadDistance = 0;
    std::string _customSaveKey; ///< empty = the scene chooses the key
    std::vector<OptionalSpawnParam> _optionalParams;

    bool _isLoaded = false; ///< `Load` has made the node; stays true when the node is destroyed
    Ref<ExtractableResource> _spawnedResource;
    std::optional<float> _cachedHealth;
    std::optional<Vector3> _cachedPosition;
    bool _useBlinkTutorial = false;
    bool _needTutorialAnimation = false;
    int _unloadTick = 0;
};
