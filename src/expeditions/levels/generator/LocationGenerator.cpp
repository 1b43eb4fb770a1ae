/*
 * Builds one layout of a level: pieces go into the slots, gates draw their templates, walls and
 * land close the open sides, and then the goal and the layer follow. Indices and cells convert
 * into each other by the grid width, and a cell counts as empty when its slot has no piece in the
 * layout. The border steps rely on that question alone to find the edge of the level. The
 * positions of placed land are remembered during a build, so that slots sharing an empty cell
 * don't fill it twice.
 */
#include "expeditions/levels/generator/LocationGenerator.hpp"
#include "engine/platform/Log.hpp"
#include "expeditions/levels/generator/ExpeditionGenerateLayer.hpp"
#include "expeditions/levels/generator/LocationChunk.hpp"
#include "expeditions/levels/generator/LocationGate.hpp"
#include "expeditions/levels/goals/ExpeditionGoal.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include <algorithm>

DESCRIBE(LocationGenerator::Cell) { FIELDS(x, y); }
DESCRIBE(LocationGenerator)
{
    FIELDS(_generateCorners, _rotateBordersFromLevel, _enableDynamicChunksSaves, _exludeUniqueSaveKeysLevels,
           _levelsKeys, _borderTemplate, _borderCellTemplate, _gridWidth, _ignoreBordersCoords, _goalGenerator,
           _layerGenerator);
}

// ---- The grid

const std::vector<Ref<LocationChunk>>& LocationGenerator::Chunks()
{
    // Gathered at the first use and then kept. The order of the search gives each slot its index;
    // slots that are switched off count too, otherwise the later ones would move to other cells.
    if (_chunks.empty())
        for (auto* slot : Owner().GetComponentsInChildren<LocationChunk>(SceneObject::Search::All))
            _chunks.push_back(slot);
    return _chunks;
}

LocationChunk* LocationGenerator::GetAtCoord(Cell cell)
{
    // With a width of 4, cell {1, 2} is index 4 * 2 + 1 = 9. Cell {-1, 0} gives -1, and so no
    // slot.
    const int index = _gridWidth * cell.y + cell.x;
    return index >= 0 && index < int(Chunks().size()) ? Chunks()[index].Get() : nullptr;
}

bool LocationGenerator::IsCoordNotEmpty(Cell cell, int level)
{
    const LocationChunk* const slot = GetAtCoord(cell);
    return slot && slot->HasSavedChunk(level);
}

static LocationGenerator::Cell StepFromCell(LocationGenerator::Cell cell, LocationGenerator::Side side)
{
    using enum LocationGenerator::Side;
    // The comparisons count as 0 or 1: a step to the left from {2, 1} gives {2 + 0 - 1, 1} = {1,
    // 1}.
    return {cell.x + (side == Right) - (side == Left), cell.y + (side == Up) - (side == Down)};
}

bool LocationGenerator::HasNeighbor(int index, Side side, int level)
{
    return IsCoordNotEmpty(StepFromCell(GetCoord(index), side), level);
}

// ---- Building

bool LocationGenerator::Generate(const std::string& eventKey)
{
    // The position of the key in the list is the index of the layout; if a key is there twice, the
    // first one counts.
    const auto found = std::ranges::find(_levelsKeys, eventKey);
    if (found == _levelsKeys.end()) {
        Log::Error("Генерация с заданным ключем не найдена " + eventKey, this);
        return false;
    }
    Generate(int(found - _levelsKeys.begin()));
    return true;
}

void LocationGenerator::Generate(int level)
{
    // `GetCoord` divides by the width, so a zero must not get past this line.
    if (_gridWidth < 1) return Log::Error("Its grid has no width", this);
    const bool prefixesKeys = _enableDynamicChunksSaves && !std::ranges::count(_exludeUniqueSaveKeysLevels, level);
    if (std::ranges::none_of(Chunks(), [level](const auto& slot) { return slot->HasSavedChunk(level); }))
        Log::Error("None of its slots has a piece for the layout " + std::to_string(level), this);
    // A piece wakes at the end of its slot's `Generate`, which needs a slot that is switched on.
    for (const auto& slot : Chunks()) slot->Owner().SetActive(true);
    for (const auto& slot : Chunks()) slot->Generate(level, prefixesKeys);
    // Comes after the pieces, so that gates standing in them are found as well.
    for (auto* gate : Owner().GetComponentsInChildren<LocationGate>(SceneObject::Search::ActiveOnly))
        gate->Generate(level);

    _borderCellPositions.clear();
    const std::vector<int> bordered = FindBordered(level);
    for (const int index : bordered) GenerateSides(index, level);
    if (_generateCorners)
        for (const int index : bordered) GenerateCorners(index, level);

    // A goal may look for its place among the spawns that are switched on, so the pieces must be
    // complete by now.
    if (_goalGenerator) _goalGenerator->GenerateGoal(level);
    if (_layerGenerator) _layerGenerator->GenerateLayer(level);
}

