#include "Benchmark.hpp"
#include "engine/time/Jobs.hpp"
#include "player/PlayerRoot.hpp"
#include "resources/sites/PlaceableItem.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "support/Game.hpp"
#include "trade/post/ShopBase.hpp"

/// An hour at the trading post. Its seller fetches wood; stone and planks are brought and caps taken once a minute.
WORKLOAD(MeasureTrade, "trade")
{
    constexpr int framesInAMinute = 3000;
    Game game;
    SceneObject& post = Scenes::RequireObject("Places").RequireChild("Trading Post");
    for (SceneObject* part : {&post, &Scenes::RequireObject("Nodes").RequireChild("Street Nodes")})
        part->SetActive(true);
    post.Require<PlaceableItem>().PlaceItem();
    PlayerRoot::Find()->SetPosition({27, 0, 28});
    game.Run(2);
    int sales = 0;
    post.Require<ShopBase>().onTradeIsFinished.Add(&post, [&] { ++sales; });

    std::vector<double> frames, megabytes, objects;
    frames.resize(60 * framesInAMinute); // now, or it would count as memory that grows
    for (int minute = 0; minute < 60; ++minute) {
        for (const char* pile : {"Post Stone", "Post Plank"})
            post.RequireChild(pile).Require<ResourcesCargo>().AddResources(nullptr, 20);
        post.RequireChild("Post Caps").Require<ResourcesCargo>().RemoveAllResources();
        for (int frame = 0; frame < framesInAMinute; ++frame) {
            Jobs::WaitForAll(); // as in the time between two frames
            const Stopwatch watch;
            game.engine->RunFrame(Game::frame);
            frames[minute * framesInAMinute + frame] = watch.Milliseconds();
        }
        game.log.clear();
        if (minute % 10 != 9) continue;
        megabytes.push_back(ResidentMegabytes());
        objects.push_back(CountObjects());
    }
    Report("trade: frame", frames, sales);
    Report("trade: memory, every ten minutes", megabytes, sales, "MB");
    Report("trade: objects, every ten minutes", objects, sales, "objects");
}
