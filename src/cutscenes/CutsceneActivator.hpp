#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class BaseCutscene;

/// Plays the cutscenes of a scene: when the scene starts, when `ActivateCutscene` is called, or before the player
/// leaves an expedition. It remembers which have been played.
class CutsceneActivator final : public Component, public ISaveable {
public:
    DESCRIBED(CutsceneActivator);
    /// At which starts of the scene a cutscene with `playOnStart` plays.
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
        bool enableIfActivate = false; ///< switches `enableObject` on when the cutscene plays at the start of the scene
        Ref<SceneObject> enableObject;
        Ref<BaseCutscene> cutscene;
        bool playOnStart = false;
        PlayType playType = PlayType::PlayFromAnotherScene;
        bool overrideExpeditionLeave = false; ///< plays when the player taps "leave" in the travel popup
        // Once this cutscene has been played, each later start of the scene raises `onDoneStart`, and then puts the
        // player at `playerSpawnPoint`
        Ref<SceneObject> playerSpawnPoint;
        SceneEvent<> onDoneStart;
        bool isDone = false;
        bool isSkipInit = false; ///< ignores this entry when the scene starts
        DESCRIBED(CutsceneData);
    };
    struct SaveData {
        std::vector<bool> isDoneCutscenes; ///< whether each cutscene was played, in the order of the list
        bool IsEnable = false;
        DESCRIBED(SaveData);
    };

    /// Plays the cutscene with this key, unless it is done.
    void ActivateCutscene(const std::string& key);
    void PlayAgain(const std::string& key); ///< done or not
    bool CanPlay(const std::string& key);
    void SetEnable() { _isEnable = true; } ///< lets cutscenes play here from now on, also after a restart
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
    /// Another activator. Its object is switched off when this activator is switched on. May be missing.
    Ref<CutsceneActivator> _onEnableDisableCutscene;
    std::vector<CutsceneData> _cutscenes;

    bool _isLoaded = false;
    bool _overrideExpeditionLeave = false;
    std::vector<Subscription> _playSubscriptions; ///< one for each cutscene
};
ENUM_NAMES(CutsceneActivator::PlayType, PlayFromAnotherScene, playFromOncePerSave, playAnyway)
