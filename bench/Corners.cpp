/*
 * Searches each world, breadth first, for spots that hold the player. Explorer takes starting
 * places from a queue and runs from each in eight directions, while Note queues a place for each
 * cell of 2 m that he enters for the first time, so the search ends when no new cell turns up.
 * Where a run ends, GetsOut tries to leave again, and TellTrap prints the spot if that fails. The
 * workload adds up the results of all worlds, each of which has a game of its own.
 */
#include "Benchmark.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/render/Camera.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "player/PlayerRoot.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "support/ExpeditionLevels.hpp"
#include "support/Game.hpp"
#include <cstdio>
#include <deque>
#include <set>

namespace {

/// Runs straight on in all directions from every place to which that has led him. Wherever he comes to a stop, he tries
/// to get out again.
class Explorer {
public:
    // The first start is wherever he stands now, so the world must be open and the player in it.
    // Note needs the sets and the queue, which are ready by the time this body runs.
    Explorer(Game& game, std::string world) : _game(game), _world(std::move(world)) { Note(Position()); }

    void Explore()
    {
        while (!_starts.empty()) {
            const Vector3 start = _starts.front();
            _starts.pop_front();
            for (int heading = 0; heading < headings; ++heading) {
                // The run before may have ended in something that took control from him, so that
                // has to finish before he is moved.
                AwaitControl();
                _player.SetPosition(start);
                RunOn(heading);
                if (!User::GetInput().IsOn()) continue; // he climbs a ladder, or stoops for a find
                // Each cell of 25 cm is tested once, as a failed test takes up to eight tries of
                // half a second. A run that used up its time in the open is tested like one that
                // met a wall.
                if (_corners.insert(CellOf(Position(), 0.25f)).second && !GetsOut()) TellTrap();
            }
        }
        _game.ReleaseStick();
    }

    int CountCorners() const { return int(_corners.size()); }
    int CountTraps() const { return _traps; }

private:
    using Cell = std::pair<int, int>;
    static constexpr int headings = 8;

    // Rounds down rather than towards zero, which would merge the cells on both sides of it: with
    // a size of 2, x = -0.5 gives -1 and x = 0.5 gives 0. Height is left out, so places above each
    // other share a cell.
    static Cell CellOf(Vector3 place, float size)
    {
        return {int(std::floor(place.x / size)), int(std::floor(place.z / size))};
    }
    Vector3 Position() const { return _player.GetPosition(); }

    void AwaitControl()
    {
        _game.RunUntil([] { return User::GetInput().IsOn(); });
    }

    void Note(Vector3 place)
    {
        constexpr float apart = 2; // metres
        if (_cells.insert(CellOf(place, apart)).second) _starts.push_back(place);
    }

    void Steer(int heading)
    {
        // Heading 0 is forward, and each further one turns by 45 degrees, so heading 2 is at 90.
        const Vector3 way = Quaternion::AngleAxis(360.0f * float(heading) / headings, Vector3::up) * Vector3::forward;
        const Camera& camera = *Camera::Main();
        // The stick is relative to the camera, so the way in the world is split into its shares
        // along the camera's right and forward. RunOn does this anew for every look, in case the
        // camera has turned.
        _game.HoldStick({Dot(way, CameraExtensions::ApplyCameraRotation(camera, Vector3::right)),
                         Dot(way, CameraExtensions::ApplyCameraRotation(camera, Vector3::forward))});
    }

    void RunOn(int heading)
    {
        constexpr double longest = 3, look = 0.1; // seconds
        for (double passed = 0; passed < longest; passed += look) {
            const Vector3 before = Position();
            Steer(heading);
            _game.Run(look);
            // Left before Note, so that a place without control never becomes a start.
            if (!User::GetInput().IsOn()) return;
            Note(Position());
            // Less than 1 cm in 0.1 s means that something has stopped him.
            if (Distance(before, Position()) < 0.01f) return;
        }
    }

    bool GetsOut()
    {
        constexpr float isOut = 0.5f; // metres
        const Vector3 corner = Position();
        // He isn't put back between tries, but the distance is always taken from the corner, so
        // small gains in several directions can add up to a way out.
        for (int heading = 0; heading < headings; ++heading) {
            Steer(heading);
            AwaitControl();
            if (_game.RunUntil([&] { return Distance(corner, Position()) > isOut; }, 0.5)) return true;
        }
        return false;
    }

    void TellTrap()
    {
        constexpr float reach = 0.5f; // metres
        ++_traps;
        std::string around;
        std::array<Ref<Collider>, 32> found;
        // The centre is 1 m above his position, so this finds what is between 0.5 and 1.5 m up.
        // The array limits it to 32 colliders, his own and triggers included, which the loop then
        // leaves out.
        const int count = Physics::OverlapSphere(Position() + Vector3::up, reach, found);
        for (int i = 0; i < count; ++i)
            if (!found[i]->IsTrigger() && !found[i]->Owner().IsChildOf(_player)) around += ", " + found[i]->DebugName();
        std::fprintf(stderr, "%s: no way out of %.2f, %.2f%s\n", _world.c_str(), Position().x, Position().z,
                     around.c_str());
    }

    Game& _game;
    const std::string _world;
    SceneObject& _player = *PlayerRoot::Find();
    std::deque<Vector3> _starts;
    // Their cells differ in size, 2 m for the places and 25 cm for the corners, so the two can't
    // be compared.
    std::set<Cell> _cells, _corners;
    int _traps = 0;
};

struct World {
    std::string name;
    std::function<void(Game&)> open;
};

std::vector<World> GetWorlds()
{
    std::vector<World> worlds{{"new valley", [](Game&) {}}, {"finished valley", [](Game& game) {
                                                                 BuildEverything(game);
                                                                 game.Restart(); // leaves the ending
                                                             }}};
    // The lambda below copies place and level, as this list is gone by the time a world is opened.
    for (const auto& [place, level] : std::initializer_list<std::pair<std::string, std::string>>{{"Loneranch", "0"},
                                                                                                 {"Loneranch", "1"},
                                                                                                 {"Harrowton", "0"},
                                                                                                 {"Harrowton", "1"},
                                                                                                 {"Harrowton", "2"},
                                                                                                 {"Harrowton", "HT7"}})
        worlds.push_back({place + " " + level, [place, level](Game& game) { OpenLevel(game, place, level); }});
    return worlds;
}

}

/// The player walks into every corner of every scene and out again. Each that holds him is told as it is met; their
/// number is the check.
WORKLOAD(WalkIntoCorners, "corners")
{
    std::vector<double> corners;
    int traps = 0;
    for (const World& world : GetWorlds()) {
        Game game;
        world.open(game);
        game.RunUntil([] { return User::GetInput().IsOn(); });
        game.Run(3);
        // Started only now, so that opening the world is not in the printed time.
        const Stopwatch watch;
        Explorer explorer(game, world.name);
        explorer.Explore();
        std::fprintf(stderr, "%s: %d corners, %.0f s\n", world.name.c_str(), explorer.CountCorners(),
                     watch.Milliseconds() / 1000);
        corners.push_back(explorer.CountCorners());
        traps += explorer.CountTraps();
    }
    Report("corners", corners, traps, "corners");
}
