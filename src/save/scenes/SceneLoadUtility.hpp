#pragma once
#include "engine/object/Event.hpp"

/// Changes the scene: raises the events, saves, and remembers where the player was. The scene with number 0 is the
/// loading scene.
class SceneLoadUtility {
public:
    static inline Event<> onPreLoadScene; ///< raised before the loading scene is loaded
    static inline Event<> onBeforeSceneLoaded, onBeforeSceneLoadedAndAfterSave;

    static void LoadScene(const std::string& name, bool save = true);
    static void RestartScene(bool save = true);
    // `LoadNextScene` opens the scene with the next number, `LoadLastScene` the one with the previous number. Both
    // leave out the loading scene. After the last number comes the first.
    static void LoadNextScene();
    static void LoadLastScene();
    /// Goes to a scene by way of the loading scene, without a save.
    static void LoadLoadingScreen(const std::string& loadScene);
    /// Reads the loading scene ahead of time, so that the next `LoadLoadingScreen` opens it without a wait.
    static void PreloadLoadingScreen();
    // Only raise the events, for code that loads a scene without this class
    static void FireBeforeSceneLoaded();
    static void FireOnBeforeSceneLoadedAndAfterSave();

    // Names of scenes in the save document. `name`: empty = the active scene. The getters return "" when nothing is
    // stored.
    static void SaveScene(std::string name = "");     ///< stores which scene to open at the next start
    static void SaveLastScene(std::string name = ""); ///< stores which scene the player leaves
    static std::string GetSavedSceneName();
    static std::string GetSavedLastSceneName();
    static std::string GetPreviousSceneName(); ///< only old saves may hold this name: the game no longer stores it

    // Names, paths and numbers
    static std::string SceneNameFromIndex(int buildIndex);
    static int GetSceneIDByName(std::string_view name); ///< -1 when no scene has this name
    static bool HasSceneName(std::string_view sceneName) { return GetSceneIDByName(sceneName) >= 0; }
    /// "scenes/World_2.json" → "World_2"
    static std::string FormatPathToName(std::string_view scenePath);
    // These are about the active scene
    static std::string GetScenePath();
    static int GetIndexScene();
    static std::string GetSceneName();
};
