/*
 * Plays the mailbox through its windows: a simulated player presses buttons, the game's clock is
 * run on, and what he then carries is compared with what the letter encloses. The fixture is one
 * template over two kinds of player. Tests on Mail use the game's own letters or records put into
 * the preferences, while those on ServedMail script faults and answers for the server's "/claimed"
 * and "/mails/list". A gift must come exactly once, so many tests restart or kill the game after a
 * claim and count again.
 */
#include "backend/Served.hpp"
#include "backend/mail/MailService.hpp"
#include "backend/mail/UIMailPopup.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/platform/SystemLanguage.hpp"
#include "engine/time/Time.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sdk/LocalSdk.hpp"
#include "shop/Shopper.hpp"
#include "shop/store/IAPHandler.hpp"
#include "support/PressKey.hpp"

// Player is a template parameter, so what it offers has to be reached through this-> in here; the
// tests themselves derive from a finished type and can drop it. Each test body starts after the
// second that the constructor runs.
template <class Player> class Reading : public Player {
protected:
    Reading() { this->game.Run(1); }

    static MailService& Mailbox() { return *DiNodeExternal::Get<MailService>(); }
    void OpenMailbox()
    {
        this->Press("Menu");
        this->Press("Open Mail");
        this->game.Run(1);
    }
    void OpenWelcome()
    {
        OpenMailbox();
        this->Press("From your neighbours\n" + _dayOfArrival);
        this->game.Run(0.5);
    }
    /// How many of these come with the letter.
    static int Enclosed(std::string_view item, std::string_view title = "From your neighbours")
    {
        // The resources are dereferenced before the title is compared, so this may be called only
        // while every letter in the box has some, not just the one asked for.
        for (const SharedMail& mail : Mailbox().Mails())
            for (const auto& [name, count] : *mail->attachments.resources)
                if (mail->title == title && name == item) return count;
        // Throwing keeps a misspelt item from counting as 0, which would match a player who was
        // given nothing.
        throw std::invalid_argument("There is no " + std::string(item) + " in it");
    }
    /// As the story does it, once he has a roof over his head.
    static void PutUpLetterbox() { Scenes::RequireObject("Mail Dot", Scenes::Search::All).SetActive(true); }
    static bool CanCloseLetter()
    {
        // Needs an open letter, as it climbs from the words to their parent to find the button
        // beside them.
        return RequireShown<Element>("Words").Owner().GetParent()->RequireChild("Close").IsActive();
    }
    /// As a migration does it.
    void Release(const std::string& records)
    {
        // The records are pasted in as they are, so pass JSON objects with commas between them.
        // They must be stored before the restart for the new start to find them.
        SaveServicePrefs::SetString("local_mail_meta", R"({"data":[)" + records + "]}");
        this->game.Restart();
    }

private:
    // Read before the constructor's body runs and then kept, so OpenWelcome still finds the letter
    // by its label after a test has moved the clock by days.
    const std::string _dayOfArrival = SystemLanguage::FormatDate(Time::Utc());
};
using Mail = Reading<Connected>;
using ServedMail = Reading<Served>;

TEST_F(Mail, TheWelcomeLetterShowsADotAndGivesItsGiftsOnce)
{
    game.Run(6);
    EXPECT_FALSE(Shown<Element>("Backdrop") || Shown<Element>("Unread")) << "nothing interrupts a new player";
    PutUpLetterbox();
    game.Run(0.1);
    EXPECT_TRUE(Shown<Element>("Unread"));
    OpenWelcome();
    EXPECT_FALSE(Shown<Element>("Unread"));
    EXPECT_FALSE(Shown<Element>("Sealed"));

    const Button& claim = ShownButton("Claim");
    // Both taps fall before another frame is run, so the second meets a claim still under way. The
    // count after the restart must equal one gift, not two.
    Tap(claim);
    Tap(claim);
    ASSERT_TRUE(game.RunUntil([] { return Carried("Plank") > 0; }));
    EXPECT_EQ(game.CountProblems(), 0);
    game.engine->clock.utc += 3 * 86400;
    game.RunFrame();
    game.KillAndRestart();
    PutUpLetterbox();
    game.Run(1);
    EXPECT_FALSE(Shown<Element>("Unread"));
    OpenWelcome();
    EXPECT_FALSE(Shown<Button>("Claim"));
    EXPECT_EQ(Carried("Plank"), Enclosed("Plank"));
    EXPECT_EQ(User::GetData().GetMoneys(), Enclosed("Cap"));
}

