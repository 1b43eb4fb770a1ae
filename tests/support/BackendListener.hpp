#pragma once
#include "sdk/backend/local/LocalBackend.hpp"
#include <atomic>
#include <condition_variable>
#include <optional>
#include <thread>

namespace httplib {
class Server;
struct Request;
struct Response;
}

/// The stand-in backend behind a real socket on 127.0.0.1. While it lives, every game that starts has it for its host,
/// shares its calendar, and waits between two frames for its answers, but for those that are held back.
class BackendListener {
public:
    enum class Tls { None, Trusted, Unknown, ForAnotherName };
    explicit BackendListener(Tls tls = Tls::None);
    ~BackendListener();
    /// For the start-up hook.
    static void AttachGame();

    struct Fault {
        enum Kind { Status, CutBeforeWork, CutAfterWork, NoAnswer, Body } kind;
        int status = 503;
        std::string body{}; ///< with the status 200, in place of the work
    };
    static constexpr int always = 1 << 30;
    /// For the next requests whose target holds this text.
    void Script(const std::string& target, Fault fault, int times = 1);
    /// No more faults, and what was held back is answered now.
    void Mend();
    bool isDown = false; ///< for games that start from now on

    struct Received {
        BackendRequest request;
        double time;
    };
    /// Those whose method and target, such as "PUT /v2/storage?", hold this text.
    std::vector<Received> Requests(std::string_view text = "");
    void ForgetRequests();

    /// Past the socket.
    HttpAnswer Answer(const BackendRequest& request) { return _backend->Answer(request, now); }
    std::string IssueAccessCode(const std::string& player) { return _backend->IssueAccessCode(player, now); }
    std::atomic<double> now = 1.74e9; ///< its clock, which follows that of the running game
    const std::filesystem::path folder;

private:
    struct Scripted {
        std::string target;
        Fault fault;
        int times;
    };
    void Serve(const httplib::Request& request, httplib::Response& response);
    std::optional<Fault> Record(const BackendRequest& request);
    void WaitForAnswers();

    static inline BackendListener* _current = nullptr;
    const Tls _tls;
    std::shared_ptr<LocalBackend> _backend;
    std::unique_ptr<httplib::Server> _server;
    int _port = 0;
    std::thread _thread;

    std::mutex _mutex; ///< guards all that follows
    std::condition_variable _mended;
    std::vector<Scripted> _script;
    std::vector<Received> _received;
    int _heldCount = 0, _mendCount = 0;
};
