#pragma once
#include "engine/object/Routine.hpp"

class SceneObject;

/// Runs the routines of the game.
class Routines {
public:
    /// Runs the routine to its first wait inside this call. Returns 0 when the routine has already ended by then. The
    /// routine is stopped when `owner` ends, or when `host` (if any) is switched off.
    RoutineId Start(const Object& owner, const SceneObject* host, Routine routine);
    void Stop(RoutineId id);
    void StopAllOf(const Object& owner);

    void Run(); ///< runs all routines that are due in this frame, the longest due first
    void RunEndOfFrame();
    void Clear() { _running.clear(); }

private:
    struct Running {
        RoutineId id;
        Ref<const Object> owner;
        Ref<const SceneObject> host;
        bool hasHost;
        std::uint32_t timesSwitchedOff; ///< how often the host had been switched off when the routine began
        Routine routine;
        RoutineState state{};
        double due = 0;
        std::uint64_t lastStep = 0; ///< number of the frame in which it last ran
        bool isStepping = false;
        bool isStopped = false;

        bool Continues() const;
        double Lateness() const; ///< seconds since it was due; negative = not yet
        double GetTime() const;  ///< by the clock that its wait goes by
    };
    void Step(Running& running);
    void RemoveEnded();

    std::vector<std::unique_ptr<Running>> _running;
    RoutineId _lastId = 0;
};

/// For an object that is no component, such as a service or a backend client. The routine ends with the object.
RoutineId StartRoutine(const Object& owner, Routine routine);
