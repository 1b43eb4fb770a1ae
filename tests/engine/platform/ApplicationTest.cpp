#include "engine/platform/Application.hpp"
#include <gtest/gtest.h>
#include <unistd.h>

TEST(Application, GoesOnWhenNobodyReadsItsLogAnyMore)
{
    int pipeEnds[2];
    ASSERT_EQ(pipe(pipeEnds), 0);
    const int errors = dup(STDERR_FILENO);
    dup2(pipeEnds[1], STDERR_FILENO);
    close(pipeEnds[0]);
    const std::filesystem::path data = std::filesystem::temp_directory_path() / ("unread-" + std::to_string(getpid()));
    RunApplication({.isHeadless = true, .showsLog = true, .frames = 1, .data = data});
    dup2(errors, STDERR_FILENO);
    EXPECT_TRUE(std::filesystem::exists(data / "Saves"));
    std::filesystem::remove_all(data);
}
