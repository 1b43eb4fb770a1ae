#pragma once
#include "engine/platform/HttpCall.hpp"
#include "engine/time/Jobs.hpp"

struct HttpResponseMessageExtensions {
    /// Has `static T T::Decode(const std::string&)` read the body on another thread, and throws what that throws.
    template <class T> static RoutineOf<T> DeserializeJsonAsync(HttpAnswer response)
    {
        return Receive(Jobs::Start([body = std::move(response.body)] { return T::Decode(body); }));
    }

private:
    template <class T> static RoutineOf<T> Receive(Job<T> decoding) { co_return co_await decoding.Result(); }
};
