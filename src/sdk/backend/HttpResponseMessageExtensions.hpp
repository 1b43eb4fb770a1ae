#pragma once
#include "engine/platform/HttpCall.hpp"
#include "engine/time/Jobs.hpp"

struct HttpResponseMessageExtensions {
    /// Reads the body with `static T T::Decode(const std::string&)` on another thread. Throws whatever `Decode` throws.
    template <class T> static RoutineOf<T> DeserializeJsonAsync(HttpAnswer response)
    {
        return Receive(Jobs::Start([body = std::move(response.body)] { return T::Decode(body); }));
    }

private:
    template <class T> static RoutineOf<T> Receive(Job<T> decoding) { co_return co_await decoding.Result(); }
};
