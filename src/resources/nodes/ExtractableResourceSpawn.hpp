#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include <optional>

class ExtractableResource;

/// Holds the place and the save key of a resource node, and makes the node when the camera comes near. It ends with a
/// node that never comes back.
class ExtractableResourceSpawn final : public Component, public ISaveable {
public:
    DESCRIBED(ExtractableResourceSpawn);
    struct OptionalSpawnParam {
        std::string ParamName;
        float Value = 0;
        DESCRIBED(OptionalSpawnParam);
    };

    Event<ExtractableResource*> OnDamagedEvent;
    Event<ExtractableResource*, ExtractableResourceSpawn*> OnDestroyEvent; ///< its node is felled

    /// Makes the node; false when it has done so already, or there is no template.
    bool Load();
    bool IsLoaded() const { return _isLoaded; }
    /// Takes a standing node away again once `TickUnload` has been called often enough; its record stays.
    bool Unload();
    void TickUnload() { ++_unloadTick; }
    void UntickUnload() { _unloadTick = 0; }

    // These work with and without the node.
    bool IsDestroyed(); ///< felled
    float Health();
    float NormalizedHealth();
    void ExtractResourceFully();
    void SetBlinkTutorial(bool state);
    void PlayTutorialAnimation(float time);

    SceneObject* UsedTemplate() const { return _template.Get(); }
    /// The node of the template; none when there is none.
    ExtractableResource* CachedTemplateEXComponent() const;
    const std::string& CustomSaveKey() const { return _customSaveKey; }
    float LoadDistance() const { return _loadDistance; }
    /// Where it stood when it was first asked.
    Vector3 CachedPosition();

    // To be called before it wakes
    void SetParams(SceneObject* templateAsset, float health, bool isCantBreak, int level, std::string customSaveKey);
    void SetCustomSaveKey(std::string key) { _customSaveKey = std::move(key); }

    /// The record is the node's to write.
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
    float _health = 10; ///< these three replace those of the template
    int _level = -1;
    bool _isCantBreak = false;
    float _loadDistance = 0;    ///< square metres: 400 = 20 m from the point that the camera looks at; 0 = at once
    std::string _customSaveKey; ///< empty = the one that the scene gives it
    std::vector<OptionalSpawnParam> _optionalParams;

    bool _isLoaded = false; ///< stays when somebody destroys the node
    Ref<ExtractableResource> _spawnedResource;
    std::optional<float> _cachedHealth;
    std::optional<Vector3> _cachedPosition;
    bool _useBlinkTutorial = false;
    bool _needTutorialAnimation = false;
    int _unloadTick = 0;
};
