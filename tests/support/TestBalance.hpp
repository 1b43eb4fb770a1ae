#pragma once

/// Prices and timers of the tests' own, from `balance.json`, pinned as a publisher pins his tables. The first base of a
/// fixture whose tests read such numbers: each game that starts after it has them, whatever the content says. Whoever
/// tests the content itself must do without.
class TestBalance {
public:
    TestBalance() { _isWanted = true; }
    ~TestBalance() { _isWanted = false; }
    /// For the start-up hook.
    static void Pin();

private:
    static inline bool _isWanted = false;
};
