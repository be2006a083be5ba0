#pragma once

#include "engine/events/event.h"
#include "engine/tasks/task.h"

#include <memory>
#include <string>

namespace engine
{
class Container;

// Says what a scene's container provides. A component of the scene, with authored fields, or a class registered with
// RegisterNamed<IInstaller, T>; the scene's file lists them in the order in which they run. Each is given what those
// before it bound.
class IInstaller
{
public:
    virtual ~IInstaller() = default;
    virtual void InstallBindings(Container& container) = 0;
};

// The game's scenes: one at a time, on top of the project scene, which stays for the whole run. A scene is a file,
// assets/scenes/NAME.json:
//
//     {
//         "installers": ["LevelFileInstaller", "/Installers"],   // by name, or all of an object
//         "runs": false,                                         // loaded only; Run() is called when all is ready
//         "objects": [ ... ]                                     // as in templates
//     }
class SceneManager
{
public:
    // A scene on its way. Progress goes from 0 to 1.
    class Load
    {
    public:
        float Progress() const { return _state->progress; }
        Task<> Done() const { return _state->done.Task(); }

    private:
        friend class SceneManager;
        struct State
        {
            std::string name;
            float progress = 0;
            CompletionSource<> done;
        };
        std::shared_ptr<State> _state = std::make_shared<State>();
    };

    // Its objects and its container's services outlive the others.
    static void OpenProject(const std::string& name = "Project");
    // Takes the place of the current scene when the frame has unwound. That one is torn down wholly first: its
    // services are disposed, then its objects destroyed. When the new one can't be loaded, the old one stays.
    static Load LoadScene(std::string name);
    static bool IsChanging();
    // Builds the scene's container and wakes its objects, unless that has happened.
    static void Run();
    // Empty when there is none.
    static std::string ActiveName();
    // Ends every scene: the program closes, or a test is over.
    static void CloseAll();

    // A container is about to be filled: what is bound here comes before its installers' defaults.
    static inline Event<const std::string&, Container&> Installing;

    // ---- What the loop calls
    static void Tick();
    static void ChangeScene();
};
}
