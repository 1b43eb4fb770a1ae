/*
 * Runs the local backend behind an HTTP or HTTPS server and ties it to the game's frames. At
 * start-up a hook points the game's settings at the server's port; requests then arrive on server
 * threads, where they are recorded, given a scripted fault if one fits, and otherwise passed to
 * the backend. Meanwhile the game's thread waits in its input step until what is pending is
 * answered or held back. The mutex guards the script, the record and the counts, which the test,
 * the game and the server threads share.
 */
#include "support/BackendListener.hpp"
#include "backend/account/BackendSettings.hpp"
#include "engine/Engine.hpp"
#include "engine/data/StartupHook.hpp"
#include "sdk/backend/BackendTransport.hpp"
#include "sdk/backend/Digest.hpp"
#include "sdk/backend/local/LocalGameServices.hpp"
#include <httplib.h>
#include <openssl/pem.h>

// Registered once for the whole program, so it also runs for games without a listener, where it
// does nothing.
static const StartupHook listenerHook(StartupHook::BeforeSplash, &BackendListener::AttachGame);

/// With a certificate that it has signed itself. The file gets it, and its key.
static std::unique_ptr<httplib::Server> MakeTlsServer(const char* name, const std::filesystem::path& file)
{
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_EC_gen("P-256"), EVP_PKEY_free);
    const std::unique_ptr<X509, decltype(&X509_free)> owned(X509_new(), X509_free);
    X509* const certificate = owned.get();
    // Valid from an hour ago until an hour from now, by the machine's real clock and not the
    // game's.
    X509_gmtime_adj(X509_getm_notBefore(certificate), -3600);
    X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
    X509_NAME_add_entry_by_txt(X509_get_subject_name(certificate), "CN", MBSTRING_ASC,
                               reinterpret_cast<const unsigned char*>(name), -1, -1, 0);
    // Issuer and subject are the same, as the certificate signs itself.
    X509_set_issuer_name(certificate, X509_get_subject_name(certificate));
    X509_set_pubkey(certificate, key.get());
    // Has to come last, since the signature covers the names, dates and key set above.
    X509_sign(certificate, key.get(), EVP_sha256());

    std::unique_ptr<BIO, decltype(&BIO_free)> out(BIO_new_file(file.c_str(), "w"), BIO_free);
    PEM_write_bio_X509(out.get(), certificate);
    PEM_write_bio_PrivateKey(out.get(), key.get(), nullptr, nullptr, 0, nullptr, nullptr);
    out.reset(); // now all of it is there
    // The file is given twice because it holds both the certificate and the key.
    return std::make_unique<httplib::SSLServer>(file.c_str(), file.c_str());
}

BackendListener::BackendListener(Tls tls)
    : folder(std::filesystem::temp_directory_path() / ("settlement-backend-" + Digest::MakeSecret())), _tls(tls)
{
    std::filesystem::create_directories(folder);
    _backend = std::make_shared<LocalBackend>(
        LocalBackend::Setup{folder, std::filesystem::absolute("content/backend.json"), "test-server-key", "brumoxi"});
    // `Trusted` and `Unknown` get the same certificate; they differ in whether `AttachGame` hands
    // it to the game. `ForAnotherName` is handed over, but its name does not fit the host.
    _server = tls == Tls::None
                  ? std::make_unique<httplib::Server>()
                  : MakeTlsServer(tls == Tls::ForAnotherName ? "example.org" : "127.0.0.1", folder / "trusted.pem");

    const auto serve = [this](const httplib::Request& request, httplib::Response& response) {
        Serve(request, response);
    };
    _server->Get(".*", serve).Post(".*", serve).Put(".*", serve).Delete(".*", serve);
    _server->new_task_queue = [] { return new httplib::ThreadPool(16); }; // each that is held back takes one
    // Bound before the thread starts, so that the port is known by the time a game asks for it.
    _port = _server->bind_to_any_port("127.0.0.1");
    _thread = std::thread([this] { _server->listen_after_bind(); });
    while (!_server->is_running()) std::this_thread::yield();
    // Set last, so that a game finds a listener that already answers.
    _current = this;
}

BackendListener::~BackendListener()
{
    // The order matters. First the game's callbacks lose sight of the listener, then `Mend` wakes
    // the held threads, without which the join would wait for them forever. The folder goes once
    // the server has ended.
    _current = nullptr;
    Mend();
    _server->stop();
    _thread.join();
    _backend.reset();
    std::filesystem::remove_all(folder);
}

// ---- The game's side

