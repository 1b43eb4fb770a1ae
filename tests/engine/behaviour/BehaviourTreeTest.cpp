/*
 * Runs behaviour trees written as short JSON on a small scene object and compares what their tasks
 * noted, frame by frame. Plant reads a tree, builds an object with a notebook, a blackboard and a
 * tree owner, and hands the tree to that owner; Run then drives the engine and returns the notes.
 * Tasks write into the same string that Run empties, so an expectation covers only what happened
 * since the previous Run. The last test loads its tree as an asset instead, to try both orders of
 * the components.
 */
#include "engine/behaviour/BehaviourTree.hpp"
#include "engine/Engine.hpp"
#include "engine/behaviour/BehaviourTreeOwner.hpp"
#include "engine/behaviour/Properties.hpp"
#include "engine/behaviour/Task.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/TestContent.hpp"
#include "support/TestLog.hpp"
#include <gtest/gtest.h>

namespace {

/// What the tasks of these trees work on.
class Notebook final : public Component {
public:
    DESCRIBED(Notebook);
    std::string lines;
    int number = 0;
    bool isReady = true;

    int Number() const { return number; }
    void SetNumber(int value) { number = value; }
    // Switches off the object that also carries the tree's owner, so a task that calls this stops
    // its own tree in the middle of a pass.
    void Close() { Owner().SetActive(false); }
};
DESCRIBE(Notebook)
{
    // The JSON of the nodes is matched against these names; one that is not listed stops the load,
    // as the cases Burn and Age show.
    OPERATIONS(SetNumber, Close);
    PROPERTIES(Number);
}

/// Writes "a+" when it begins, "a." when it ends and "a!" when it is interrupted.
class Note final : public ActionTask<Notebook> {
public:
    DESCRIBED(Note);

private:
    // An empty text lets the task begin; any other text keeps it from running and goes to the log.
    std::string OnInit() override { return Agent().isReady ? "" : "not ready"; }
    void OnExecute() override { StartRoutine(Take()); }
    void OnStop(bool isInterrupted) override { Agent().lines += word.Get() + (isInterrupted ? "! " : ". "); }
    // With frames at 0 the loop is skipped, so the task ends in the frame it began in and notes
    // only "a. ", without a "+".
    Routine Take()
    {
        if (frames > 0) Agent().lines += word.Get() + "+ ";
        for (int i = 0; i < frames; ++i) co_await NextFrame{};
        EndAction(!fails);
        // Reports the opposite result on purpose: the expected notes come out only if the first
        // EndAction counts and this one is ignored.
        EndAction(fails);
    }

    Required<std::string> word;
    int frames = 0;
    bool fails = false;
};
DESCRIBE(Note) { FIELDS(word, frames, fails); }

class Trees : public testing::Test {
protected:
    // Takes the JSON text of one node, which is pasted unquoted as the root.
    void Plant(const std::string& root)
    {
        tree = MakeOwned<BehaviourTree>();
        // The name opens the place given in load errors, as in "Day/All[2]/Note.word".
        tree->name = "Day";
        ContentReader().ReadMembers(tree->GetType(), tree.get(), Json::Parse(R"({ "_root": )" + root + "}"));

        const Json json =
            Json::Parse(R"({ "id": "me", "components": [ { "Notebook": {} }, { "Blackboard": { "_variables": [
            { "ObjectVariable": { "name": "Book", "_type": "Notebook", "value": "@me" } },
            { "TextVariable": { "name": "Word", "value": "w" } },
            { "FloatVariable": { "name": "Count" } } ] } }, { "BehaviourTreeOwner": {} } ] })");
        ContentReader reader;
        std::unique_ptr<SceneObject> object = reader.ReadObject(json);
        reader.ReadComponents();
        owner = object->GetComponent<BehaviourTreeOwner>();
        book = object->GetComponent<Notebook>();
        // The move empties object, so owner and book have to be fetched before it.
        engine.ActiveScene().Adopt(std::move(object));

        // The tree is no asset that the JSON could name, so the field is filled through its type
        // description. By then the components have been read, which is why afterRead is called by
        // hand.
        const TypeInfo& type = owner->GetType();
        const Field& field = *type.FindField("_tree");
        field.type->set(field.In(owner.Get()), tree.get());
        type.afterRead(owner.Get());
    }

    /// What was noted, with a bar after each frame.
    std::string Run(int frames)
    {
        for (int i = 0; i < frames; ++i) {
            engine.RunFrame(0.02);
            book->lines += "| ";
        }
        // Notes written between two runs, for instance by switching the owner off, stand at the
        // start of the next result.
        return std::exchange(book->lines, {});
    }

    // Declared first and so destroyed last, after the tree and the references into its scene.
    Engine engine;
    std::shared_ptr<BehaviourTree> tree;
    Ref<BehaviourTreeOwner> owner;
    Ref<Notebook> book;
};

}