// ---- Borders

std::vector<int> LocationGenerator::FindBordered(int level)
{
    std::vector<int> indices;
    for (int index = 0; index < int(Chunks().size()); ++index)
        if (Chunks()[index]->HasSavedChunk(level) && !std::ranges::count(_ignoreBordersCoords, GetCoord(index)))
            indices.push_back(index);
    return indices;
}

/// Poses the part before it wakes, since it paints the ground as it wakes.
static void PlaceBorderPart(const SceneObject* original, Vector3 position, float turn)
{
    if (!original) return;
    SceneObject& holder = SceneObject::Create("Border");
    // Below a holder that is switched off, the copy stays asleep. It wakes when it is taken out,
    // already in its pose, and the empty holder can go.
    holder.SetActive(false);
    SceneObject& copy = original->Copy(&holder);
    copy.SetPosition(position);
    copy.SetRotation(Quaternion::Euler({0, turn, 0}));
    copy.SetParent(nullptr);
    holder.DestroyNow();
}

/// The lowest row is where the camera looks in: it has no walls in the south, and no land beside it.
void LocationGenerator::GenerateSides(int index, int level)
{
    const Cell cell = GetCoord(index);
    const LocationChunk& slot = *Chunks()[index];
    // Each offset is one slot size, which leads to the middle of the neighbouring cell. A slot in
    // row 1 gets a wall in the south but no land there, since that cell lies in row 0.
    const struct {
        Side side;
        Vector3 offset;
        float turn;
        bool hasWall, hasCell;
    } sides[] = {
        {Side::Up, {0, 0, slot.size.z}, 0, true, true},
        {Side::Down, {0, 0, -slot.size.z}, 180, cell.y > 0, cell.y > 1},
        {Side::Left, {-slot.size.x, 0, 0}, -90, true, cell.y > 0},
        {Side::Right, {slot.size.x, 0, 0}, 90, true, cell.y > 0},
    };
    for (const auto& [side, offset, turn, hasWall, hasCell] : sides) {
        // A neighbour with a piece leaves the side open, even if that neighbour is itself excluded
        // from borders.
        if (!hasWall || HasNeighbor(index, side, level)) continue;
        const Vector3 position = slot.Owner().GetPosition() + offset;
        PlaceBorderPart(_borderTemplate.Get(), position, turn);
        if (hasCell) CreateCell(position, StepFromCell(cell, side), level);
    }
}

void LocationGenerator::GenerateCorners(int index, int level)
{
    const LocationChunk& slot = *Chunks()[index];
    // Only the two corners towards +z get land: for the slot {1, 1} these are {2, 2} and {0, 2}.
    for (const int step : {1, -1}) {
        const Cell corner{GetCoord(index).x + step, GetCoord(index).y + 1};
        if (!IsCoordNotEmpty(corner, level))
            CreateCell(slot.Owner().GetPosition() + Vector3{step * slot.size.x, 0, slot.size.z}, corner, level);
    }
}

void LocationGenerator::CreateCell(Vector3 position, Cell cell, int level)
{
    // Several slots can border the same empty cell: {0, 1} reaches {1, 1} by its right side, and
    // {1, 0} by its upper one. The first land stays.
    if (std::ranges::count(_borderCellPositions, position)) return;
    _borderCellPositions.push_back(position);
    const auto facesLevel = [&](Side side) {
        const LocationChunk* const beside = GetAtCoord(StepFromCell(cell, side));
        return _rotateBordersFromLevel && (!beside || beside->HasSavedChunk(level));
    };
    // The right side is asked first, so land with pieces on both sides is turned by -90.
    PlaceBorderPart(_borderCellTemplate.Get(), position,
                    facesLevel(Side::Right)  ? -90
                    : facesLevel(Side::Left) ? 90
                                             : 0);
}

// ---- Leaving

void LocationGenerator::OnWake()
{
    SceneLoadUtility::onBeforeSceneLoadedAndAfterSave.Add(this, &LocationGenerator::CleanUp);
}

void LocationGenerator::CleanUp()
{
    // A slot may already be gone by now, hence the check.
    for (const auto& slot : Chunks())
        if (slot) slot->Owner().Destroy();
    if (auto* const layer = GetComponent<ExpeditionGenerateLayer>()) layer->ClearLayer();
}
