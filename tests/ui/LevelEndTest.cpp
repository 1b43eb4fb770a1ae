/*
 * Plays a level to its end and checks what the player sees after winning, losing or being revived.
 * Objects in the scene call the operations when they are switched on, and buttons are then tapped
 * as a player would. The brightness of the middle of the screen, measured before and after, tells
 * whether the view has come back from behind the end screen.
 */
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/drawing/CanvasRenderer.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/Renderer.hpp"
#include "engine/time/Time.hpp"
#include "player/Clearing.hpp"
#include "support/Shown.hpp"
#include <epoxy/gl.h>

/// A small game of levels, each a template in the same clearing.
class LevelEnds : public Clearing {
protected:
    LevelEnds()
    {
        // Done in the constructor, so the files are there before any test enters a scene.
        for (const std::string level : {"First", "Second"})
            WriteContent("templates/levels/" + level + ".json", R"({ "tag": "Level" })");
        WriteContent(
            "assets/levels.json",
            R"([ { "name": "Levels", "TemplateLevelsDatabase": { "loopType": "Repeat", "levelsPacks": [ { "templatesLevelData": [
            { "templatePath": "templates/levels/First.json" }, { "templatePath": "templates/levels/Second.json" } ] } ] } } ])");
    }

    /// An object that ends the level, or lets it go on, as soon as it is switched on.
    static std::string Call(const std::string& operation)
    {
        // It is inactive at first, or the operation would run as soon as the scene loads.
        return R"({ "name": ")" + operation +
               R"(", "active": false, "components": [ { "EventOnEnable": { "_eventOnEnable": [
            { "target": "@interface/Locator:AppInit", "call": ")" +
               operation + R"(" } ] } } ] })";
    }
    // The node offers the loader as a service, and the loader finds its levels by the name of the
    // database. It loads at awake, so First is in place before anything ends.
    static constexpr const char* loader = R"({ "id": "loader", "components": [
        { "DiNodeExternal": { "_references": [ { "dependency": "@loader:TemplateLevelLoader" } ] } },
        { "TemplateLevelLoader": { "stagesDatabase": "Levels", "loadAtAwake": true } } ] })";

    void Happen(const char* what)
    {
        // An ordinary search could miss an object that is still switched off.
        Scenes::RequireObject(what, Scenes::Search::All).SetActive(true);
        Wait(1);
    }
    void Press(const char* button)
    {
        Tap(button);
        Wait(5);
    }
    /// Of the picture in its middle, 0 to 1.
    float Brightness()
    {
        // The window comes first, because the renderer and the reading of pixels need its graphics
        // context.
        const Window window(Window::Kind::Headless, "Level", Screen::Size());
        Renderer renderer;
        const CanvasRenderer canvasRenderer(renderer);
        engine->onDraw.RaiseGuarded();
        std::uint8_t pixel[4];
        glReadPixels(int(Screen::Size().x / 2), int(Screen::Size().y / 2), 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
        // The mean of red, green and blue without alpha: 51, 102 and 153 make 306 of 765, or 0.4.
        return float(pixel[0] + pixel[1] + pixel[2]) / (3 * 255);
    }
};

TEST_F(LevelEnds, WhoHasWonOrLostSeesTheNextLevelOrTheSameAgain)
{
    const struct {
        const char *end, *button;
        std::string loader;
        std::vector<std::string> next;
    } cases[] = {{"Win", "Great!", loader, {"Second", "First"}},
                 {"Fail", "Try again", loader, {"First", "First"}},
                 {"Win", "Great!", "{}", {"", ""}},
                 {"Fail", "Try again", "{}", {"", ""}}};
    // An empty object in place of the loader leaves the scene without levels. The button must
    // still close the end screen then, and no level is found.
    for (const auto& [end, button, loads, next] : cases) {
        Enter(loads + "," + Call("Win") + "," + Call("Fail"));
        Wait(3);
        // Measured while the level runs, as the mark to return to.
        const float before = Brightness();
        for (const std::string& level : next) {
            Happen(end);
            Press(button);
            EXPECT_NEAR(Brightness(), before, 0.1f) << end;
            EXPECT_FALSE(Shown<Element>(button));
            const auto levels = Scenes::FindTagged("Level");
            EXPECT_EQ(levels.empty() ? "" : levels[0]->name, level) << end;
        }
    }
}

TEST_F(LevelEnds, WhoIsRevivedSeesTheWorldAndGoesOnWhenTheGameDoes)
{
    Enter(Call("Fail") + "," + Call("Revive") + "," + Call("ResumeGame"));
    Wait(3);
    const float before = Brightness();
    // Set before the failure, so that the end screen opens in this language.
    LocalizationConfig::SetLanguage(MoravixLanguage::Russian);
    Happen("Fail");
    EXPECT_TRUE(Shown<Text>("УРОВЕНЬ НЕ ПРОЙДЕН"));
    Happen("Revive");
    Wait(2);
    EXPECT_NEAR(Brightness(), before, 0.1f);
    // Reviving brings back the view but not the time, which waits for the call to resume.
    EXPECT_EQ(Time::Scale(), 0);
    Happen("ResumeGame");
    EXPECT_EQ(Time::Scale(), 1);
}