TEST_F(Trees, GeneralNodesSteerTheirChildren)
{
    // The slow note needs nine frames and the cases run three, so it can leave the notes only by
    // being interrupted.
    const std::string a = R"({ "Note": "a" })", b = R"({ "Note": "b" })",
                      no = R"({ "Note": { "word": "n", "fails": true } })",
                      slow = R"({ "Note": { "word": "s", "frames": 9 } })";
    // A root that has finished starts again in the next frame. At 0.02 seconds a frame, a Wait of
    // 0.04 lets "a" through in the third. In the case with Number, Check fails in the first frame
    // and Set writes 7, so "a" follows from the second frame on.
    const struct {
        std::string root, notes;
    } cases[] = {
        {R"({ "All": [)" + a + "," + no + "," + b + "] }", "a. n. | a. n. | a. n. | "},
        {R"({ "First": [)" + no + "," + a + "," + b + "] }", "n. a. | n. a. | n. a. | "},
        {R"({ "All": [ { "Not": [)" + no + R"(] }, { "Try": [)" + no +
             R"(] }, { "Note": "$Word" }, { "Wait": {} } ] })",
         "n. n. w. | | | "},
        {R"({ "All": [ { "Wait": 0.04 },)" + a + "] }", "| | a. | "},
        {R"({ "All": [ { "For": { "seconds": 0.04, "nodes": [)" + slow + "] } }," + a + "] }", "s+ | | s! a. | "},
        {R"({ "First": [ { "While": [ { "Check": { "target": "$Count", "atMost": 1 } },
            { "Set": { "target": "$Count", "value": 2 } },)" +
             slow + "] }," + a + "] }",
         "s+ | s! a. | a. | "},
        {R"({ "First": [ { "All": [ { "Check": { "target": "$Book", "property": "Number", "equals": 7 } },)" + a +
             R"(] },
            { "Set": { "target": "$Book", "member": "Number", "value": 7 } } ] })",
         "| a. | a. | "},
        {R"({ "All": [ { "Call": { "target": "$Book", "call": "Close" } },)" + a + "] }", "| | | "},
    };
    for (const auto& [root, notes] : cases) {
        Plant(root);
        EXPECT_EQ(Run(3), notes) << root;
        owner->Owner().DestroyNow();
    }
}

TEST_F(Trees, SwitchedOffItInterruptsAndSwitchedOnItStartsFromTheTop)
{
    Plant(R"({ "All": [ { "Note": "a" }, { "Note": { "word": "s", "frames": 2 } }, { "Note": "b" } ] })");
    EXPECT_EQ(Run(1), "a. s+ | ");
    owner->SetEnabled(false);
    EXPECT_EQ(Run(1), "s! | ");
    owner->SetEnabled(true);
    // It begins with "a" again, and "s" waits its full two frames once more: begun in the first
    // frame, its end is noted in the fourth.
    EXPECT_EQ(Run(4), "a. s+ | | | s. b. | ") << "the routine of the first run must not end the second";
}

TEST_F(Trees, ATaskThatCannotPrepareSaysSoAndIsAskedAgain)
{
    TestLog log;
    Plant(R"({ "Note": "a" })");
    book->isReady = false;
    EXPECT_EQ(Run(1), "| ");
    EXPECT_EQ(log.Take(), "not ready|");
    // Twenty frames are 0.4 seconds, in which the task is asked only twice more.
    Run(20);
    EXPECT_EQ(log.Take(), "not ready|not ready|") << "not in every frame";
    book->isReady = true;
    EXPECT_EQ(Run(1), "a. | ");
}

TEST_F(Trees, WhatDoesNotFitStopsTheLoadWithItsPlace)
{
    const std::pair<std::string, std::string> cases[] = {
        {R"({ "Note": "$Ward" })", "Note.word: unknown variable Ward"},
        {R"({ "Note": "$Count" })", "Note.word: the variable Count is of another type"},
        {R"({ "Note": {} })", "Note.word: it is missing"},
        {R"({ "Call": { "target": "$Book", "call": "Burn" } })", "Call: Notebook has no operation Burn"},
        {R"({ "Check": { "target": "$Book", "property": "Age" } })", "Check: Notebook has no property Age"},
    };
    // The Wait in front makes the node under test the second child, and places count from one,
    // hence All[2].
    for (const auto& [node, message] : cases) {
        try {
            Plant(R"({ "All": [ { "Wait": 1 }, )" + node + "] }");
            ADD_FAILURE() << node;
        } catch (const std::runtime_error& error) {
            EXPECT_EQ(error.what(), "in the tree Day/All[2]/" + message);
        }
    }
}

// The tree needs the variable Rest, and in one of the two orders the blackboard that holds it is
// listed after the owner.
TEST(TreeOwner, StandsAboveOrBelowItsBlackboard)
{
    TestContent content;
    content.Write("assets/day.json", R"([ { "BehaviourTree": { "_root": { "Wait": "$Rest" } }, "name": "Day" } ])");
    Assets::Load();
    const std::string owner = R"({ "BehaviourTreeOwner": { "_tree": "Day" } })",
                      board = R"({ "Blackboard": { "_variables": [ { "FloatVariable": { "name": "Rest" } } ] } })";
    for (const std::string& components : {owner + "," + board, board + "," + owner}) {
        const Json json = Json::Parse(R"({ "components": [)" + components + "] }");
        ContentReader reader;
        const auto object = reader.ReadObject(json);
        EXPECT_NO_THROW(reader.ReadComponents()) << components;
    }
}
