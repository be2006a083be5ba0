/*
 * Loads the view of each character in turn and hands it to the container and the top panel. Each
 * load runs inside Attempt, and the next one starts when it is over.
 */
#include "round/characters/level_characters_controller.h"

#include "engine/tasks/waits.h"
#include "level/characters/i_character_view.h"
#include "round/characters/i_spine_animated_character.h"

#include <fmt/format.h>

namespace velmora
{
Task<> LevelCharactersController::InitializeAsync(CancellationToken token)
{
    // Without characters the panel stays where it is.
    if (!_characters.empty())
        _topPanel.ChangePanelPosition();
    // One who can't come keeps nobody from playing.
    for (auto* character : _characters)
        co_await Attempt(fmt::format("{} comes to the level", EnumName(character->Id)),
                         ShowAsync(character->Id, token));
}

Task<> LevelCharactersController::ShowAsync(CharacterId id, CancellationToken token)
{
    auto viewTemplate = _config.TryGetViewTemplate(id);
    if (!viewTemplate)
        throw std::invalid_argument(fmt::format("No view template to show character, Id=\"{}\"", EnumName(id)));
    auto instance = InstantiateAsync(*viewTemplate);
    auto view = co_await WaitFor(instance.Done(), token);
    // Both interfaces of the view are bound under the character's id, which is how RatController
    // asks for Reze's. It takes them as Lazy, since they are bound only here, after loading.
    _container.BindInstance(Ref(view->Require<ICharacterView>())).Id(id);
    _container.BindInstance(Ref(view->Require<ISpineAnimatedCharacter>())).Id(id);
    _topPanel.AddCharacterView(*view);
}
}
