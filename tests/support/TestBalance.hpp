#pragma once
#include <filesystem>

/// Numbers of the tests' own: those of `balance.json`, pinned as a publisher pins his tables, and in `members.json`
/// what no table holds. The first base of a fixture whose tests read such numbers: each game that starts after it has
/// them, whatever the content says. Whoever tests the content itself must do without.
class TestBalance {
public:
    TestBalance(); ///< throws when a game already runs: that one would not have them
    ~TestBalance() { _isWanted = false; }
    /// For the start-up hook.
    static void Pin();

private:
    static void PinTables(const std::filesystem::path& file);
    /// Of templates and assets, written as the content writes them.
    static void PinMembers();

    static inline bool _isWanted = false;
};
