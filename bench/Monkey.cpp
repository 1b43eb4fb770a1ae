/*
 * Plays at random from saves of many stages of the story, until an error is logged or all acts are
 * done. Each act draws one habit by weight, and the habit itself runs the frames it needs. Targets
 * and lengths come from a single generator per monkey, so the order of the draws is part of what a
 * seed repeats. After each act the log is emptied and searched, so an error is reported with the
 * seed and the act that led to it.
 */
#include "Benchmark.hpp"
#include "Moments.hpp"
#include "engine/canvas/Element.hpp"
#include "engine/canvas/controls/Control.hpp"
#include "engine/input/Input.hpp"
#include "engine/input/Keyboard.hpp"
#include "engine/math/Random.hpp"
#include "engine/platform/Screen.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "support/Game.hpp"
#include <cstdio>

namespace {

/// Plays without sense or patience. The same seed gives the same game.
class Monkey {
public:
    Monkey(unsigned seed, const Moment& start) : _generator(seed)
    {
        // The clock is set before the save is loaded, so that the game starts at the time when the
        // save was made.
        _game.engine->clock.utc = start.utc;
        _game.RunFrame();
        _game.Start(start.save);
        // Seeded last, so that draws during the launch do not shift those of the play.
        Random::Seed(seed);
    }

    void Act()
    {
        // The weights add up to 100, the range of the draw below. With a smaller sum, some acts
        // would do nothing.
        static constexpr std::pair<int, void (Monkey::*)()> habits[] = {
            {30, &Monkey::Walk},    {25, &Monkey::TapAControl}, {15, &Monkey::Swipe},   {15, &Monkey::HoldAKey},
            {6, &Monkey::PassStep}, {4, &Monkey::LookAway},     {3, &Monkey::SetClock}, {2, &Monkey::Restart}};
        // A draw of 60 falls to 30 after Walk, to 5 after TapAControl and to -10 at Swipe, which
        // is then done.
        int share = Below(100);
        for (const auto& [weight, habit] : habits)
            if ((share -= weight) < 0) return (this->*habit)();
    }

    /// Since it was last asked; none when there was none.
    std::optional<Log::Message> TakeError()
    {
        // Takes all lines out of the log, so the next call sees only newer ones. Errors after the
        // first are dropped with the rest.
        for (const Log::Message& line : std::exchange(_game.log, {}))
            if (line.level == Log::Level::Error) return line;
        return {};
    }

private:
    // From 0 to count - 1; the count must not be 0.
    int Below(std::size_t count) { return int(_generator() % count); }
    float Between(float low, float high) { return std::uniform_real_distribution(low, high)(_generator); }
    Vector2 Anywhere() { return Screen::Size() * Vector2{Between(0, 1), Between(0, 1)}; }

    void Walk()
    {
        _game.HoldStick({Between(-1, 1), Between(-1, 1)});
        _game.Run(Between(0, 3));
        _game.ReleaseStick();
        _game.Run(Between(0, 3));
    }

    void Touch(Vector2 from, Vector2 to)
    {
        const int finger = Below(3);
        Input& input = _game.engine->Shared<Input>();
        input.Press(finger, from);
        _game.Run(Between(0, 0.1f));
        input.Move(finger, to);
        _game.Run(Between(0, 0.1f));
        // One touch in ten is cancelled instead of released. Either way it ends here, so touches
        // never overlap.
        Below(10) == 0 ? input.CancelFingers() : input.Release(finger, to);
        _game.Run(Between(0, 0.5f));
    }
    void Swipe()
    {
        // Drawn in a statement of its own: C++ leaves the order of a call's arguments open, and
        // with it which draw would become the start.
        const Vector2 from = Anywhere();
        Touch(from, Anywhere());
    }
    void TapAControl()
    {
        const auto controls = Scenes::FindComponents<Control>();
        // Below cannot choose among none.
        if (controls.empty()) return;
        const Vector2 place = controls[Below(controls.size())]->GetElement().ToScreen({});
        Touch(place, place);
    }

    void HoldAKey()
    {
        constexpr Key keys[] = {Key::W, Key::A, Key::S, Key::D, Key::Up, Key::Left, Key::Escape, Key::Q, Key::Enter};
        const Key key = keys[Below(std::size(keys))];
        _game.engine->Shared<Keyboard>().Press(key);
        _game.Run(Between(0, 1));
        _game.engine->Shared<Keyboard>().Release(key);
    }

    /// By chance alone he would never leave the camp.
    void PassStep()
    {
        const auto* const line = Scenes::FindComponent<ValidatorsSequence>();
        ConditionValidator* const step = line ? line->lastActivatedQuest() : nullptr;
        // A step that is done already is left alone, so it is not completed twice.
        if (step && !step->IsDone()) step->ValidationComplete();
    }

    void LookAway()
    {
        Engine& engine = *_game.engine;
        engine.SetFocus(false);
        engine.SetPause(Below(2) == 0);
        // Up to two hours pass in a single frame, half of the time without a pause, only out of
        // focus.
        _game.RunFrame(Between(0, 7200));
        engine.SetPause(false);
        engine.SetFocus(true);
    }

    void SetClock()
    {
        constexpr float week = 7 * 86400;
        double& utc = _game.engine->clock.utc;
        // Up to a week forwards or back, but never before second 1: from 1000, a step of -5000
        // gives 1.
        utc = std::max(utc + Between(-week, week), 1.0);
    }

    void Restart()
    {
        const std::vector<Log::Message> before = _game.log;
        Below(2) == 0 ? _game.Restart() : _game.KillAndRestart();
        // Lines from before the restart go back to the front, so that TakeError still finds an
        // error among them.
        _game.log.insert(_game.log.begin(), before.begin(), before.end());
    }

    std::minstd_rand _generator;
    Game _game;
};

}

/// The seconds that each monkey takes, from a save that is further on than the last one's. The first error in the log
/// ends the program as a failure.
WORKLOAD(LetMonkeysPlay, "monkey")
{
    constexpr int monkeys = 24, acts = 500;
    const std::vector<Moment> moments = CollectMoments();
    std::vector<double> samples;
    for (int seed = 0; seed < monkeys; ++seed) {
        const Stopwatch watch;
        // Spreads the starts evenly over the play-through: of 400 moments, monkey 1 gets number 16
        // and monkey 23 number 383. Multiplying before dividing keeps the steps even.
        Monkey monkey(seed, moments[moments.size() * seed / monkeys]);
        for (int act = 0; act < acts; ++act) {
            monkey.Act();
            const std::optional<Log::Message> error = monkey.TakeError();
            if (!error) continue;
            std::printf("Monkey %d, act %d: %s  @ %s\n", seed, act, error->text.c_str(), error->context.c_str());
            std::exit(1);
        }
        // Includes the launch of the game, as the watch starts before the monkey is made.
        samples.push_back(watch.Milliseconds() / 1000);
    }
    Report("monkey", samples, monkeys * acts, "s");
}