TEST_F(Mail, WithoutABackendItHoldsTheReleasedLettersNewestFirst)
{
    SaveServicePrefs::SetString("local_mail_meta", R"({"data":[{"id":"local_major_update_150","fetch":true},
                                                   {"id":"local_major_update_apologize_150","fetch":true}]})");
    User::GetData().SaveData();
    game.Launch();
    // Set between the launch and the wait for the world, so that the switch is in place while the
    // game is still starting.
    LocalSdk::Get().config.Set("enable_kvn", 0);
    ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }));
    PutUpLetterbox();
    ASSERT_TRUE(game.RunUntil([] { return Shown<Element>("Unread"); }));
    game.Run(2);
    OpenMailbox();
    ASSERT_EQ(Mailbox().Mails().size(), 2u);
    EXPECT_EQ(Mailbox().Mails()[1]->title, "The valley has grown");

    // This label has a fixed date, unlike that of the welcome letter, which bears the day of
    // arrival.
    Press("Sorry for the dust\n2/15/2025");
    Press("Claim");
    EXPECT_EQ(game.CountProblems(), 0);
    game.KillAndRestart();
    game.Run(1);
    EXPECT_EQ(Shopper::Gems(), Enclosed("Ruby", "Sorry for the dust"));
    EXPECT_EQ(Carried("Gas Can"), Enclosed("Gas Can", "Sorry for the dust"));
    EXPECT_TRUE(Mailbox().Mails().at(1)->clamied);
}

TEST_F(Mail, AStartLetterMustBeClaimedAndItsVipTimeIgnoresTheCount)
{
    Release(R"({"id":"local_test","fetch":true})");
    ASSERT_TRUE(game.RunUntil([] { return Shown<Button>("Claim"); }));
    EXPECT_FALSE(CanCloseLetter());
    Press("Claim");
    EXPECT_TRUE(CanCloseLetter());
    EXPECT_EQ(Carried("Wood"), Enclosed("Wood", "Hello There"));
    // The VIP day turns into time and is not put among the things he carries.
    EXPECT_EQ(Carried("VIP1day"), 0);

    // The day has 86400 seconds. This leaves 60, of which some 4 pass before VIP is found on; 70
    // more bring the sum to about 86414, so it must be off. Had a count above one multiplied the
    // day, it would still run.
    game.engine->clock.utc += 86400 - 60;
    game.Run(0.1);
    game.Restart();
    game.Run(4);
    EXPECT_FALSE(Shown<Element>("Words")) << "it is shown once";
    EXPECT_TRUE(IAPHandler::HasVIP());
    game.Run(70);
    EXPECT_FALSE(IAPHandler::HasVIP());

    Release(R"({"id":"local_test","fetch":true,"isClaimed":true})");
    ASSERT_TRUE(game.RunUntil([] { return Shown<Element>("Words"); }));
    EXPECT_TRUE(CanCloseLetter()) << "claimed elsewhere";
}

