#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class BaseCutscene;

/// Plays the cutscenes of a scene: when the scene starts, when `ActivateCutscene` is called, or before the player
/// leaves an expedition. It remembers which have been played.
class CutsceneActivator final : public Component, public ISaveable {
public:
    DESCRIBED(CutsceneActivator);
    /// When a cutscene with `playOnStart` plays.
    enum class PlayType : int {
        PlayFromAnotherScene, ///< if the player has travelled here, and not just opened the game
        playFromOncePerSave,
        playAnyway
    };
    struct CutsceneData {
        std::string key;
        /// With `PlayFromAnotherScene`: switches `disableObject` off if the player has not come from another scene.
        bool disableIfNotActivate = false;
        Ref<SceneObject> disableObject;
        bool enableIfActivate = false; ///< switches `enableObject` on when the cutscene plays at the start
        Ref<SceneObject> enableObject;
        Ref<BaseCutscene> cutscene;
        bool playOnStart = false;
        PlayType playType = PlayType::PlayFromAnotherScene;
        bool overrideExpeditionLeave = false; ///< plays when the player taps "leave" in the travel popup
        // Where the player starts if the cutscene has been played before
        Ref<SceneObject> playerSpawnPoint;
        SceneEvent<> onDoneStart;
        bool isDone = false;
        bool isSkipInit = false; ///< does nothing with this entry when the scene starts
        DESCRIBED(CutsceneData);
    };
    struct SaveData {
        std::vector<bool> isDoneCutscenes; ///< in the order of the list
        bool IsEnable = false;
        DESCRIBED(SaveData);
    };

    /// Plays the cutscene with this key, unless it is done.
    void ActivateCutscene(const std::string& key);
    void SetEnable() { _isEnable = true; } ///< from now on cutscenes can play here, also after a restart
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
    Ref<CutsceneActivator> _onEnableDisableCutscene; ///< switched off when this activator is enabled; may be missing
    std::vector<CutsceneData> _cutscenes;

    bool _overrideExpeditionLeave = false;
    std::vector<Subscription> _playSubscriptions; ///< one for each cutscene
};
ENUM_NAMES(CutsceneActivator::PlayType, PlayFromAnotherScene, playFromOncePerSave, playAnyway)
