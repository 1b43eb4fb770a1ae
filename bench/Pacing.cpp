/*
 * Plays the game through a Newcomer, task by task, and reports how many minutes each task takes.
 * Observers hang on the engine's onFrameEnd: one puts the time of each frame down to one of five
 * activities, two others look a few times a second for unasked offers and for an empty shop. They
 * gather their figures while PlayTask runs; the workload takes the pace after each task and the
 * counts at the end. These observers hand their own address to the engine, so they must stay where
 * they are while frames run.
 */
#include "Benchmark.hpp"
#include "FrameCosts.hpp"
#include "buildings/work_places/Shop.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Application.hpp"
#include "engine/platform/Files.hpp"
#include "engine/time/Time.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "shop/store/PurchaseSlot.hpp"
#include "shop/videos/RewardVipButtonStateController.hpp"
#include "support/Newcomer.hpp"
#include "ui/screens/CutsceneFrameTransition.hpp"
#include "villagers/people/Emotions.hpp"
#include <algorithm>
#include <cstdio>
#include <set>

namespace {

/// Seconds
struct Pace {
    double walking = 0, working = 0, reading = 0, watching = 0, waiting = 0;
    // Already part of waiting, so All() leaves it out.
    double longestWait = 0;
    double All() const { return walking + working + reading + watching + waiting; }
};

/// Sorts each frame by what the player does in it. Standing still is work while his bag keeps changing.
class Timekeeper {
public:
    Timekeeper(Engine& engine, const Newcomer& newcomer) : _newcomer(newcomer)
    {
        engine.onFrameEnd.Add(&engine, [this] { Count(); });
    }
    // The running wait is kept. If 3 s of waiting end one task and the next begins with a waiting
    // frame of 0.1 s, that task's longest wait is 3.1 s.
    Pace TakePace() { return std::exchange(_pace, {}); }

private:
    void Count()
    {
        constexpr double betweenBlows = 2;
        const Ref player = PlayerRoot::Find();
        // Without a player the old place is used again, so he counts as not moved.
        const Vector3 place = player ? player->GetPosition() : _place;
        const bool hasMoved = Distance(std::exchange(_place, place), place) > 0.01f;
        // The first count is compared with 0, so a bag that already holds something at the start
        // counts as a change.
        if (const int carried = CountCarried(); std::exchange(_carried, carried) != carried) _lastWork = Time::Now();

        // The first match wins: a player who walks during a show is watching. If the bag last
        // changed at 10 s, standing still is work until 12 s, then reading or waiting.
        double& share = IsWatching()                             ? _pace.watching
                        : hasMoved                               ? _pace.walking
                        : Time::Now() < _lastWork + betweenBlows ? _pace.working
                        : IsReading()                            ? _pace.reading
                                                                 : _pace.waiting;
        share += Time::RealDelta();
        // The address tells which share was chosen; a single frame of anything else ends the wait.
        _wait = &share == &_pace.waiting ? _wait + Time::RealDelta() : 0;
        _pace.longestWait = std::max(_pace.longestWait, _wait);
    }

    /// Some shows leave him the stick, but all have the black bars.
    static bool IsWatching()
    {
        const auto* const bars = DiNodeExternal::TryGet<CutsceneFrameTransition>();
        return !User::GetInput().IsOn() || (bars && bars->IsShowed());
    }

    /// Also when the camera shows what he has asked for. Between two tasks he has nothing to read.
    bool IsReading() const
    {
        return CameraStaticService::IsRunning() || (_newcomer.IsReading() && Newcomer::HasTask());
    }

    // A sum over all slots, 0 without a bag. Swapping 3 of one item for 3 of another leaves it
    // unchanged.
    static int CountCarried()
    {
        int carried = 0;
        if (const Ref bag = PlayerRoot::FindPart<CharacterInventory>())
            for (const auto& slot : bag->Collection().GetSlots()) carried += slot->amount;
        return carried;
    }

