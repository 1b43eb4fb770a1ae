#pragma once
#include "engine/object/Ref.hpp"
#include "engine/object/Type.hpp"
#include <any>
#include <deque>
#include <optional>
#include <stdexcept>

/// What the nodes of one character share: his parts, found by their class, and variables.
class AiData {
public:
    /// A variable. It never moves in memory, so whoever keeps a reference sees later changes.
    template <class T> struct Var {
        std::string name;
        T value{};
    };

    void Add(Object& part) { _parts.push_back(&part); }
    /// The first part that is a T. Throws std::out_of_range when there is none.
    template <class T> T& Get() const
    {
        for (const Ref<Object>& part : _parts)
            if (T* const fitting = dynamic_cast<T*>(part.Get())) return *fitting;
        throw std::out_of_range("Not found var " + TypeInfo::ReadableName(typeid(T)));
    }

    template <class T> Var<T>& AddVar(T value, std::string name)
    {
        return std::any_cast<Var<T>&>(_vars.emplace_back(Var<T>{std::move(name), std::move(value)}));
    }
    /// Finds a variable by its exact type and, if given, its name. Makes the variable if there is none.
    template <class T> Var<T>& GetVar(const std::optional<std::string>& name = {})
    {
        for (std::any& entry : _vars)
            if (auto* const var = std::any_cast<Var<T>>(&entry); var && (!name || var->name == *name)) return *var;
        return AddVar(T{}, name.value_or(""));
    }

private:
    std::vector<Ref<Object>> _parts;
    std::deque<std::any> _vars;
};
