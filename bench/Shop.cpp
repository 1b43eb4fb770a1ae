#include "Benchmark.hpp"
#include "shop/window/UI_IAP_Shop.hpp"
#include "support/Game.hpp"
#include "support/Shown.hpp"

/// The frame in which the shop opens for the first time, without drawing.
WORKLOAD(MeasureShop, "shop")
{
    std::vector<double> samples;
    std::size_t texts = 0;
    while (samples.size() < 5) {
        Game game;
        game.Run(2);
        const Stopwatch watch;
        UI_IAP_Shop::Find()->Show();
        game.RunFrame();
        samples.push_back(watch.Milliseconds());
        game.Run(1);
        texts = ShownTexts().size();
    }
    Report("shop", samples, double(texts));
}
