#pragma once

/// Work for the start of the game. A class registers its own in its .cpp:
///     static StartupHook hook(StartupHook::BeforeSplash, [] { ... });
/// Hooks of one moment run in no certain order. When one throws, the game does not start.
class StartupHook {
public:
    enum Moment {
        BeforeSplash,     ///< the assets have been read; there is no scene yet
        BeforeFirstScene, ///< the first scene is active and has its objects, but none of them has woken
        AfterFirstScene,  ///< the objects of the first scene have woken
    };
    StartupHook(Moment moment, void (*run)()) : _moment(moment), _run(run), _next(_first) { _first = this; }
    static void RunAll(Moment moment);

private:
    const Moment _moment;
    void (*const _run)();
    StartupHook* const _next;
    static inline constinit StartupHook* _first = nullptr;
};