TEST_F(ServedMail, AClaimWhoseAnswerIsCutOffGrantsOnceAndARefusedOneNothing)
{
    OpenWelcome();
    server.Script("/claimed", {Fault::Status, 400});
    Press("Claim");
    game.Run(1);
    EXPECT_EQ(Carried("Plank"), 0);
    EXPECT_TRUE(CanCloseLetter());

    // Forgetting the refused request lets the count below start at zero. One press whose answer is
    // cut is sent again by itself, which makes two requests; a third would mean that the extra tap
    // had got through.
    server.ForgetRequests();
    server.Script("/claimed", {Fault::CutAfterWork});
    Press("Claim");
    Tap("Claim");
    game.Run(5);
    EXPECT_EQ(server.Requests("/claimed").size(), 2u);
    EXPECT_EQ(Carried("Plank"), Enclosed("Plank"));
}

TEST_F(ServedMail, AKillBeforeTheAnswerDoesNotCostTheGifts)
{
    OpenWelcome();
    // Five faults outlast the repeated request as well, so no answer arrives before the kill. The
    // server is mended only once the second request is out.
    server.Script("/claimed", {Fault::CutAfterWork}, 5);
    Press("Claim");
    ASSERT_TRUE(game.RunUntil([&] { return server.Requests("/claimed").size() == 2; }));
    server.Mend();
    // The first start still owes the gifts and claims them anew; the second must find nothing
    // unread and no button. After either, he has the planks of one letter.
    for (const bool isOwed : {true, false}) {
        game.KillAndRestart();
        game.Run(1);
        EXPECT_EQ(Mailbox().HasUnreadMails(), isOwed);
        OpenWelcome();
        ASSERT_EQ(Shown<Button>("Claim") != nullptr, isOwed);
        if (isOwed) Press("Claim");
        game.Run(1);
        EXPECT_EQ(Carried("Plank"), Enclosed("Plank"));
    }
}

TEST_F(ServedMail, WhoLeavesALetterWhoseClaimGetsNoAnswerCanClaimAgain)
{
    OpenWelcome();
    server.Script("/claimed", {Fault::NoAnswer});
    Press("Claim");
    // The letter stays locked while the claim waits for its answer, and the wait ends between the
    // third and the fourth second.
    game.Run(3);
    EXPECT_FALSE(CanCloseLetter());
    game.Run(1);
    ASSERT_TRUE(CanCloseLetter());
    // One Escape for the letter and one for the mailbox behind it, so that the box can be opened
    // afresh from the menu.
    for (int window = 0; window < 2; ++window) {
        PressKey(Key::Escape);
        game.Run(1);
    }
    OpenMailbox();
    server.Mend(); // only now has it claimed the letter
    game.Run(1);
    for (int start = 0; start < 2; ++start) {
        game.Restart();
        game.Run(1);
        OpenWelcome();
        if (start == 0) Press("Claim");
        game.Run(1);
        EXPECT_FALSE(Shown<Button>("Claim"));
        EXPECT_EQ(Carried("Plank"), Enclosed("Plank"));
    }
}

TEST_F(ServedMail, WhatAnotherSignInHasClaimedMeanwhileIsRefusedAtEachTry)
{
    OpenWelcome();
    server.Script("/claimed", {Fault::Status, 409}, 2);
    for (int tap = 0; tap < 2; ++tap) {
        Press("Claim");
        game.Run(1);
    }
    // Two presses make two requests, so a refusal is not sent again by itself as a cut answer is.
    EXPECT_EQ(server.Requests("/claimed").size(), 2u);
    EXPECT_EQ(Carried("Plank"), 0);
}

TEST_F(ServedMail, HugeAnswersDoNotReachTheWindows)
{
    // One "{}" and 5000 more make 5001 letters, of which 100 are kept. The other answer has a
    // single letter with a title of 1048576 characters, and it leaves none.
    std::string many = "[{}";
    for (int i = 0; i < 5000; ++i) many += ",{}";
    const std::pair<std::string, std::size_t> answers[] = {{many + "]", 100},
                                                           {R"([{"title":")" + std::string(1 << 20, 'x') + "\"}]", 0}};
    for (const auto& [body, letters] : answers) {
        server.Script("/mails/list", {Fault::Body, 200, body});
        Mailbox().FetchMails();
        ASSERT_TRUE(game.RunUntil([] { return Mailbox().IsFetched(); }));
        EXPECT_EQ(Mailbox().Mails().size(), letters);
    }
}

