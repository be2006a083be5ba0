/*
 * Demangles a type's name at run time and keeps what follows the last colon: "engine::Console"
 * gives "Console".
 */
#include "engine/base/type_name.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace engine
{
std::string ClassName(const std::type_info& type)
{
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    std::string_view text = name.get();
    return std::string(text.substr(text.rfind(':') + 1));
}
}
