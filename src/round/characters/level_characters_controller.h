/*
 * Declares the initializer that shows a level's characters. InitializeAsync walks the models and
 * calls ShowAsync for each, which takes the template name from the config.
 */
#pragma once

#include "engine/container/async_initializable.h"
#include "engine/scene/asset_handle.h"
#include "round/characters/level_characters_config.h"
#include "round/top_panel/level_top_panel_presenter.h"

namespace velmora
{
// Seats the characters of a level on its top panel, before the level begins.
class LevelCharactersController : public IAsyncInitializable
{
public:
    LevelCharactersController(Container& container, All<LevelCharacterModel> characters,
                              const LevelCharactersConfig& config, LevelTopPanelPresenter& topPanel)
        : _container(container)
        , _characters(std::move(characters))
        , _config(config)
        , _topPanel(topPanel)
    {
    }
    Task<> InitializeAsync(CancellationToken token) override;

private:
    Task<> ShowAsync(CharacterId id, CancellationToken token);

    // Written to as well: ShowAsync binds each loaded view here.
    Container& _container;
    All<LevelCharacterModel> _characters;
    // Held by reference like the container and the panel, so all three must outlive this
    // controller.
    const LevelCharactersConfig& _config;
    LevelTopPanelPresenter& _topPanel;
};
}
