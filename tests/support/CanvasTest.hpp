#pragma once
#include "engine/Engine.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/data/ContentReader.hpp"
#include <gtest/gtest.h>

/// A game with nothing but a canvas over a screen of 1280 x 720 pixels, on which a unit is a pixel.
class CanvasTest : public testing::Test {
public:
    Engine engine;
    Element& root = MakeCanvas("Canvas");

    static Element& MakeCanvas(const std::string& name)
    {
        SceneObject& object = SceneObject::Create(name);
        Element& element = object.AddComponent<Element>();
        object.AddComponent<Canvas>();
        return element;
    }
    template <class T = Image>
    static T& Make(Element& parent, Vector2 position, Vector2 size, const std::string& name = "Element")
    {
        T& element = SceneObject::Create(name, &parent.Owner()).AddComponent<T>();
        element.SetAnchoredPosition(position);
        element.SetSize(size);
        return element;
    }
    /// An object as a template would describe it.
    static SceneObject& Read(const Element& parent, std::string_view text)
    {
        const Json json = Json::Parse(text);
        ContentReader reader;
        const std::unique_ptr<SceneObject> original = reader.ReadObject(json);
        reader.ReadComponents();
        return original->Copy(&parent.Owner());
    }
    void Frames(int count)
    {
        while (count--) engine.RunFrame(0.02);
    }
};
