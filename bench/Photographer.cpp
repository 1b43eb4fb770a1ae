// "benchmarks picture ...": plays the real game without a window and takes pictures of it. docs/content/tools.md lists
// the words.
#include "Benchmark.hpp"
#include "camera/CameraHandler.hpp"
#include "camera/TransformFollower.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/data/Assets.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "support/ExpeditionLevels.hpp"
#include "support/Newcomer.hpp"
#include <cstdio>

namespace {

// Obeys words from left to right. A word that names a command takes its values from those that
// follow, so how many it uses up depends on the command. All of them act on one game, so each
// starts from what the earlier ones have left.
class Photographer {
public:
    // Keeps a view, not a copy: the words must outlive it.
    explicit Photographer(std::span<const std::string_view> words) : _words(words) {}

    void Work()
    {
        while (!_words.empty()) Obey(Next());
    }

private:
    void Obey(const std::string& word)
    {
        if (word == "size") return Screen::Set(NextPair('x'));
        if (word == "step") return PassQuestsUpTo(_game, Next());
        if (word == "pass") return Scenes::Require<ValidatorsSequence>().lastActivatedQuest()->ValidationComplete();
        if (word == "play") return PlayUpTo(Next());
        if (word == "restart") return Restart();
        if (word == "away") return Restart(NextNumber());
        if (word == "save") return OpenSave(Next());
        if (word == "built") return BuildEverything(_game);
        if (word == "green") return GrowTheTree(_game);
        if (word == "level") return GoToLevel();
        if (word == "on" || word == "off") return Switch(word == "on");
        if (word == "at") return PutPlayer(NextPlace());
        if (word == "give") return Give();
        // The name is taken here, before Show takes the place, as in "template Workshop 8,-27".
        if (word == "template") return Show(R"("template": ")" + Next() + '"');
        if (word == "model") return Show(R"("components": [ { "ModelRenderer": { "_model": ")" + Next() + R"(" } } ])");
        if (word == "add") return void(_game.Add(Next()));
        if (word == "tap") return Tap(Next());
        if (word == "hint") return Newcomer(_game).FollowHint();
        if (word == "run") return _game.Run(NextNumber());
        if (word == "look") return Look();
        if (word == "turn") return Turn();
        if (word == "shot") return _game.Screenshot(Next());
        if (word == "film") return Film();
        throw std::invalid_argument("Unknown word " + word);
    }

    void Restart(double minutesAway = 0)
    {
        // Carried over, so that a "size" given earlier still holds after the restart.
        const Vector2 size = Screen::Size();
        _game.Restart(minutesAway * 60);
        Screen::Set(size);
    }

    void OpenSave(const std::string& file)
    {
        const Vector2 size = Screen::Size();
        _game.Start(Files::Read(file));
        Screen::Set(size);
    }

    void PlayUpTo(const std::string& step)
    try {
        Newcomer newcomer(_game);
        // A named step is the goal; "end" goes on until PlayTask gives an empty name.
        if (step != "end") return newcomer.PlayUpTo(step);
        while (!newcomer.PlayTask().empty()) {
        }
    } catch (const std::runtime_error&) {
        PhotographWhereStuck(_game, "stuck");
        throw;
    }

    void GoToLevel()
    {
        const std::string place = Next(), level = Next();
        const int levels = ExpeditionTo(place).MaxLevels();
        // Only a level that starts with a digit is checked. With 5 levels, 4 passes and 5 throws;
        // a name goes to OpenLevel as it is.
        if (std::isdigit(level.at(0)) && std::stoi(level) >= levels)
            throw std::invalid_argument(place + " has " + std::to_string(levels) + " levels, counted from 0");
        OpenLevel(_game, place, level);
    }

    void Switch(bool isOn)
    {
        SceneObject& object = NextObject();
        object.SetActive(isOn);
        if (object.name == "Interface") Canvas::SetBoardsAlpha(isOn ? 1 : 0); // cards and labels in the world, too
    }

    void PutPlayer(Vector3 place)
    {
        Player().SetPosition(place);
        // The frame comes first, so the follower catches up with a player who is already at the
        // new place. A camera in the middle of a tween is not forced.
        _game.RunFrame();
        if (!Follower().isTweened()) Follower().ForceUpdate();
    }

