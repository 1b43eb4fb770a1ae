#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/object/Live.hpp"
#include "engine/render/ModelRenderer.hpp"

/// Somebody who stands at several places in turn, such as at his forge and at a feast. All figures with his model are
/// one person.
class Settler final : public Component {
public:
    DESCRIBED(Settler);
    static constexpr int order = 1; ///< after the renderer, which must have woken before it is hidden

protected:
    void OnEnabled() override
    {
        AllLive<Settler>().emplace_back(this);
        ShowWhereHeIs();
    }
    void OnDisabled() override
    {
        std::erase(AllLive<Settler>(), this);
        ShowWhereHeIs();
    }

private:
    ModelRenderer& Figure() const { return Require<ModelRenderer>(); }

    void ShowWhereHeIs() const
    {
        std::vector<const Settler*> places;
        for (const Ref<Settler>& other : AllLive<Settler>())
            if (other->Figure().GetModel() == Figure().GetModel()) places.push_back(other.Get());
        const auto only = std::ranges::find_if(places, &Settler::_isOnlyHere);
        for (const Settler* place : places) place->Show(only == places.end() || place == *only);
    }

    /// Shows or hides the figure, what hangs above it, and what is heard of its work. The object stays on, so that
    /// others can still switch it.
    void Show(bool isSeen) const
    {
        Figure().SetEnabled(isSeen);
        if (auto* const voice = GetComponent<AudioSource>()) voice->SetEnabled(isSeen);
        for (Canvas* board : Owner().GetComponentsInChildren<Canvas>(SceneObject::Search::All))
            board->SetEnabled(isSeen);
    }

    bool _isOnlyHere = false; ///< while this figure is on, he is seen nowhere else; of several, at the first
};
DESCRIBE(Settler) { FIELDS(_isOnlyHere); }
