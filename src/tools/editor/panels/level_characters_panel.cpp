/*
 * Lets the level's character be chosen from a list that is taken from the settings once, when the
 * panel is made. The model keeps the character by name, so drawing compares names to find the
 * chosen entry, and choosing none writes an empty name.
 */
#include "tools/editor/panels/level_characters_panel.h"

#include "engine/scene/settings.h"

#include <fmt/format.h>
#include <imgui.h>

namespace velmora
{
LevelCharactersPanel::LevelCharactersPanel(BubbleEditorModel& model, DizCharacterConfigurationWindow& diz,
                                           EditorLogger& logger)
    : EditorPanel("LevelCharactersPanel", "Character")
    , _model(model)
    , _diz(diz)
    , _logger(logger)
    , _characters(FindSettings<LevelCharactersConfig>("level/characters")->AllCharacters())
{
}

void LevelCharactersPanel::ChangeCharacter(std::optional<CharacterId> character)
{
    _model.SetCharacterId(character ? std::string(EnumName(*character)) : "");
}

void LevelCharactersPanel::ShowConfiguration(CharacterId character)
{
    if (character == CharacterId::Diz)
        _diz.Open(_model.DizCharacterProgressionConfig);
    else
        _logger.Show(fmt::format("Character do not have configuration, characterId=\"{}\"", EnumName(character)));
}

void LevelCharactersPanel::Draw()
{
    std::vector<std::string> names{"None"};
    int chosen = 0;
    for (auto character : _characters)
    {
        names.emplace_back(EnumName(character));
        if (names.back() == _model.CharacterId())
            chosen = static_cast<int>(names.size()) - 1;
    }
    // Entry 0 is None, so entry 3 is _characters[2]. A name in the model that isn't in the list
    // also shows as None.
    if (PanelWidgets::Choice("##character", chosen, names))
        ChangeCharacter(chosen ? std::optional(_characters.at(chosen - 1)) : std::nullopt);
    if (chosen == 0)
        return;
    ImGui::SameLine();
    if (ImGui::Button("Configure"))
        ShowConfiguration(_characters.at(chosen - 1));
    // Starts after the first id: a level with one id gets no line here, and one with three gets
    // two.
    for (std::size_t i = 1; i < _model.CharacterIds.size(); i++)
        ImGui::TextDisabled("and %s, until another one is chosen", _model.CharacterIds[i].c_str());
}
}
