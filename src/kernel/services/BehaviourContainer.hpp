#pragma once
#include "engine/object/Component.hpp"
#include "kernel/services/Behaviour.hpp"

/// Holds the behaviours of a composite object, wakes them and updates them every frame.
class BehaviourContainer final : public Component {
public:
    DESCRIBED(BehaviourContainer);
    static constexpr int order = -150;
    struct BehaviourData {
        bool Enabled = true; ///< whether the behaviour is enabled at the start
        bool Update = true;
        std::shared_ptr<::Behaviour> Behaviour;
        DESCRIBED(BehaviourData);
        void OnAfterRead() const
        {
            if (!Behaviour) throw std::invalid_argument("BehaviourData needs its Behaviour");
        }
    };

    /// The behaviour of exactly this class.
    template <class T> T* GetBehaviour() const
    {
        for (const BehaviourData& entry : _behaviours)
            if (const Behaviour* held = entry.Behaviour.get(); held && typeid(*held) == typeid(T))
                return static_cast<T*>(entry.Behaviour.get());
        return nullptr;
    }
    /// For scenes, which know a behaviour by the name of its class: "SwimmingBehaviour".
    void EnableBehaviour(const std::string& name) { SetBehaviourEnabled(name, true); }
    void DisableBehaviour(const std::string& name) { SetBehaviourEnabled(name, false); }

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void SetBehaviourEnabled(const std::string& name, bool value);

    bool _addToNode = true;
    std::vector<BehaviourData> _behaviours;
};
