#include "engine/platform/Files.hpp"
#include <gtest/gtest.h>
#include <system_error>

TEST(Files, OnlyWhereAFolderCannotBeFlushedAtAllIsThatNoFault)
{
    EXPECT_NO_THROW(Files::FlushName("/proc/save")); // refuses that, as file systems in networks do
    EXPECT_THROW(Files::FlushName("/nowhere/save"), std::system_error);
}
