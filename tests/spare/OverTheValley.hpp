/*
 * Runs the full game and offers helpers to place widgets under the UIManager's object, fetch their
 * parts by path and ask which texts are shown. The game member is constructed before a test body
 * runs, and Put and Make rely on the UIManager instance being there.
 */
#pragma once
#include "engine/data/Templates.hpp"
#include "support/Game.hpp"
#include "ui/UIManager.hpp"
#include <gtest/gtest.h>

/// The real game, with widgets that no window uses put over the valley's interface.
struct OverTheValley : testing::Test {
    Game game;

    static SceneObject& Put(SceneObject& object)
    {
        object.SetParent(&UIManager::GetInstance()->Owner(), SceneObject::Keep::LocalPose);
        return object;
    }
    template <class T> static T& Make(std::string_view name)
    {
        return Templates::Require(name).Copy(&UIManager::GetInstance()->Owner()).Require<T>();
    }
    template <class T> static T& Part(const Component& whole, std::string_view path)
    {
        return whole.Owner().RequireChild(path).Require<T>();
    }
    static bool Reads(const std::string& text) { return std::ranges::count(ShownTexts(), text) > 0; }
};
