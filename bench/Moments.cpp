/*
 * Plays the story once and, at the end of every 467th frame, keeps the save with its time.
 */
#include "Moments.hpp"
#include "engine/platform/Files.hpp"
#include "engine/time/Time.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Newcomer.hpp"

std::vector<Moment> CollectMoments()
{
    constexpr int framesBetween = 467; // falls on every phase of everything
    std::vector<Moment> moments;
    Game game;
    game.engine->onFrameEnd.Add(game.engine.get(), [&] {
        if (Time::Frame() % framesBetween != 0) return;
        // Must come before the file is read, or the moment would hold an older save.
        User::GetData().SaveData();
        moments.push_back({Files::Read(game.saveFile), Time::Utc()});
    });
    for (Newcomer newcomer(game); !newcomer.PlayTask().empty();) {
    }
    return moments;
}
