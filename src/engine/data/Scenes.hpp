#pragma once
#include "engine/Engine.hpp"
#include "engine/object/SceneObject.hpp"

/// A scene whose objects are made, but sleep until it opens.
class PreparedScene : public std::enable_shared_from_this<PreparedScene> {
public:
    /// Opens the scene at the end of this frame.
    void Open();
    bool IsOpen() const { return _isOpen; }
    /// For loading screens: 0.9 until the scene opens, then 1.
    float GetProgress() const { return _isOpen ? 1 : 0.9f; }
    /// The objects of the scene. Only valid until the scene opens.
    const std::vector<std::unique_ptr<SceneObject>>& Objects() const { return _objects; }

private:
    friend class Scenes;
    std::string _name;
    bool _isAdded = false;
    std::vector<std::unique_ptr<SceneObject>> _objects;
    bool _isOpening = false, _isOpen = false;
};

/// The scenes of the game: files below "content/scenes/". A scene's number is its place in the list in
/// "content/game.json". Functions that take a scene's name also take its path, such as "scenes/World_2.json".
class Scenes final : public Object {
public:
    /// Begins the game: reads the assets, runs the start-up hooks and opens a scene.
    static void Start(std::string_view name);
    static void Start() { Start(GetName(0)); }

    static int Count();
    static int FindNumber(std::string_view name); ///< -1 when the game has no such scene
    static std::string GetName(int number);
    static std::string GetPath(int number);
    /// Name of the active scene. A scene stays active while it ends.
    static const std::string& GetActive();

    enum class Mode {
        Replace, ///< ends all other scenes; objects that were given to `Keep` live on
        Add      ///< leaves the other scenes open, and ends with them
    };
    /// Opens a scene at the end of the frame. Throws, and changes nothing, when the scene is unknown or its text is
    /// wrong.
    static void Load(std::string_view name, Mode mode = Mode::Replace) { Prepare(name, mode)->Open(); }
    /// Reads a scene now, to open it later.
    static std::shared_ptr<PreparedScene> Prepare(std::string_view name, Mode mode = Mode::Replace);
    /// Lets an object outlive its scene.
    static void Keep(SceneObject& object);
    static Event<std::string>& OnLoaded();   ///< raised when a scene has opened and its objects have woken
    static Event<std::string>& OnUnloaded(); ///< raised when a scene has ended, before the next one wakes

    // These search all open scenes and the objects that were given to `Keep`, in hierarchy order. T: class or
    // interface.
    using Search = SceneObject::Search;
    template <class T> static T* FindComponent(Search search = Search::ActiveOnly)
    {
        return Engine::Get().Root().GetComponentInChildren<T>(search);
    }
    template <class T> static std::vector<T*> FindComponents(Search search = Search::ActiveOnly)
    {
        return Engine::Get().Root().GetComponentsInChildren<T>(search);
    }
    static SceneObject* FindObject(std::string_view name, Search search = Search::ActiveOnly);
    template <class T> static T& Require(Search search = Search::ActiveOnly)
    {
        return Engine::Get().ActiveScene().Checked(FindComponent<T>(search));
    }
    static SceneObject& RequireObject(std::string_view name, Search search = Search::ActiveOnly)
    {
        return Engine::Get().ActiveScene().Checked(FindObject(name, search), name);
    }
    static std::vector<SceneObject*> FindTagged(std::string_view tag, Search search = Search::ActiveOnly);

    Scenes();
    std::string DebugName() const override { return "Scenes"; }

private:
    friend class PreparedScene;
    static Scenes& Get() { return Engine::Get().Shared<Scenes>(); }
    void Change();
    void Open(PreparedScene& prepared);
    static std::vector<std::string> EndAll();
    static SceneObject& Place(PreparedScene& prepared);
    void Wake(SceneObject& scene);

    std::vector<std::shared_ptr<PreparedScene>> _opening;
    Event<std::string> _onLoaded, _onUnloaded;
};
