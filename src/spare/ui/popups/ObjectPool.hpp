/*
 * Lends objects and takes them back, so that their memory is used again. `ObjectPool` owns each
 * object it ever made and creates one only when none is free; `ListPool` builds on it for vectors.
 * Each `Get` needs one `Release`, after which the caller must no longer use the reference.
 */
#pragma once
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"

/// Keeps plain objects for reuse. The object that came back last is used first.
template <class T> class ObjectPool {
public:
    using Action = std::function<void(T&)>;
    explicit ObjectPool(Action actionOnGet = {}, Action actionOnRelease = {})
        : m_ActionOnGet(std::move(actionOnGet)), m_ActionOnRelease(std::move(actionOnRelease))
    {}

    int countAll() const { return int(_all.size()); }
    int countInactive() const { return int(m_Stack.size()); }
    int countActive() const { return countAll() - countInactive(); }

    T& Get()
    {
        if (m_Stack.empty()) m_Stack.push_back(_all.emplace_back(std::make_unique<T>()).get());
        T& element = *m_Stack.back();
        m_Stack.pop_back();
        if (m_ActionOnGet) m_ActionOnGet(element);
        return element;
    }
    void Release(T& element)
    {
        // An object that stood in the stack twice would be lent to two users at once.
        if (!m_Stack.empty() && m_Stack.back() == &element)
            return Log::Error("Internal error. Trying to destroy object that is already released to pool.");
        if (m_ActionOnRelease) m_ActionOnRelease(element);
        m_Stack.push_back(&element);
    }

private:
    // Pointers keep the addresses of lent objects stable while this vector grows.
    std::vector<std::unique_ptr<T>> _all;
    std::vector<T*> m_Stack; ///< the objects that nobody uses now
    Action m_ActionOnGet, m_ActionOnRelease;
};

/// Lends empty lists for a short time. The whole game shares them.
template <class T> class ListPool {
public:
    static std::vector<T>& Get() { return Pool().Get(); }
    static void Release(std::vector<T>& list) { Pool().Release(list); }

private:
    struct Lists : ObjectPool<std::vector<T>> {
        // Clearing on return makes the next `Get` empty, while the vector keeps its capacity.
        Lists() : ObjectPool<std::vector<T>>({}, [](std::vector<T>& list) { list.clear(); }) {}
    };
    static Lists& Pool() { return Engine::Get().Shared<Lists>(); }
};
