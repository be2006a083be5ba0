#include "round/settings/game_settings_popup.h"

#include "engine/tweens/tweens.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<GameSettingsPopup> GameSettingsPopupRegistered;
const RegisterComponent<LevelGameSettingsPopup> LevelGameSettingsPopupRegistered;
constexpr float IdCopiedSeconds = 1.2f;
}

void GameSettingsPopup::Describe(Fields<GameSettingsPopup>& fields)
{
    fields.Of<BaseWindow>()("soundMuteToggle", &GameSettingsPopup::_soundMuteToggle);
    fields("musicMuteToggle", &GameSettingsPopup::_musicMuteToggle);
    fields("copyUserIdButton", &GameSettingsPopup::_copyUserIdButton)("userIdLabel", &GameSettingsPopup::_userIdLabel);
    fields("appVersionLabel", &GameSettingsPopup::_appVersionLabel);
    fields("idCopiedFloatingLabel", &GameSettingsPopup::_idCopiedFloatingLabel);
    fields("idCopiedLabelFloatEndY", &GameSettingsPopup::_idCopiedLabelFloatEndY);
}

void LevelGameSettingsPopup::Describe(Fields<LevelGameSettingsPopup>& fields)
{
    fields.Of<GameSettingsPopup>()("homeButton", &LevelGameSettingsPopup::_homeButton);
}

void GameSettingsPopup::Awake()
{
    BaseWindow::Awake();
    _idCopiedLabelFloatStartY = _idCopiedFloatingLabel->AnchoredPosition().y;
    _idCopiedFloatingLabel->SetActive(false);
}

void GameSettingsPopup::AddListeners()
{
    BaseWindow::AddListeners();
    _soundMuteToggle->ValueChanged.Add(this, [this](bool isMuted) { SoundsToggleSwitched(!isMuted); });
    _musicMuteToggle->ValueChanged.Add(this, [this](bool isMuted) { MusicToggleSwitched(!isMuted); });
    _copyUserIdButton->Clicked.Add(this, [this] { CopyUserIdButtonClicked(); });
}

void GameSettingsPopup::RemoveListeners()
{
    _soundMuteToggle->ValueChanged.Remove(this);
    _musicMuteToggle->ValueChanged.Remove(this);
    _copyUserIdButton->Clicked.Remove(this);
    BaseWindow::RemoveListeners();
}

void GameSettingsPopup::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    auto* properties = WindowProperties<GameSettingsPopupProperties>();
    if (!properties)
        return;
    _soundMuteToggle->SetOnSilently(!properties->SoundsEnabled);
    _musicMuteToggle->SetOnSilently(!properties->MusicEnabled);
    _userIdLabel->SetText("Your ID: " + properties->UserId);
    _appVersionLabel->SetText(fmt::format("Version: {}", properties->AppVersion.ToString()));
}

void GameSettingsPopup::ShowIdCopied()
{
    if (!_idCopiedFloatingLabel->IsActiveSelf())
        Forget(FloatIdCopiedAsync());
}

Task<> GameSettingsPopup::FloatIdCopiedAsync()
{
    auto& label = *_idCopiedFloatingLabel;
    Disposable hide([&label] { label.SetActive(false); });
    label.SetActive(true);
    label.SetAnchoredPosition({label.AnchoredPosition().x, _idCopiedLabelFloatStartY});
    co_await MoveY(label, _idCopiedLabelFloatEndY, IdCopiedSeconds, Space::Anchored)
        .Ease(Ease::OutCubic)
        .AsTask(label.Token());
}
}