    const Newcomer& _newcomer;
    Pace _pace;
    Vector3 _place;
    int _carried = 0;
    double _lastWork = 0, _wait = 0;
};

/// Calls `look` five times a second, until the engine ends.
static void LookOften(Engine& engine, std::function<void()> look)
{
    constexpr double pause = 0.2;
    // What a lambda captures by value is constant inside it, so the time of the next look lies
    // behind a pointer.
    engine.onFrameEnd.Add(&engine, [look = std::move(look), next = std::make_shared<double>(0)] {
        if (Time::Real() < *next) return;
        *next = Time::Real() + pause;
        look();
    });
}

/// Counts how often a card or a window opens that costs money or a video. The newcomer never asks for one.
class UnaskedOffers {
public:
    explicit UnaskedOffers(Engine& engine)
    {
        LookOften(engine, [this] { Look(); });
    }
    int Count() const { return _count; }

private:
    void Look()
    {
        const bool isOpen = std::ranges::any_of(Canvas::GetVisibleElements(), IsForSale);
        // One flag for all offers: a second that opens beside the first adds nothing, nor does one
        // that comes and goes between two looks.
        if (!std::exchange(_isOpen, isOpen) && isOpen) ++_count;
    }

    static bool IsForSale(const Element* element)
    {
        return element->GetComponent<PurchaseSlot>() || element->GetComponent<RewardVipButtonStateController>();
    }

    bool _isOpen = false;
    int _count = 0;
};

/// Counts how often a villager wants tomatoes and the shop has none.
class EmptyShop {
public:
    explicit EmptyShop(Engine& engine)
    {
        LookOften(engine, [this] { Look(); });
    }
    int Count() const { return _count; }

private:
    void Look()
    {
        if (Scenes::FindComponents<Shop>().empty()) return;
        std::set<const Emotions*> sad;
        for (const Emotions* villager : Scenes::FindComponents<Emotions>())
            if (villager->Emotion == EmotionType::No_Tomato) sad.insert(villager);
        // Compares with the look before: who stays sad through ten looks adds 1, who cheers up and
        // is sad again adds another.
        for (const Emotions* villager : sad) _count += !_sad.contains(villager);
        _sad = std::move(sad);
    }

    std::set<const Emotions*> _sad;
    int _count = 0;
};

}

void PhotographWhereStuck(Game& game, const std::string& picture)
{
    game.Screenshot(FindContent() / "../build" / (picture + ".png"));
}

std::string PlayTask(Game& game, Newcomer& newcomer, const std::string& picture)
try {
    return newcomer.PlayTask();
} catch (const std::runtime_error&) {
    PhotographWhereStuck(game, picture);
    // Thrown on, so the picture does not hide the failure from the caller.
    throw;
}

/// The minutes that the newcomer takes for each task; a table for designers goes to the error stream.
WORKLOAD(MeasurePacing, "pacing")
{
    const char* const save = std::getenv("SAVE");
    FrameCosts costs;
    // costs is declared before the game and so outlives it, as the callback holds a reference to
    // it.
    Game game(save ? Files::Read(save) : "", [&](Engine& engine) { costs.Watch(engine); });
    game.frameLength = benchmarkFrame;
    Newcomer newcomer(game);
    Timekeeper keeper(*game.engine, newcomer);
    const UnaskedOffers offers(*game.engine);
    const EmptyShop shop(*game.engine);
    std::vector<double> samples;
    double minutes = 0;
    std::fputs("   at   all  walk  work  read watch  wait longest\n", stderr);
    // An empty name ends the play.
    for (std::string task; !(task = PlayTask(game, newcomer, "stuck")).empty();) {
        costs.EndTask(task);
        const Pace pace = keeper.TakePace();
        samples.push_back(pace.All() / 60);
        minutes += samples.back();
        std::fprintf(stderr, "%5.1f %5.0f %5.0f %5.0f %5.0f %5.0f %5.0f %5.0f  %s\n", minutes, pace.All(), pace.walking,
                     pace.working, pace.reading, pace.watching, pace.waiting, pace.longestWait, task.c_str());
    }
    std::fprintf(stderr, "%d times something for money or a video opened unasked\n", offers.Count());
    std::fprintf(stderr, "%d times somebody stood before an empty shop\n", shop.Count());
    costs.Print();
    Report("pacing", samples, minutes, "min");
}
