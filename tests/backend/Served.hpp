#pragma once
#include "backend/account/KVN_Client.hpp"
#include "backend/cloud/KVN_Storage.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "sdk/backend/BackendClient.hpp"
#include "support/BackendListener.hpp"
#include "upgrades/Builder.hpp"

/// The real game with whatever backend it has.
class Connected : public Builder {
protected:
    static KVN_Client& Backend() { return *DiNodeExternal::Get<KVN_Client>(); }
    static KVN_Storage& Storage() { return *DiNodeExternal::Get<KVN_Storage>(); }

    /// Lets the game run until the call has ended, and gives its result or throws its error.
    template <class T> T Await(RoutineOf<T> call)
    {
        const auto outcome = std::make_shared<Outcome<T>>();
        StartRoutine(*game.engine, Watch(std::move(call), outcome));
        if (!game.RunUntil([&] { return outcome->isDone; }, 200)) throw std::logic_error("The call does not end");
        if (outcome->error) std::rethrow_exception(outcome->error);
        return outcome->Take();
    }

    /// The text that the server holds for the signed-in user; "none" when it has no such object.
    std::string OnServer(const std::string& collection, const std::string& key)
    {
        const auto read = Await(Backend().Client().ReadStorageObjectsAsync(Backend().Session(), {{collection, key}}));
        return read.objects.empty() ? "none" : read.objects.front().value;
    }

private:
    template <class T> struct Outcome : RoutineResult<T> {
        bool isDone = false;
    };
    template <class T> static Routine Watch(RoutineOf<T> call, std::shared_ptr<Outcome<T>> outcome)
    {
        try {
            if constexpr (std::is_void_v<T>)
                co_await call;
            else
                outcome->result = co_await call;
        } catch (...) {
            outcome->error = std::current_exception();
        }
        outcome->isDone = true;
    }
};

struct WithListener {
    using Fault = BackendListener::Fault;
    BackendListener server;
};

/// The same with a backend behind a socket, which is there before the game starts.
class Served : protected WithListener, public Connected {};