void BackendListener::AttachGame()
{
    BackendSettings* const settings = _current ? BackendSettings::Find() : nullptr;
    if (!settings) return;
    constexpr int closedPort = 1;
    settings->prod_scheme = _current->_tls == Tls::None ? "http" : "https";
    settings->prod_host = "127.0.0.1";
    // A game that starts while the backend is down gets a port on which nothing is expected to
    // listen, so its connections fail.
    settings->prod_port = _current->isDown ? closedPort : _current->_port;
    settings->serverKey = "test-server-key";
    if (_current->_tls != Tls::Unknown) settings->certificateFile = _current->folder / "trusted.pem";
    LocalGameServices::Get().backend = _current->_backend;

    Engine& engine = Engine::Get();
    // Each start is a minute after the listener's clock, which the callback at the frame's end
    // then keeps level with the game's.
    engine.clock.utc = _current->now + 60;
    // These callbacks check `_current` again because the engine may outlive the listener.
    engine.onInput.Add(&engine, [] {
        if (_current) _current->WaitForAnswers();
    });
    engine.onFrameEnd.Add(&engine, [&engine] {
        if (_current) _current->now = engine.clock.utc;
    });
}

void BackendListener::WaitForAnswers()
{
    // The pause comes after the lock is released, so server threads can record requests meanwhile.
    // With three pending and one held, it goes round until one is left.
    for (;; std::this_thread::sleep_for(std::chrono::microseconds(200))) {
        const int pending = HttpTransport::PollAll();
        const std::lock_guard lock(_mutex);
        _heldCount = std::min(_heldCount, pending); // the game has given the others up
        if (pending == _heldCount) return;
    }
}

// ---- The test's side

void BackendListener::Script(const std::string& target, Fault fault, int times)
{
    const std::lock_guard lock(_mutex);
    _script.push_back({target, std::move(fault), times});
}

void BackendListener::Mend()
{
    const std::lock_guard lock(_mutex);
    _script.clear();
    // Zero makes the game wait for the answers that are now released.
    _heldCount = 0;
    // A sleeping thread compares this with the count it went to sleep with, so no flag has to be
    // set back.
    ++_mendCount;
    _mended.notify_all();
}

std::vector<BackendListener::Received> BackendListener::Requests(std::string_view text)
{
    const std::lock_guard lock(_mutex);
    // Copies, as server threads may add to the record as soon as the lock is gone.
    std::vector<Received> found;
    for (const Received& received : _received)
        if ((received.request.method + ' ' + received.request.target).find(text) != std::string::npos)
            found.push_back(received);
    return found;
}

void BackendListener::ForgetRequests()
{
    const std::lock_guard lock(_mutex);
    _received.clear();
}

// ---- The server's side

/// Returns only after `Mend` when the request is to be held back.
std::optional<BackendListener::Fault> BackendListener::Record(const BackendRequest& request)
{
    std::unique_lock lock(_mutex);
    // Recorded before any fault is chosen, so requests that fail are listed too.
    _received.push_back({request, now});
    // The earliest entry that fits and has uses left wins; with `times` 2, the third such request
    // passes it by.
    const auto scripted = std::ranges::find_if(_script, [&](const Scripted& entry) {
        return entry.times > 0 && request.target.find(entry.target) != std::string::npos;
    });
    if (scripted == _script.end()) return {};
    --scripted->times;
    if (scripted->fault.kind != Fault::NoAnswer) return scripted->fault;
    ++_heldCount;
    // Waiting gives the lock up, so other requests go on. Once woken, the request is answered like
    // one without a fault.
    _mended.wait(lock, [&, before = _mendCount] { return _mendCount != before; });
    return {};
}

void BackendListener::Serve(const httplib::Request& request, httplib::Response& response)
{
    // Its `path` is decoded already.
    const BackendRequest record{request.method, request.target, request.body,
                                request.get_header_value("Authorization")};
    const std::optional<Fault> fault = Record(record);
    HttpAnswer answer{200, "", ""};
    // With `CutAfterWork` the backend does the work although the game never gets the answer.
    if (!fault || fault->kind == Fault::CutAfterWork)
        answer = Answer(record);
    else if (fault->kind == Fault::Status)
        answer.status = fault->status;
    else
        answer.body = fault->body;

    response.status = answer.status;
    if (fault && (fault->kind == Fault::CutBeforeWork || fault->kind == Fault::CutAfterWork))
        response.set_content_provider(100, "application/json",
                                      [](size_t, size_t, httplib::DataSink&) { return false; });
    else
        response.set_content(answer.body, "application/json");
}
