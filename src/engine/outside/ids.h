#pragma once

#include "engine/data/json.h"

#include <array>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// Names for things that must not meet another thing's, wherever that was made.
namespace engine
{
// "0f8fad5b-d9cb-469f-a165-70867728950e". The default one is all zeros and stands for none. They are ordered as their
// texts are.
class Guid
{
public:
    constexpr Guid() = default;
    static Guid Random();
    // Capitals or not; nothing for any other text.
    static std::optional<Guid> Parse(std::string_view text);

    std::string ToText() const;
    explicit operator bool() const { return *this != Guid(); }
    auto operator<=>(const Guid&) const = default;

private:
    friend struct std::hash<Guid>;
    std::array<std::uint8_t, 16> _bytes{};
};

void FromJson(const Json& json, Guid& value);
Json ToJson(const Guid& value);

// A short one for people to read and write, of small letters, capitals and digits: "Qm4xT0cZ". Enough for files that a
// few people make.
std::string NewShortId(std::size_t length = 8);
}

template <>
struct std::hash<engine::Guid>
{
    std::size_t operator()(const engine::Guid& value) const
    {
        return std::hash<std::string_view>()({reinterpret_cast<const char*>(value._bytes.data()), value._bytes.size()});
    }
};
