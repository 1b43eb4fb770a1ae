#pragma once
#include "kernel/services/IService.hpp"
#include "save/scenes/SceneReference.hpp"

/// Knows the scenes of the game by their roles. Also remembers which home the player was in last: expeditions lead back
/// there.
class SceneService final : public IService, public IServiceInit, public IServiceDisable {
public:
    DESCRIBED(SceneService);
    static constexpr std::string_view SaveKey = "scene_service";
    struct SaveData {
        std::string homeScenePath;
        DESCRIBED(SaveData);
    };

    void Init() override;
    void OnDisable() override;

    const SceneReference& HomeScene() const { return _homeScene.IsSet() ? _homeScene : _mainScene; }
    const SceneReference& MainScene() const { return _mainScene; }
    const SceneReference& MapScene() const { return _mapScene; }
    const SceneReference& LoneranchScene() const { return _loneranchScene; }
    const SceneReference& HarrowtonScene() const { return _harrowtonScene; }
    const SceneReference& VadaderiScene() const { return _vadaderiScene; }
    const SceneReference& HighwayScene() const { return _highwayScene; }
    const SceneReference& DryPortScene() const { return _dryPortScene; }
    const SceneReference& FactoryScene() const { return _factoryScene; }

private:
    void Load();
    void Save();
    /// Does nothing if the scene cannot be a home.
    void UpdateHomeScene(std::string_view scene);

    SceneReference _mainScene, _mapScene;
    SceneReference _loneranchScene, _harrowtonScene, _vadaderiScene, _highwayScene, _dryPortScene, _factoryScene;

    SceneReference _homeScene;
};
