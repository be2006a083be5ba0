/*
 * Ties the choice of a level's character to the window that configures Diz. The choice is written
 * to the model, the window is opened with the model's Diz configuration and drawn along with the
 * panel's windows, and the logger answers for the other characters.
 */
#pragma once

#include "round/characters/level_characters_config.h"
#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/panels/diz_character_configuration_window.h"
#include "tools/editor/window/editor_logger.h"
#include "tools/editor/window/editor_panel.h"

namespace velmora
{
// Who helps in the level, from its top.
class LevelCharactersPanel : public EditorPanel
{
public:
    LevelCharactersPanel(BubbleEditorModel& model, DizCharacterConfigurationWindow& diz, EditorLogger& logger);

    void ChangeCharacter(std::optional<CharacterId> character);
    // Only Diz has something to configure.
    void ShowConfiguration(CharacterId character);
    void Draw() override;
    void DrawWindows() override { _diz.Draw(); }

private:
    BubbleEditorModel& _model;
    DizCharacterConfigurationWindow& _diz;
    EditorLogger& _logger;
    std::vector<CharacterId> _characters;
};
}
