/*
 * Gets one answer for one request, either from the `LocalBackend` in this program or from a host
 * through an `HttpCall`. Both ways run their work as jobs and await them, so frames go on. The
 * HTTP calls under way stand in one list for the whole engine, which `PollAll` goes through.
 */
#include "sdk/backend/BackendTransport.hpp"
#include "engine/Engine.hpp"
#include "engine/time/Jobs.hpp"
#include "engine/time/Time.hpp"
#include "sdk/backend/local/LocalBackend.hpp"

RoutineOf<HttpAnswer> EmbeddedTransport::Send(std::shared_ptr<const BackendRequest> request, Cancellation cancellation)
{
    // The job shares ownership of the backend and the request, so both last as long as it needs
    // them.
    const auto answering = Jobs::Start(
        [backend = _backend, request, now = Time::Utc()] { return backend->Answer(*request, now); }, cancellation);
    co_return co_await answering.Result();
}

HttpTransport::HttpTransport(std::string origin, std::string certificateFile)
    : _origin(std::move(origin)), _certificateFile(std::move(certificateFile))
{}

// The references are weak, so the list keeps no call alive after its `Send` and its last step have
// ended.
static auto& CallsUnderWay() { return Engine::Get().Shared<std::vector<std::weak_ptr<HttpCall>>>(); }

HttpRequest HttpTransport::Address(const BackendRequest& request) const
{
    return {.method = request.method,
            .address = _origin + request.target,
            .headers = {"Authorization: " + request.authorization, "Content-Type: application/json"},
            .body = request.body,
            .mostSeconds = 0,
            .isPacked = true,
            .mayBePlain = true,
            .certificateFile = _certificateFile};
}

RoutineOf<HttpAnswer> HttpTransport::Send(std::shared_ptr<const BackendRequest> request, Cancellation cancellation)
{
    const auto call = std::make_shared<HttpCall>(Address(*request));
    std::erase_if(CallsUnderWay(), [](const auto& other) { return other.expired(); });
    CallsUnderWay().push_back(call);

    for (const double end = Time::Real() + timeout; Time::Real() < end;) {
        // A step never waits for the network, but checking a certificate takes longer than a frame.
        const auto step = Jobs::Start([call] { return call->IsDone(); }, cancellation);
        const bool isDone = co_await step.Result();
        // The time is checked before a step, not after it, so an answer found by the last step
        // still counts.
        if (!isDone) continue;
        HttpAnswer answer = call->Answer();
        // JSON cannot begin with '<'. Marked as a lost connection, the answer makes
        // `BackendClient` try again.
        if (answer.error.empty() && answer.body.starts_with('<')) {
            answer.error = "A web page came instead of an answer"; // from a proxy
            answer.isConnectionLost = true;
        }
        co_return answer;
    }
    HttpAnswer none;
    none.error = "No answer in time";
    none.isConnectionLost = true;
    co_return none;
}

int HttpTransport::PollAll()
{
    // The steps on other threads must end first, because the count below steps the same calls
    // itself.
    Jobs::WaitForAll();
    return int(std::ranges::count_if(CallsUnderWay(), [](const std::weak_ptr<HttpCall>& entry) {
        const auto call = entry.lock();
        return call && !call->IsDone();
    }));
}
