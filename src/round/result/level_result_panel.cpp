#include "round/result/level_result_panel.h"

#include "engine/tasks/waits.h"
#include "engine/tweens/tweens.h"
#include "engine/widgets/canvas_group.h"

namespace velmora
{
namespace
{
const RegisterComponent<LevelResultPanel> LevelResultPanelRegistered;
constexpr float AppearSeconds = 0.35f;
}

void LevelResultPanel::Describe(Fields<LevelResultPanel>& fields)
{
    fields("backdrop", &LevelResultPanel::_backdrop)("popup", &LevelResultPanel::_popup)(
        "title", &LevelResultPanel::_title)("text", &LevelResultPanel::_text)("button", &LevelResultPanel::_button)(
        "buttonText", &LevelResultPanel::_buttonText);
}

Task<> LevelResultPanel::ShowAsync(Words words, CancellationToken token)
{
    _title->SetText(words.title);
    _text->SetText(words.text);
    _buttonText->SetText(words.button);
    _backdrop->SetActive(true);
    Fade(*_backdrop->Get<CanvasGroup>(), 1, AppearSeconds);
    _popup->SetActive(true);
    _popup->SetLocalScale(0.6f);
    Scale(*_popup, 1, AppearSeconds).Ease(Ease::OutBack);
    co_await WaitForEvent(_button->Clicked, token);
}
}
