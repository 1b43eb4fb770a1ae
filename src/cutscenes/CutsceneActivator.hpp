#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class BaseCutscene;

/// Plays the cutscenes of a scene: when the scene starts, when it is asked by a key, or in place of leaving an
/// expedition. It remembers which have been played.
class CutsceneActivator final : public Component, public ISaveable {
public:
    DESCRIBED(CutsceneActivator);
    /// When one plays at the start of the scene.
    enum class PlayType : int {
        PlayFromAnotherScene, ///< he has travelled here, and not just opened the game
        playFromOncePerSave,
        playAnyway
    };
    struct CutsceneData {
        std::string key;
        bool disableIfNotActivate = false; ///< `disableObject`, when he has not come from another scene
        Ref<SceneObject> disableObject;
        bool enableIfActivate = false; ///< `enableObject`, when it plays at the start
        Ref<SceneObject> enableObject;
        Ref<BaseCutscene> cutscene;
        bool playOnStart = false;
        PlayType playType = PlayType::PlayFromAnotherScene;
        bool overrideExpeditionLeave = false; ///< the popup's leave button plays it, and it does the leaving
        // At the start of the scene, when it is done
        Ref<SceneObject> playerSpawnPoint;
        SceneEvent<> onDoneStart;
        bool isDone = false;
        bool isSkipInit = false; ///< the start of the scene passes it by
        DESCRIBED(CutsceneData);
    };
    struct SaveData {
        std::vector<bool> isDoneCutscenes; ///< in the order of the list
        bool IsEnable = false;
        DESCRIBED(SaveData);
    };

    /// Plays the cutscene with this key, unless it is done.
    void ActivateCutscene(const std::string& key);
    void SetEnable() { _isEnable = true; } ///< for good
    void SetSkipInitCutscene(const std::string& key);
    void CancelSkipInitCutscene(const std::string& key);

    std::string Save() override;

protected:
    void OnEnabled() override;
    void OnFirstFrame() override;
    void OnDisabled() override;

private:
    void Load();
    void Init();
    static void StartScene(CutsceneData& entry);
    static bool IsDue(const CutsceneData& entry);
    void OnExpeditionPopup();
    CutsceneData* Find(const std::string& key);

    bool _isEnable = true;
    Ref<CutsceneActivator> _onEnableDisableCutscene; ///< which it replaces; may be missing
    std::vector<CutsceneData> _cutscenes;

    bool _overrideExpeditionLeave = false;
    std::vector<Subscription> _playSubscriptions; ///< one for each entry
};
ENUM_NAMES(CutsceneActivator::PlayType, PlayFromAnotherScene, playFromOncePerSave, playAnyway)
