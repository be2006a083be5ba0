/*
 * Keeps a line of text with a caret and turns typed characters and struck keys into changes of it.
 * Writing is shared by all fields and names the one that has the focus; Update and EndDraw do
 * their writing work for that one alone. A change runs from Type or a key through Edit to SetText,
 * which stores the text, refreshes the label and tells the listeners. The caret counts characters
 * and not bytes, so the UTF-8 text is unpacked before it is edited.
 */
#include "engine/widgets/input_field.h"

#include "engine/drawing/font.h"
#include "engine/drawing/painter.h"
#include "engine/input/input.h"
#include "engine/tasks/time.h"
#include "engine/widgets/label.h"

#include <algorithm>

namespace engine
{
namespace
{
const RegisterComponent<InputField> InputFieldRegistered;
constexpr float RepeatDelay = 0.4f; // a held key strikes again after this time,
constexpr float RepeatTime = 0.04f; // and then each time this has passed
constexpr float CaretWidth = 4;

Ref<InputField> Writing;
}

void InputField::Describe(Fields<InputField>& fields)
{
    fields.Of<Control>();
    fields("text", &InputField::_text)("kind", &InputField::_kind)("limit", &InputField::_limit);
    fields("label", &InputField::_label)("placeholder", &InputField::_placeholder);
}

InputField* InputField::Focused()
{
    return Writing.Get();
}

void InputField::Focus()
{
    if (Writing == this)
        return;
    if (Writing)
        Writing->Unfocus();
    Writing = this;
    _caret = Characters(_text).size();
    _blink = 0;
}

// And from the last one to the first.
void InputField::FocusNext()
{
    auto fields = Object().Parent() ? Object().Parent()->GetAllInChildren<InputField>() : std::vector{this};
    // This field stays in the list even if it isn't usable itself, because the search below steps
    // on from it.
    std::erase_if(fields, [this](auto* field) { return field != this && !field->IsUsable(); });
    auto after = std::ranges::find(fields, this) + 1;
    auto& next = after == fields.end() ? *fields.front() : **after;
    next.Focus();
    // The next field's Update may still run in this frame and would see the same Tab go down. The
    // stamp makes it wait for a frame, or the focus would run on.
    next._reachedAt = Time::Frame;
}

void InputField::Unfocus()
{
    if (!(Writing == this))
        return;
    // Cleared before the listeners hear of it, so that one who asks for the focused field no
    // longer gets this one.
    Writing = nullptr;
    Tell(Object().Path(), EditEnded, _text);
}

void InputField::OnDisable()
{
    Control::OnDisable();
    // A field that is switched off loses the focus without telling EditEnded.
    if (Writing == this)
        Writing = nullptr;
}

void InputField::OnPointerClick(const PointerEvent& event)
{
    if (event.button == PointerButton::Left && IsUsable())
        Focus();
}

void InputField::SetText(std::string text)
{
    if (text == _text)
        return;
    SetTextSilently(std::move(text));
    Tell(Object().Path(), TextChanged, _text);
}

void InputField::SetTextSilently(std::string text)
{
    _text = std::move(text);
    // The old caret may lie beyond the new text, so it goes to the end. Edit sets it again
    // afterwards.
    _caret = Characters(_text).size();
    Show();
}

void InputField::Show()
{
    if (_label)
    {
        std::string dots;
        // One dot for each character, not for each byte, so that the caret's number fits the dots
        // as well.
        for (std::size_t i = 0; _kind == Kind::Password && i < Characters(_text).size(); i++)
            dots += "•";
        _label->SetTags(false);
        _label->SetText(_kind == Kind::Password ? dots : _text);
    }
    if (_placeholder)
        _placeholder->SetActive(_text.empty());
}

bool InputField::Accepts(char32_t character) const
{
    if (_kind == Kind::WholeNumber || _kind == Kind::Number)
        return (character >= '0' && character <= '9') || character == '-' ||
               (_kind == Kind::Number && (character == '.' || character == ','));
    return character >= ' ' && character != 0x7F;
}

void InputField::Edit(std::u32string text, std::size_t caret)
{
    _blink = 0;
    std::string changed = Utf8(text);
    // A mere move of the caret leaves the text equal, and then no listener is told.
    if (changed != _text)
        SetText(changed);
    _caret = std::min(caret, Characters(_text).size()); // a listener may have written another text
}

void InputField::Type(std::string_view typed)
{
    auto text = Characters(_text);
    auto caret = _caret;
    // The limit is asked anew for each letter: with a limit of 5, "xyz" typed into "abc" behind
    // the "a" gives "axybc", and the "z" is dropped.
    for (char32_t character : Characters(typed))
        if (Accepts(character) && (_limit == 0 || text.size() < _limit))
            text.insert(caret++, 1, character);
    Edit(text, caret);
}

bool InputField::IsStruck(Key key)
{
    if (Input::WentDown(key))
        return _heldFor = 0, true;
    if (!Input::IsHeld(key))
        return false;
    _heldFor += Time::RealDelta;
    // The first repeat comes after 0.44 seconds. Taking off 0.04 leaves 0.4, so the next one is
    // due 0.04 seconds later, with no more than one for each call.
    if (_heldFor < RepeatDelay + RepeatTime)
        return false;
    _heldFor -= RepeatTime;
    return true;
}

void InputField::Update()
{
    Control::Update();
    if (!(Writing == this) || _reachedAt == Time::Frame)
        return;
    _blink += Time::RealDelta;
    if (!Input::TypedText().empty())
        Type(Input::TypedText());

    // Read only now, as Type may have changed both the text and the caret.
    auto text = Characters(_text);
    // Only one branch of this chain edits in a frame. Right needs no check of its own, because
    // Edit holds the caret within the text.
    if (IsStruck(Key::Backspace) && _caret > 0)
        Edit(text.erase(_caret - 1, 1), _caret - 1);
    else if (IsStruck(Key::Delete) && _caret < text.size())
        Edit(text.erase(_caret, 1), _caret);
    else if (IsStruck(Key::Left) && _caret > 0)
        Edit(text, _caret - 1);
    else if (IsStruck(Key::Right))
        Edit(text, _caret + 1);
    else if (Input::WentDown(Key::Home))
        Edit(text, 0);
    else if (Input::WentDown(Key::End))
        Edit(text, text.size());
    // Tab asks for Writing once more, since a listener to one of the edits above may have moved
    // the focus.
    if (Input::WentDown(Key::Return) || Input::WentDown(Key::KeypadEnter) || IsTouchedElsewhere())
        Unfocus();
    else if (Input::WentDown(Key::Tab) && Writing == this)
        FocusNext();
}

void InputField::EndDraw(Painter& painter)
{
    // Seen in the first half of each second. Focus and Edit set _blink to 0, so the caret shows at
    // once after a key.
    if (_label && Writing == this && std::fmod(_blink, 1.0f) < 0.5f)
    {
        Vec2 foot = _label->PenAt(_caret);
        float size = _label->Style().size;
        Rect box{foot.x, foot.y - Font::Descent * size, CaretWidth, Font::LineHeight * size};
        painter.DrawRectangle(_label->Object().World(), box, {.color = _label->Style().color});
    }
    Control::EndDraw(painter);
}
}
