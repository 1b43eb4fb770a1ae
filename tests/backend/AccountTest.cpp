/*
 * Tests how a player is signed in, how his data reach the backend and what happens when the
 * network or the server fails. The first tests use the game as it comes; those of Wire talk to a
 * server through a socket, which notes each request and can be told with Script to answer the next
 * ones with a fault. Await runs a call to its end and throws its error, which StatusOf turns into
 * a number. Time is moved by the game's clock or by one long frame, so hours and days pass at
 * once.
 */
#include "backend/Served.hpp"
#include "backend/account/KVN_Auth_Android.hpp"
#include "backend/account/publisher/BackendExtensions.hpp"
#include "engine/platform/Clipboard.hpp"
#include "engine/platform/Device.hpp"
#include "engine/platform/Files.hpp"
#include "engine/time/Time.hpp"
#include "save/SaveServicePrefs.hpp"
#include "sdk/LocalSdk.hpp"
#include "support/Newcomer.hpp"

namespace {

// ---- With nothing set up

using SignIn = Connected;

TEST_F(SignIn, ANewPlayerGetsOneUserUnnoticedAndKeepsHim)
{
    ASSERT_TRUE(Backend().ClientInitComplete() && Storage().IsInitCompleted());
    // The numbered lines tell which way of signing in was taken: 4 for a new player, 1 for a known
    // device, 2 with a linked platform account, and 5 when that account is all that leads to him.
    EXPECT_EQ(game.CountLogged("№4"), 1);
    EXPECT_EQ(game.CountLogged("update account language"), 1);
    EXPECT_EQ(game.CountProblems(), 0);
    EXPECT_FALSE(Reads("MISSION 0"));
    const std::string user = Backend().UserId();
    EXPECT_EQ(CountReported(R"(["event","backend_token",")" + user), 1);
    const std::filesystem::path device = game.data / "device_id", reports = game.data / "analytics.log";
    // Only the owner may read or write the two files.
    EXPECT_EQ(std::filesystem::status(device).permissions(), std::filesystem::perms(0600));
    EXPECT_EQ(std::filesystem::status(reports).permissions(), std::filesystem::perms(0600));

    std::filesystem::permissions(device, std::filesystem::perms(0644)); // as older games have left it
    game.Restart();
    EXPECT_EQ(std::filesystem::status(device).permissions(), std::filesystem::perms(0600));
    EXPECT_EQ(game.CountLogged("№1"), 1);
    EXPECT_EQ(Backend().UserId(), user);
    // Logged lines are counted from the last start, so 0 means that the language was not sent a
    // second time.
    EXPECT_EQ(game.CountLogged("update account language"), 0);
}

TEST_F(SignIn, TheButtonLinksHisPlatformAccountWhichFindsHimWithoutHisDevice)
{
    const std::string user = Backend().UserId();
    Press("Menu");
    Press("Open Settings");
    Press("Sign in");
    EXPECT_TRUE(Shown<Element>("Spinner"));
    EXPECT_TRUE(game.RunUntil([] { return Reads("Google Play Games ID: local-test-account"); }));
    EXPECT_FALSE(Shown<Button>("Sign in") || Shown<Element>("Spinner"));
    Press("Copy");
    EXPECT_EQ(Clipboard::GetText(), "local-test-account");

    game.Restart();
    EXPECT_EQ(game.CountLogged("№2"), 1);
    // The next start makes up a new device, so only the platform account still leads to the old
    // user.
    std::filesystem::remove(game.data / "device_id");
    game.Restart();
    EXPECT_EQ(game.CountLogged("№5"), 1);
    EXPECT_EQ(Backend().UserId(), user);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(SignIn, SwitchedOffOrWithADamagedDatabaseTheGameGoesOn)
{
    // Launch leaves the signing in still to come, so the switch below is set in time.
    game.Launch();
    LocalSdk::Get().config.Set("enable_kvn", 0);
    EXPECT_THROW(Await(Backend().WaitUntilReady()), BackendError);
    EXPECT_EQ(game.CountLogged("KVN disabled"), 1);
    // What is saved while the backend is off still enters the queue, and only once.
    SaveServicePrefs::SetInt("still_tracked", 1);
    EXPECT_EQ(std::ranges::count(Storage().Queue().Objects(), "still_tracked", &StorageObject::key), 1);

    // The engine is ended first, so that it no longer holds the database that is overwritten here.
    game.engine.reset();
    Files::Write(game.data / "Backend/backend.sqlite", std::string(5000, 'x'));
    game.Start();
    EXPECT_THROW(Await(Backend().WaitUntilReady()), BackendError);
    EXPECT_EQ(game.CountProblems(), 1);
}

TEST_F(SignIn, AnOfferComesWithTheUploadedQuestAndRunsOutFromThen)
{
    const auto offersAt = [this](const std::string& quest) {
        // The server decides by the quest in the player's stored data, so it is written before
        // each request for offers. The value is JSON, hence the quotes within the text.
        Await(Backend().Client().WriteStorageObjectsAsync(Backend().Session(),
                                                          {{"{external}meta", "Global_event_level_id", quest}}));
        std::string ids;
        for (const OfferModel& offer :
             Await(BackendOffersExtensions::FetchOffersAsync(Backend().Client(), Backend().Session(), {1}, "")).Offers)
            ids += offer.Id + ' ';
        return ids;
    };
    EXPECT_EQ(offersAt("\"13\""), "");
    EXPECT_EQ(offersAt("\"14\""), "starter ");
    // After 47 minutes the starter offer still runs; 20 minutes later, at 67, it is gone, while
    // metal, which came at 47, is only 20 minutes old and stays.
    game.engine->clock.utc += 47 * 60;
    EXPECT_EQ(offersAt("\"26\""), "starter metal ");
    game.engine->clock.utc += 20 * 60;
    EXPECT_EQ(offersAt("\"26\""), "metal ");
}

// ---- Through a socket

struct Wire : Served {
    // Returns when the server has answered and throws BackendError if it refused.
    void Write(const std::string& key, const std::string& value = "1")
    {
        Await(Backend().Client().WriteStorageObjectsAsync(Backend().Session(), {{"{test}", key, value}}));
    }
    // Takes the session, as some tests claim with that of a stranger or with one made up.
    void Claim(SharedSession session)
    {
        Await(BackendMailExtensions::ClaimLetterAsync(Backend().Client(), session, "valley_welcome"));
    }
    LetterModel Letter()
    {
        return Await(BackendMailExtensions::FetchLettersAsync(Backend().Client(), Backend().Session(), {1}))
            .Letters.at(0);
    }
    // The newest request the server got. There must have been one.
    BackendRequest Last() { return server.Requests().back().request; }
    // The question mark keeps longer paths such as /v2/storage/read out of the count.
    int CountWrites() { return int(server.Requests("PUT /v2/storage?").size()); }
    // Gives 200 if nothing was thrown. A call that got no answer has status 0, and other kinds of
    // exceptions pass through.
    template <class Call> static int StatusOf(const Call& call)
    {
        try {
            call();
            return 200;
        } catch (const BackendError& error) {
            return error.status;
        }
    }
};

TEST_F(Wire, ThePublishersCallsHaveTheirForm)
{
    BackendClient& client = Backend().Client();
    const SharedSession session = Backend().Session();
    const std::string device = Device::GetUniqueId();

    Await(BackendMailExtensions::FetchLettersAsync(client, session, {3, 5}, false));
    EXPECT_EQ(Last().target, "/api/brumoxi/v1/mails/list?version=3&version=5&versions=3&versions=5&force_locale=false");
    EXPECT_EQ(Last().authorization, "Bearer " + session->AuthToken);
    // The slash and the question mark are escaped, so the name stays one part of the path and the
    // server finds no such letter.
    EXPECT_EQ(StatusOf([&] { Await(BackendMailExtensions::ReadLetterAsync(client, session, "../a?b")); }), 404);
    EXPECT_EQ(Last().target, "/api/brumoxi/v1/mails/..%2Fa%3Fb/read");
    // Dots are not escaped, so this name would lead one folder up. It is refused before anything
    // is sent, which is why no Await is needed.
    EXPECT_THROW(BackendMailExtensions::ClaimLetterAsync(client, session, ".."), std::invalid_argument);
    Await(BackendOffersExtensions::FetchOffersAsync(client, session, {1}, "a&b"));
    EXPECT_EQ(Last().target, "/api/brumoxi/v1/offers/generate?version=1&deviceId=" + device + "&abGroup=a%26b");
    Await(BackendAuthExtensions::ForceLinkAsync(client, session, "device", device));
    EXPECT_EQ(Last().target, "/api/brumoxi/v1/login/force_link?serviceName=device&serviceId=" + device);
    EXPECT_TRUE(Last().body.starts_with(R"({"playerId":null,"bundleId":null,"timestampSeconds":null,)"));

    Write("a");
    EXPECT_TRUE(Last().target.starts_with("/v2/storage?idfa=&device_id=" + device + "&app_key=brumoxi&build_version="));
    Write("b");
    const auto page = Await(BackendStorageExtensions::ListUsersStorageDeclarationsAsync(client, session, 1));
    EXPECT_EQ(Last().body, R"({"cursor": "","limit":1})");
    const auto next =
        Await(BackendStorageExtensions::ListUsersStorageDeclarationsAsync(client, session, 9, page.cursor));
    // With a limit of 1 the first page has a and the second b. The last cursor is joined on, so
    // the result is "ab" only if it is empty at the end.
    EXPECT_EQ(page.Declarations.at(0).key + next.Declarations.at(0).key + next.cursor, "ab");
    Await(BackendStorageExtensions::DeleteAllStorageExceptAsync(client, session, {{"{test}", "b"}}));
    EXPECT_EQ(OnServer("{test}", "a") + OnServer("{test}", "b"), "none1");

    const auto letters =
        FetchLettersResult::Decode(R"([{"ID":"a","hash":"own"},{"created_at":"1970-01-02T01:00:00.5+01:00"}])");
    EXPECT_EQ(letters.Letters.at(0).Id + letters.Letters.at(0).Hash, "aown");
    // One o'clock in a zone one hour ahead is midnight in UTC, one day after the epoch: 86400
    // seconds. The half second is dropped.
    EXPECT_EQ(letters.Letters.at(1).CreatedAt, 86400);
    EXPECT_EQ(FetchOffersResult::Decode("[]").Hash, "d751713988987e9331980363e24189ce");
}

TEST_F(Wire, AStrangerReachesNothingOfAnother)
{
    // The key holds a quote and SQL, and the value a zero byte, so its length is given: a, the
    // zero, the quote and two bytes for the last letter make 5. Both must come back unchanged.
    const std::string key = "x'; DROP TABLE objects;--", value("a\0\"б", 5), user = Backend().UserId();
    Write(key, value);
    BackendClient& client = Backend().Client();
    const SharedSession stranger = Await(client.AuthenticateDeviceAsync("another device", true));
    // The same key once with the owner's id and once without, where the server takes the caller's
    // own.
    const std::vector<StorageObjectId> ids{{"{test}", key, user}, {"{test}", key}};

    EXPECT_TRUE(Await(client.ReadStorageObjectsAsync(stranger, ids)).objects.empty());
    EXPECT_TRUE(Await(client.ListStorageObjectsAsync(stranger, "{test}", 100)).objects.empty());
    EXPECT_TRUE(
        Await(BackendStorageExtensions::ListUsersStorageDeclarationsAsync(client, stranger, 100)).Declarations.empty());
    Await(client.DeleteStorageObjectsAsync(stranger, ids));
    Await(BackendStorageExtensions::DeleteAllStorageExceptAsync(client, stranger));
    // The stranger claims his own letter with this. The owner's must stay unclaimed, as is checked
    // below.
    Claim(stranger);
    EXPECT_EQ(StatusOf([&] { Await(client.LinkDeviceAsync(stranger, Device::GetUniqueId())); }), 409);
    EXPECT_EQ(OnServer("{test}", key), value);
    EXPECT_FALSE(Letter().Claimed);

    const auto statusWith = [&](const std::string& token) {
        // The session names the right user but carries another token, so the server has to go by
        // the token alone.
        return StatusOf([&] { Claim(std::make_shared<BackendSession>(BackendSession{user, "", token, ""})); });
    };
    EXPECT_EQ(statusWith(""), 401);
    EXPECT_EQ(statusWith("made-up"), 401);
    EXPECT_EQ(statusWith(stranger->RefreshToken), 401);
    const std::string code = server.IssueAccessCode("somebody");
    // The code is used up by the first try although that finds no account, so the second is
    // refused with 401 even though it may create one.
    EXPECT_EQ(StatusOf([&] { Await(client.AuthenticateGoogleAsync(code, false)); }), 404);
    EXPECT_EQ(StatusOf([&] { Await(client.AuthenticateGoogleAsync(code, true)); }), 401);
    EXPECT_EQ(server.Answer({"POST", "/v2/sign-in/device", R"({"id":"d","create":true})", "Key wrong"}).status, 401);
    // One second more than an hour, after which the token is no longer accepted.
    game.engine->clock.utc += 3601;
    game.RunFrame();
    EXPECT_EQ(statusWith(stranger->AuthToken), 401);

    // A batch is kept whole or not at all.
    const std::vector<StorageObject> batch{{"{test}", "fine", "1"}, {"{test}", std::string(256, 'k'), "1"}};
    // The second key is 256 letters long and is refused, and the first must not be stored either.
    EXPECT_EQ(StatusOf([&] { Await(client.WriteStorageObjectsAsync(Backend().Session(), batch)); }), 400);
    EXPECT_EQ(OnServer("{test}", "fine"), "none");
}

TEST_F(Wire, NoSecretIsWrittenDown)
{
    DiNodeExternal::Get<KVN_Auth_Android>()->ManuallyAuthGoogleGameService();
    game.Run(2);
    // Two refusals: the first leads to a refresh of the session and the second makes the batch
    // fail, so that errors are logged, too.
    server.Script("/v2/storage", {Fault::Status, 401}, 2);
    Storage().ForceSendSaveBatch();
    game.Run(2);
    std::vector<std::string> secrets{"test-server-key", Backend().Session()->AuthToken,
                                     Backend().Session()->RefreshToken};
    for (const auto& received : server.Requests("/platform"))
        secrets.push_back(Json::Parse(received.request.body).Find("id")->AsText());
    // The server's key, two tokens and the ids of two requests to the platform. With fewer the
    // search below would prove less than it seems to.
    ASSERT_EQ(secrets.size(), 5u);

    // The files are searched after the game has ended, when it writes nothing more.
    game.engine.reset();
    for (const std::string& secret : secrets) {
        EXPECT_EQ(game.CountLogged(secret), 0);
        for (const auto& folder : {game.data, server.folder})
            for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
                EXPECT_TRUE(file.is_directory() || Files::Read(file).find(secret) == std::string::npos) << file;
    }
}

TEST_F(Wire, OnlyWhatMayPassIsTriedAgain)
{
    // Each case has a fault, how often it occurs, the requests expected and the final status. 503
    // twice means that the third try succeeds; five times uses up all tries. 400 and 302 are final
    // at once. After one 401 the session is refreshed and the write repeated, but a second 401 is
    // final.
    const struct {
        Fault fault;
        int times, requests, status;
    } cases[] = {{{Fault::Status, 503}, 2, 3, 200},   {{Fault::Status, 503}, 5, 5, 503},
                 {{Fault::Status, 400}, 1, 1, 400},   {{Fault::Status, 302}, 1, 1, 302},
                 {{Fault::Status, 401}, 1, 2, 200},   {{Fault::Status, 401}, 2, 2, 401},
                 {{Fault::CutBeforeWork}, 4, 5, 200}, {{Fault::Body, 200, "<html>"}, 1, 2, 200}};
    for (int number = 0; const auto& [fault, times, requests, status] : cases) {
        // A key of its own for each case, so that a value left by an earlier one cannot be taken
        // for success.
        const std::string key = "case " + std::to_string(number++);
        server.ForgetRequests();
        server.Script("/v2/storage?", fault, times);
        EXPECT_EQ(StatusOf([&] { Write(key); }), status) << key;
        EXPECT_EQ(CountWrites(), requests) << key;
        EXPECT_EQ(OnServer("{test}", key), status == 200 ? "1" : "none") << key;
    }

    // An answer cut short, one with a number in place of the list, and one that is correct but has
    // 17 MiB of blanks. All must throw and not pass for a missing object.
    for (const std::string& body : {std::string(R"({"objects":[{"key")"), std::string(R"({"objects":7})"),
                                    R"({"objects":[])" + std::string(17 << 20, ' ') + '}'}) {
        server.Script("/v2/storage/read", {.kind = Fault::Body, .body = body});
        EXPECT_THROW(OnServer("{test}", "case 0"), std::runtime_error);
    }
}

TEST_F(Wire, ASilentServerIsGivenUpWhileHeWalksAndDoesNotHoldTheEnd)
{
    SkipTo("Campfire"); // walking would end the first step, after which the offers write, too
    server.ForgetRequests();
    server.Script("/v2/storage?", {Fault::NoAnswer}, BackendListener::always);
    const Vector3 start = Newcomer::Position();
    const double began = Time::Real();
    game.HoldStick({0, 1});
    EXPECT_EQ(StatusOf([&] { Write("a"); }), 0);
    EXPECT_EQ(CountWrites(), 5);
    // Five tries of 15 seconds each make 75. The pauses between them may add at most 8 more.
    EXPECT_GE(Time::Real() - began, 5 * 15);
    EXPECT_LE(Time::Real() - began, 5 * 15 + 7.5 + 0.5);
    // He has walked on meanwhile, so the waiting did not stop the game.
    EXPECT_GT((Newcomer::Position() - start).Length(), 2);

    game.RunFrame(); // the listener sees that the last one was given up
    Storage().ForceSendSaveBatch();
    game.Run(1);
    // The sixth request must be under way, or the end of the game would have nothing to wait for.
    ASSERT_EQ(CountWrites(), 6);
    game.engine.reset(); // would never return if it waited: the server answers only after the test
}

TEST_F(Wire, AClaimWhoseAnswerIsLostSucceedsButNoOtherSignInsDoes)
{
    // The server does the work, but its answer is lost. The client asks again, and the server
    // accepts the repeated claim from the same session. After a restart the session is another,
    // and the claim gets 409.
    server.Script("/claimed", {Fault::CutAfterWork});
    Claim(Backend().Session());
    EXPECT_EQ(server.Requests("/claimed").size(), 2u);
    game.Restart();
    EXPECT_TRUE(Letter().Claimed);
    EXPECT_EQ(StatusOf([&] { Claim(Backend().Session()); }), 409);
}

TEST_F(Wire, TheSessionIsRefreshedBeforeItRunsOut)
{
    game.RunFrame(54 * 60);
    Write("a");
    EXPECT_EQ(server.Requests("/refresh").size(), 0u);
    // Two hours have passed by now. The refresh comes before the write, as two writes in all show:
    // none was sent with the old token and refused.
    game.RunFrame(66 * 60);
    Write("b");
    EXPECT_EQ(server.Requests("/refresh").size(), 1u);
    EXPECT_EQ(CountWrites(), 2);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Wire, AfterARefusedRefreshHeIsSignedInAnew)
{
    const std::string user = Backend().UserId();
    for (const int refusal : {401, 400, 403, 404}) {
        // After 31 days the server itself refuses the refresh with 401, so only the other answers
        // are scripted.
        if (refusal != 401) server.Script("/refresh", {Fault::Status, refusal});
        game.RunFrame(31 * 24 * 3600);
        // The write that meets the refusal fails with its status. The new sign-in follows within
        // the next second, and later writes succeed for the same user.
        EXPECT_EQ(StatusOf([&] { Write("a"); }), refusal);
        game.Run(1);
        EXPECT_EQ(StatusOf([&] { Write("a"); }), 200) << refusal;
        EXPECT_EQ(Backend().UserId(), user);
    }
}

TEST_F(Wire, WhosePlatformIsOutOfReachIsSignedInByHisDevice)
{
    DiNodeExternal::Get<KVN_Auth_Android>()->ManuallyAuthGoogleGameService();
    game.Run(2);
    const std::string user = Backend().UserId();
    const auto restart = [&](int status) {
        // Takes back the faults of the last round, as one that is set for always would otherwise
        // stay.
        server.Mend();
        server.Script("/sign-in/platform", {Fault::Status, status}, BackendListener::always);
        game.Launch();
        ASSERT_TRUE(game.RunUntil([] {
            // TryGet, as the object may not exist yet in the first frames after Launch.
            const auto* const auth = DiNodeExternal::TryGet<KVN_Auth_Android>();
            return auth && auth->HasFailed();
        }));
    };
    for (const int status : {401, 403, 500}) {
        restart(status);
        EXPECT_TRUE(game.RunUntil([] { return Storage().IsInitCompleted(); })) << status;
        EXPECT_EQ(Backend().UserId(), user);
        EXPECT_FALSE(DiNodeExternal::Get<KVN_Auth_Android>()->IsAuthCompleted());
    }
    // Now neither way leads to him: the device is forgotten and the platform refuses.
    game.engine.reset();
    std::filesystem::remove(game.data / "device_id");
    restart(403);
    EXPECT_TRUE(Backend().IsUnavailable()) << "a new user would hide his game";
}

TEST_F(Wire, AFailingServerIsNotTakenForAMissingAccount)
{
    const std::string user = Backend().UserId();
    // Five faults use up the tries of one request, so the sign-in fails, and the server answers
    // normally again afterwards.
    server.Script("/sign-in", {Fault::Status}, 5);
    game.Restart();
    EXPECT_THROW(Await(Backend().WaitUntilReady()), BackendError);
    // This line would mean that the failure was read as "no such user" and a new one was about to
    // be made.
    EXPECT_EQ(game.CountLogged("Account not exist"), 0);

    DiNodeExternal::Get<KVN_Auth_Android>()->ManuallyAuthGoogleGameService();
    EXPECT_TRUE(game.RunUntil([] { return Storage().IsInitCompleted(); }));
    EXPECT_EQ(Backend().UserId(), user);
}

TEST(Tls, NoRequestArrivesUnlessTheCertificateIsTrustedAndTheHosts)
{
    using enum BackendListener::Tls;
    for (const auto tls : {Trusted, Unknown, ForAnotherName}) {
        // Made before the game, so that it already listens at the first connection, and destroyed
        // after it.
        BackendListener server(tls);
        const Game game;
        // With a certificate from an unknown issuer or for another name the connection ends before
        // HTTP begins, so the server sees no request at all.
        EXPECT_EQ(server.Requests().empty(), tls != Trusted);
        EXPECT_EQ(DiNodeExternal::Get<KVN_Client>()->IsUnavailable(), tls != Trusted) << "at once";
    }
}

}
