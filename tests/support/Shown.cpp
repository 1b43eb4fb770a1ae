#include "support/Shown.hpp"
#include "engine/time/Jobs.hpp"

static void RunFrames(int count)
{
    while (count--) {
        Jobs::WaitForAll();
        Engine::Get().RunFrame(0.02);
    }
}

std::vector<std::string> ShownTexts()
{
    std::vector<std::string> texts;
    for (Element* element : Canvas::GetVisibleElements())
        if (const auto* text = dynamic_cast<const Text*>(element); text && !text->GetText().empty())
            texts.push_back(text->GetText());
    return texts;
}

Vector2 PixelOf(const Component& component)
{
    const Element& element = *component.GetComponent<Element>();
    return element.ToScreen(element.GetRect().Center());
}

void Tap(const Component& component)
{
    Input& input = Engine::Get().Shared<Input>();
    input.Press(0, PixelOf(component));
    input.Release(0, PixelOf(component));
    RunFrames(2);
}

void Drag(const Component& component, Vector2 way)
{
    constexpr int steps = 10;
    Input& input = Engine::Get().Shared<Input>();
    const Vector2 start = PixelOf(component);
    input.Press(0, start);
    for (int i = 1; i <= steps; ++i) {
        RunFrames(1);
        input.Move(0, start + way * (float(i) / steps));
    }
    RunFrames(steps);
    input.Release(0, start + way);
    RunFrames(1);
}