    void Give()
    {
        const std::string name = Next();
        CommonItem* const item = Assets::Find<CommonItem>(name);
        // Checked before the amount is read, so a wrong name is reported first. The amount loses
        // its fraction: 2.9 gives 2.
        if (!item) throw std::invalid_argument("There is no item " + name);
        Player().Require<CharacterInventory>().Collection().Add(item, int(NextNumber()));
    }

    /// With its front to the south, as the valley's buildings stand.
    void Show(const std::string& what)
    {
        // The word has x, z and then the height, the JSON wants x, y, z: "8,-27,1" becomes [8, 1,
        // -27].
        const Vector3 place = NextPlace();
        _game.Add("{ " + what + R"(, "rotation": [0, 180, 0], "position": [)" + std::to_string(place.x) + ", " +
                  std::to_string(place.y) + ", " + std::to_string(place.z) + "] }");
    }

    void Look()
    {
        const Vector3 place = NextPlace() + Vector3::up;
        // Otherwise the follower could move the camera away again.
        Follower().SetEnabled(false);
        SceneObject& camera = Follower().Owner();
        const float distance = NextNumber();
        // The camera keeps its rotation and steps back along its view: with forward (0, 0, 1), 20
        // units from (8, 1, -27) is (8, 1, -47). A "turn" therefore belongs before the "look", or
        // the place leaves the middle of the picture.
        camera.SetPosition(place - camera.Forward() * distance);
        Camera& lens = *camera.GetComponentsInChildren<Camera>(SceneObject::Search::All).front();
        lens.hazeStart = std::max(lens.hazeStart, distance); // from afar, haze and shadows reach as far as in play
        // A distance of 50 asks for at least 40. A nearer look later does not lower it again.
        lens.shadowRadius = std::max(lens.shadowRadius, distance * 0.8f);
        _game.RunFrame(); // what has rested out of view takes its pose
    }

    void Turn()
    {
        const Vector2 degrees = NextPair(',');
        Follower().SetEnabled(false);
        Follower().Owner().SetRotation(Quaternion::Euler({degrees.x, degrees.y, 0}));
    }

    void Film()
    {
        const std::string start = Next();
        const int count = int(NextNumber());
        const float secondsBetween = NextNumber();
        for (int i = 0; i < count; ++i) {
            // Two digits keep the files in order: 00, 01 up to 99.
            _game.Screenshot(start + (i < 10 ? "0" : "") + std::to_string(i) + ".png");
            _game.Run(secondsBetween);
        }
    }

    // Looked up on each call, so that no pointer is kept across a restart.
    static SceneObject& Player() { return DiNodeExternal::Get<PlayerRoot>()->Owner(); }
    static TransformFollower& Follower() { return *CameraHandler::GetInstance().mainCameraFollower; }

    std::string Next()
    {
        if (_words.empty()) throw std::invalid_argument("The last word lacks a value");
        // exchange yields the old span, whose front is the word, while _words moves on by one.
        return std::string(std::exchange(_words, _words.subspan(1)).front());
    }
    float NextNumber()
    {
        const std::string word = Next();
        float number = 0;
        if (std::sscanf(word.c_str(), "%f", &number) < 1) throw std::invalid_argument(word + " is no number");
        return number;
    }
    Vector2 NextPair(char between)
    {
        const std::string word = Next();
        Vector2 pair;
        char found = 0;
        // For 'x', "46x24" passes. "46,24" is read in full, but throws because of its comma.
        if (std::sscanf(word.c_str(), "%f%c%f", &pair.x, &found, &pair.y) < 3 || found != between)
            throw std::invalid_argument(word + " is no pair such as 46" + between + "24");
        return pair;
    }
    Vector3 NextPlace()
    {
        const std::string word = Next();
        Vector3 place;
        // The height comes last and may be left out; y then keeps its default.
        if (std::sscanf(word.c_str(), "%f,%f,%f", &place.x, &place.z, &place.y) < 2)
            throw std::invalid_argument(word + " is no place such as 8,-27");
        return place;
    }
    SceneObject& NextObject()
    {
        const std::string name = Next();
        // Searches among all objects, so "on" finds what "off" has made inactive.
        SceneObject* const object = Scenes::FindObject(name, Scenes::Search::All);
        if (!object) throw std::invalid_argument("There is no object " + name);
        return *object;
    }

    std::span<const std::string_view> _words; ///< those that are left
    Game _game;
};

}

int TakePictures(std::span<const std::string_view> words)
{
    try {
        // The game is made inside the try as well, so a failed start is also printed and gives 1.
        Photographer(words).Work();
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
