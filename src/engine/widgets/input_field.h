#pragma once

#include "engine/widgets/control.h"

#include <string>

namespace engine
{
enum class Key : std::int16_t;
class Label;

// A line that the player writes into: a name, an address, a number. A tap begins to write; Return or a tap elsewhere
// ends it, and Tab goes on to the next field beside it.
class InputField : public Control, public IPointerClickHandler
{
public:
    enum class Kind : std::uint8_t
    {
        Any,
        WholeNumber,
        Number,
        Password // shows dots
    };

    static void Describe(Fields<InputField>& fields);
    InputField()
        : Control(1)
    {
    }

    Event<std::string> TextChanged; // with each letter, and when another text is set
    Event<std::string> EditEnded;

    const std::string& Text() const { return _text; }
    void SetText(std::string text);
    void SetTextSilently(std::string text);

    // The one that gets what is typed now, if any.
    static InputField* Focused();
    void Focus();
    void Unfocus();

    void OnPointerClick(const PointerEvent& event) override;
    void EndDraw(Painter& painter) override;

protected:
    void Awake() override { Show(); }
    void Update() override;
    void OnDisable() override;

private:
    void Show();
    void Type(std::string_view text);
    void Edit(std::u32string text, std::size_t caret);
    bool Accepts(char32_t character) const;
    bool IsStruck(Key key);
    void FocusNext();

    std::string _text;
    Kind _kind = Kind::Any;
    std::size_t _limit = 0; // in letters; 0 for none
    Ref<Label> _label;
    Ref<SceneObject> _placeholder; // shown while nothing is written

    std::size_t _caret = 0; // letters before it
    float _heldFor = 0;     // the key that is held down
    float _blink = 0;
    long _reachedAt = -1; // the frame in which Tab led here: what was typed in it is the other field's
};
}
