/*
 * Shows a lesson's title, text and picture from the properties it is given. The picture is created
 * from a template and belongs to the popup, which destroys it before the next one comes and when
 * the popup is disabled.
 */
#include "tutorials/tutorial_popup.h"

namespace velmora
{
namespace
{
const RegisterComponent<TutorialPopup> TutorialPopupRegistered;
}

void TutorialPopup::Describe(Fields<TutorialPopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("container", &TutorialPopup::_container);
    fields("titleLabel", &TutorialPopup::_titleLabel);
    fields("textLabel", &TutorialPopup::_textLabel);
}

void TutorialPopup::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    auto* lesson = WindowProperties<TutorialPopupProps>();
    if (!lesson)
        return;
    // Properties may be set more than once, and without this the earlier picture would stay beside
    // the new one.
    ClearContent();
    _titleLabel->SetText(lesson->TitleText);
    _textLabel->SetText(lesson->TutorialText);
    _textLabel->Object().SetActive(!lesson->TutorialText.empty());
    // Without a picture the container is switched off, as the text label is for an empty text.
    _container->SetActive(static_cast<bool>(lesson->TutorialImageSceneObject));
    if (lesson->TutorialImageSceneObject)
        _tutorialContent = lesson->TutorialImageSceneObject.Create(_container.Get());
}

void TutorialPopup::ClearContent()
{
    if (_titleLabel)
        _titleLabel->SetText("");
    if (_tutorialContent)
        _tutorialContent->Destroy();
    // Forgotten at once, so that a second call, such as the one from OnDisable, destroys nothing
    // twice.
    _tutorialContent = nullptr;
}
}
