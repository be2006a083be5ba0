/*
 * Builds the options of a console page from a feature's own getters and setters. The console's
 * values come as std::int64_t, double, std::string or bool, so each getter is wrapped to give one
 * of these and each setter to take it back to the feature's type. Getters and setters are copied
 * into the option and run later, so what they capture has to outlive the page's options.
 */
#pragma once

#include "engine/base/enum_names.h"
#include "engine/console/console.h"
#include "engine/container/lifecycle.h"
#include "foundation/values/balance.h"
#include "game.h"

namespace velmora
{
// A page of the developers' console (--console, then F1). List its options and bind it: it is there while its
// container lives.
//
//     class LarderDebugOptions : public BaseDebugOptionsModel
//     {
//         std::vector<ConsoleOption> ConsoleOptions() override
//         {
//             return {Number("Larder", "Apples", [this] { return _larder.Apples(); },
//                            [this](int apples) { _larder.SetApples(apples); }),
//                     Button("Larder", "Empty", [this] { _larder.Empty(); })};
//         }
class BaseDebugOptionsModel : public IConsolePage, public IInitializable
{
public:
    void Initialize() override { Console::AddPage(*this); }

protected:
    template <class Get, class Set>
    static ConsoleOption Number(std::string category, std::string name, Get get, Set set)
    {
        // The braces in std::int64_t{get()} refuse a narrowing conversion: a getter that returns a
        // float doesn't compile here and belongs in Decimal. On the way back the value passes
        // through AsBalance before the feature sees it.
        return {.category = std::move(category),
                .name = std::move(name),
                .get = [get] { return std::int64_t{get()}; },
                .set = [set](auto& value) { set(AsBalance(std::get<std::int64_t>(value))); },
                .min = 0};
    }
    // One that may be below 0.
    template <class Get, class Set>
    static ConsoleOption SignedNumber(std::string category, std::string name, Get get, Set set)
    {
        auto option = Number(std::move(category), std::move(name), std::move(get), std::move(set));
        // Only the lower bound differs from Number; values still reach the setter through
        // AsBalance.
        option.min = std::numeric_limits<int>::min();
        return option;
    }
    template <class Get, class Set>
    static ConsoleOption Decimal(std::string category, std::string name, Get get, Set set)
    {
        // A float widens to double without loss, but the setter narrows again: 0.1 entered as a
        // double arrives as the float nearest to it. No lower bound is set.
        return {.category = std::move(category),
                .name = std::move(name),
                .get = [get] { return double{get()}; },
                .set = [set](auto& value) { set(static_cast<float>(std::get<double>(value))); }};
    }
    template <class Get, class Set>
    static ConsoleOption Text(std::string category, std::string name, Get get, Set set)
    {
        // The explicit conversion also takes getters that return a const char* or a
        // std::string_view.
        return {.category = std::move(category),
                .name = std::move(name),
                .get = [get] { return std::string(get()); },
                .set = [set](auto& value) { set(std::get<std::string>(value)); }};
    }
    template <class Get>
    static ConsoleOption ReadOnly(std::string category, std::string name, Get get)
    {
        // Without a setter the option can only show its value.
        return {.category = std::move(category), .name = std::move(name), .get = [get] { return std::string(get()); }};
    }
    template <class Get, class Set>
    static ConsoleOption Switch(std::string category, std::string name, Get get, Set set)
    {
        // The braces keep numbers out: a getter that returns an int doesn't compile.
        return {.category = std::move(category),
                .name = std::move(name),
                .get = [get] { return bool{get()}; },
                .set = [set](auto& value) { set(std::get<bool>(value)); }};
    }
    // One of an enumeration's values.
    template <class Get, class Set, class E = std::invoke_result_t<Get>>
    static ConsoleOption Choice(std::string category, std::string name, Get get, Set set)
    {
        // E is deduced from what the getter returns, so the getter has to return the enumeration
        // itself, not its number. The casts are needed because a scoped enumeration doesn't
        // convert to an integer implicitly.
        ConsoleOption option{.category = std::move(category),
                             .name = std::move(name),
                             .get = [get] { return static_cast<std::int64_t>(get()); },
                             .set = [set](auto& value) { set(static_cast<E>(std::get<std::int64_t>(value))); }};
        // Gaps in the numbering are skipped: with 1, 2 and 5 named, 3 and 4 are not offered.
        for (int i = EnumRange<E>::Min; i <= EnumRange<E>::Max; i++)
            if (IsNamed(static_cast<E>(i)))
                option.choices.emplace_back(i, EnumName(static_cast<E>(i)));
        return option;
    }
    static ConsoleOption Button(std::string category, std::string name, std::function<void()> press)
    {
        // An action has no value, so neither get nor set is filled.
        return {.category = std::move(category), .name = std::move(name), .press = std::move(press)};
    }
};
}
