#pragma once

#include "config/tables/cells.h"
#include "engine/tasks/task.h"
#include "engine/widgets/label.h"
#include "engine/widgets/toggle.h"
#include "ui/windows/base_window.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
struct GameSettingsPopupProperties : WindowProperties
{
    bool SoundsEnabled = true;
    bool MusicEnabled = true;
    std::string UserId;
    velmora::AppVersion AppVersion;
};

// The game's settings: music and sounds, and what support asks for. Levels and the lobby have buttons of their own on
// it.
class GameSettingsPopup : public BaseWindow
{
public:
    static void Describe(Fields<GameSettingsPopup>& fields);

    Event<bool> SoundsToggleSwitched; // whether they are heard now
    Event<bool> MusicToggleSwitched;
    Event<> CopyUserIdButtonClicked;

    // A note floats up that the id was copied, unless one does so already.
    void ShowIdCopied();

protected:
    void Awake() override;
    void AddListeners() override;
    void RemoveListeners() override;
    void OnPropertiesSet() override;

private:
    Task<> FloatIdCopiedAsync();

    // On while there is silence.
    Ref<Toggle> _soundMuteToggle;
    Ref<Toggle> _musicMuteToggle;
    Ref<Button> _copyUserIdButton;
    Ref<Label> _userIdLabel;
    Ref<Label> _appVersionLabel;
    Ref<SceneObject> _idCopiedFloatingLabel;
    float _idCopiedLabelFloatStartY = 0;
    float _idCopiedLabelFloatEndY = 0;
};

// In a level, with the way out.
class LevelGameSettingsPopup : public GameSettingsPopup
{
public:
    static constexpr const char* Id = ScreenIds::LevelGameSettingsPopup;
    static void Describe(Fields<LevelGameSettingsPopup>& fields);

    Button& HomeButton() const { return *_homeButton; }

private:
    Ref<Button> _homeButton;
};
}
