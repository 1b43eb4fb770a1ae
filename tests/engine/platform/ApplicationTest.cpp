#include "engine/platform/Application.hpp"
#include "engine/platform/Log.hpp"
#include "support/NewFolder.hpp"
#include <cstdio>
#include <gtest/gtest.h>
#include <unistd.h>

TEST(Application, OutlivesThoseWhoReadItsLog)
{
    const std::filesystem::path data = NewFolder();
    RunApplication({.isHeadless = true, .frames = 1, .data = data});
    std::filesystem::remove_all(data);

    int ends[2];
    ASSERT_EQ(pipe(ends), 0);
    const int errors = dup(STDERR_FILENO);
    dup2(ends[1], STDERR_FILENO);
    close(ends[0]);
    Log::Warning("Nobody reads this");
    dup2(errors, STDERR_FILENO);
    EXPECT_TRUE(std::ferror(stderr));
}