TEST_F(ServedMail, OddLettersArriveAndTakeNothingAway)
{
    // With 5 in hand, a letter that took 3 away would show as 2.
    Give("Wood", 5);
    server.Script("/mails/list", {Fault::Body, 200, R"([
        {"id":"odd","title":"Odd","attachment":{"resources":[1]},"metadata":7},
        {"id":"valley_welcome","title":"Mean","attachment":{"resources":{"Wood":-3,"Moon":1,"Stone":2}}}])"});
    OpenMailbox();
    EXPECT_EQ(game.CountLogged(R"(odd: {"resources":[1]})"), 1);
    ASSERT_EQ(Mailbox().Mails().size(), 2u);
    // The malformed attachment is logged and costs the letter its resources only; the letter
    // itself stays in the list.
    EXPECT_FALSE(Mailbox().Mails()[0]->attachments.resources);
    UIMailPopup::Open(Mailbox().Mails()[1]);
    Press("Claim");
    game.Run(1);
    EXPECT_EQ(Carried("Wood"), 5);
    EXPECT_EQ(Carried("Stone"), 2);
    EXPECT_EQ(game.CountLogged("Element not found: Moon"), 1);
}

TEST_F(Mail, ALongLetterScrolls)
{
    const auto letter = std::make_shared<MailData>();
    for (int line = 0; line < 9; ++line) letter->description += "A line\n";
    UIMailPopup::Open(letter);
    game.Run(0.5);
    const Element& view = RequireShown<Element>("Words");
    const Text& words = view.Owner().RequireInChildren<Text>();
    // Heights grow upwards here: at first the upper edges of text and view meet, and after the
    // drag the lower ones do, so the last line can be reached.
    EXPECT_EQ(words.GetRectInParent().Max().y, view.GetRect().Max().y);
    Drag(view, {0, 300});
    game.Run(1);
    EXPECT_NEAR(words.GetRectInParent().position.y, view.GetRect().position.y, 0.5f);
    EXPECT_GE(words.GetSize().y, words.GetLayout()->size.y);
}

TEST_F(Mail, SmallButtonsAskForSupportWaitAfterAReturnAndChangeTheirColour)
{
    SceneObject& object = game.Add(R"({ "id": "b", "components": [ { "Image": {} }, { "Button": {} },
        { "SupportButton": { "_button": "@b" } }, { "LockButtonOnAppFocus": {} },
        { "ButtonColorChanger": { "_enable": true } } ] })");
    Button& button = object.Require<Button>();
    button.Click();
    EXPECT_EQ(CountReported("support"), 1);

    const auto comeBack = [this] {
        game.engine->SetFocus(false);
        game.engine->SetFocus(true);
    };
    // The lock lasts more than 0.8 and less than 1.1 seconds and starts over at each return. At
    // the second check 1.6 seconds have passed since the first return, yet the button is still
    // locked; 0.3 later it is free.
    for (int visit = 0; visit < 2; ++visit) {
        comeBack();
        game.Run(0.8);
        EXPECT_FALSE(button.IsInteractive());
    }
    const Color green = object.Require<Image>().GetColor(); // a third of its five seconds
    EXPECT_TRUE(green.r < 0.2f && green.g == 1 && green.b < 0.2f);
    game.Run(0.3);
    EXPECT_TRUE(button.IsInteractive());

    comeBack();
    // Switched off during the lock, the button must stay off when the lock ends, and after another
    // return too.
    button.SetInteractive(false); // its last use is spent
    for (int visit = 0; visit < 2; ++visit) {
        game.Run(1.1);
        EXPECT_FALSE(button.IsInteractive());
        comeBack();
    }
}
