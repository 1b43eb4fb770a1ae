/*
 * Reads the damage anew at each run, passes it to the extraction system given as a parameter, and
 * ends with success in the same call.
 */
#include "engine/behaviour/Task.hpp"
#include "villagers/people/CharacterExtractionSystem.hpp"

/// Sets how hard he strikes nodes.
class SetExtractableSystemDamage final : public ActionTask<> {
public:
    DESCRIBED(SetExtractableSystemDamage);

protected:
    void OnExecute() override
    {
        extractionSystem->SetDamage(setDamage.Get());
        EndAction(true);
    }

private:
    Required<float> setDamage;
    Required<Ref<CharacterExtractionSystem>> extractionSystem;
};
DESCRIBE(SetExtractableSystemDamage) { FIELDS(setDamage, extractionSystem); }
