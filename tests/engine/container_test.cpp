/*
 * Tries the dependency container from binding to disposal, with small classes whose constructors,
 * texts or diary lines show what they were given and when. The first tests look at how constructor
 * parameters are filled, the next at which binding serves, then at the wording of errors and at
 * starting, ticking, ending and freeing. Asynchronous starts, pools and running tasks follow. From
 * the lifecycle tests on, many write to one shared diary, which has to be cleared before it is
 * compared.
 */
#include "engine/container/async_initializable.h"
#include "engine/container/container.h"
#include "engine/container/pool.h"

#include "engine/base/log.h"
#include "engine/events/event.h"
#include "engine/scene/component_type.h"
#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "engine/tasks/task.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>

using namespace engine;
using testing::ElementsAre;

namespace
{
enum class Figure
{
    Cat,
    Dog
};

struct IWord
{
    virtual ~IWord() = default;
    virtual std::string Say() const = 0;
};
struct Hello : IWord
{
    std::string Say() const override { return "hello"; }
};
struct World : IWord
{
    std::string Say() const override { return "world"; }
};

// Wraps another word by reference and doesn't own it, so the inner word must live at least as
// long. Its first parameter is what a decorator receives.
struct Louder : IWord
{
    Louder(IWord& inner, std::string mark)
        : inner(inner)
        , mark(mark)
    {
    }
    std::string Say() const override { return inner.Say() + mark; }
    IWord& inner;
    std::string mark;
};

// Leaves a space after each word, the last one too, so expected texts end in a space.
std::string Said(const All<IWord>& words)
{
    std::string text;
    for (auto* word : words)
        text += word->Say() + " ";
    return text;
}

// Catches only the container's own errors. Any other exception goes through and fails the test.
template <class F>
std::string ErrorOf(F action)
{
    try
    {
        action();
    }
    catch (const ContainerError& error)
    {
        return error.what();
    }
    return "no error";
}

// ---- What a constructor asks for ----

struct Speaker
{
    // Mixes the ways to ask: by reference for what must be there, by pointer for what may be
    // missing, All for a list, WithId for a named binding and Lazy for one that is looked up
    // later. The plain values come from With.
    Speaker(const IWord& word, World* missing, All<IWord> all, std::string suffix, int count, Figure figure,
            WithId<IWord&, "last"> last, WithId<Lazy<IWord>, Figure::Dog> dog, CancellationToken token)
        : text(word.Say() + (missing ? "!" : "?") + std::to_string(all.size()) + suffix + std::to_string(count) +
               std::string(EnumName(figure)))
        , last(last)
        , dog(dog)
        , token(token)
    {
    }
    std::string text;
    IWord& last;
    Lazy<IWord> dog;
    CancellationToken token;
};

TEST(Container, GivesAConstructorWhatItAsksFor)
{
    auto container = Container::Create("Test");
    container->Bind<Hello>().As<IWord>();
    container->Bind<World>().As<IWord>().Id("last");
    container->Bind<Speaker>().With("...", 7, Figure::Dog);
    auto& speaker = container->Resolve<Speaker>();
    // World is bound only as IWord and under an id. So the pointer to World is null and gives "?",
    // and All counts just the Hello and gives 1; then come "...", 7 and Dog.
    EXPECT_EQ(speaker.text, "hello?1...7Dog");
    EXPECT_EQ(speaker.last.Say(), "world");
    EXPECT_EQ(&speaker, &container->Resolve<Speaker>()) << "one for everybody";

    EXPECT_EQ(speaker.dog.TryGet(), nullptr);
    Hello dog;
    // The Lazy was handed out before this binding existed, so it must look again when it is used.
    // The instance is bound by std::ref and stays the test's own.
    container->BindInstance(std::ref(dog)).As<IWord>().Id(Figure::Dog);
    EXPECT_EQ(&*speaker.dog, &dog) << "bound later";

    EXPECT_FALSE(speaker.token.IsCancelled());
    container->Dispose();
    EXPECT_TRUE(speaker.token.IsCancelled());
}

// Must stay incomplete until after the test below. With the full class further up, the test would
// no longer show that references and pointers to it can be injected by declaration alone.
struct Declared;
struct TakesDeclared
{
    TakesDeclared(Declared& declared, const Declared* pointer)
        : same(&declared == pointer)
    {
    }
    bool same;
};
void BindDeclared(Container& container);

TEST(Container, KnowsClassesThatAreOnlyDeclared)
{
    auto container = Container::Create("Test");
    BindDeclared(*container);
    container->Bind<TakesDeclared>();
    EXPECT_TRUE(container->Resolve<TakesDeclared>().same);
}
struct Declared
{
};
// Stands after the full class because Bind has to construct it.
void BindDeclared(Container& container)
{
    container.Bind<Declared>();
}

// Its parameters deliberately don't have the types that the factory declares: Hello comes in as
// const IWord&, and IWord as World&.
struct Row
{
    Row(Hello& concrete, IWord& base, int number, Container& container)
        : concrete(concrete)
        , base(base)
        , number(number)
        , container(container)
    {
    }
    Hello& concrete;
    IWord& base;
    int number;
    Container& container;
};
struct Labels
{
    Labels(std::string left, const std::string& right, IWord* none)
        : text(left + right + (none ? "!" : ""))
    {
    }
    std::string text;
};
struct Table
{
    explicit Table(Factory<Row, const IWord&, World&, int> rows)
        : rows(rows)
    {
    }
    Factory<Row, const IWord&, World&, int> rows;
};

TEST(Container, FactoriesMixArgumentsWithCollaborators)
{
    auto container = Container::Create("Test");
    Hello hello;
    World world;
    auto table = container->Instantiate<Table>();
    // Hello& can only take the first argument, by its actual class. As that one is then used up,
    // IWord& gets the World, although a Hello is an IWord too. The container supplies itself for
    // the last parameter.
    auto row = table->rows.Create(hello, world, 3);
    EXPECT_EQ(&row->concrete, &hello) << "given as its base class";
    EXPECT_EQ(&row->base, &world) << "given as a derived class";
    EXPECT_EQ(row->number, 3);
    EXPECT_EQ(&row->container, container.get());
    EXPECT_NE(table->rows.Create(hello, world, 3), row);
    // Both strings fit both parameters, so position decides. No IWord is bound, which leaves the
    // pointer null and adds no "!".
    EXPECT_EQ(container->Instantiate<Labels>("left", "right")->text, "leftright") << "two of one type, in order";
    // An argument that no parameter takes is an error and isn't dropped silently.
    EXPECT_EQ(ErrorOf([&] { container->Instantiate<Hello>(5); }),
              "Hello was given a int that its constructor doesn't take");
}

// Enters the class under its name while the program starts, before any test runs, which is how a
// mere text can find it below.
const RegisterNamed<IWord, Louder> RegisteredLouder;

TEST(Container, MakesWhatDataNames)
{
    auto container = Container::Create("Test");
    Hello hello;
    auto word = container->InstantiateByName<IWord>("Louder", hello, "!");
    EXPECT_EQ(word->Say(), "hello!");
    EXPECT_EQ(ErrorOf([&] { container->InstantiateByName<IWord>("Quieter"); }), "There is no IWord named \"Quieter\"");
}

struct Sign : Component
{
    // Components are made by their scene object, not by the container, so they take their
    // collaborators here instead of in a constructor.
    void Construct(IWord& word, Ref<Sign> other)
    {
        text = word.Say();
        this->other = other;
    }
    std::string text;
    Ref<Sign> other;
};
const RegisterComponent<Sign> RegisteredSign;

TEST(Container, InjectsComponentsAndForgetsDestroyedOnes)
{
    auto container = Container::Create("Test");
    container->Bind<Hello>().As<IWord>();
    Scene scene("Test");
    auto& first = SceneObject::Create("First", scene).Add<Sign>();
    container->BindInstance(Ref<Sign>(first));
    // Injects what is already in the scene. Objects added later, like the second one, get theirs
    // as they are added.
    scene.Run(container.get());
    EXPECT_EQ(first.text, "hello");
    auto& second = SceneObject::Create("Second", scene).Add<Sign>();
    EXPECT_EQ(second.other, &first);

    World word;
    // Arguments given here go before bindings: World replaces the bound Hello, and the second sign
    // replaces the first.
    container->Inject(second, Arguments(word, Ref<Sign>(second)));
    EXPECT_EQ(second.text, "world");
    EXPECT_EQ(second.other, &second);

    // This binding is never resolved while the sign lives, whereas the other has already served.
    // Both must notice that the object is gone.
    container->BindInstance(Ref<Sign>(first)).Id("unused");
    first.Object().Destroy();
    // Destroy only marks the object; it goes here.
    ObjectLoop::DestroyPending();
    for (auto* id : {"", "unused"})
        EXPECT_EQ(ErrorOf([&] { container->Resolve<Sign>(id); }), "Sign was destroyed before Test");
}

// ---- Which binding serves ----

struct First
{
    First(IWord& word)
        : word(word)
    {
    }
    IWord& word;
};
// The same as First but a type of its own, so that a binding can be meant for one and not for the
// other.
struct Second : First
{
    using First::First;
};

TEST(Container, LooksInParentsAndTellsReceiversApart)
{
    auto project = Container::Create("Project");
    project->Bind<Hello>().As<IWord>();
    project->Bind<First>();
    auto scene = Container::Create("Level", project);
    // Counts only when a Second is being made. First is bound in the project and still gets the
    // project's word.
    scene->Bind<World>().As<IWord>().OnlyFor<Second>();
    scene->Bind<Second>();
    EXPECT_EQ(scene->Resolve<First>().word.Say(), "hello");
    EXPECT_EQ(scene->Resolve<Second>().word.Say(), "world");

    scene->Bind<World>().As<IWord>();
    EXPECT_EQ(scene->Resolve<IWord>().Say(), "world");
    // Parents come first. World shows up once although it is bound twice, since the binding for
    // Second doesn't apply to a request from outside.
    EXPECT_EQ(Said(scene->ResolveAll<IWord>()), "hello world ");
    EXPECT_EQ(Said(project->ResolveAll<IWord>()), "hello ");
    EXPECT_FALSE(project->Has<Second>());
    EXPECT_TRUE(scene->Has<First>());

    // Removes the scene's bindings only, so the parent's Hello shows through again. Run must then
    // cope with their absence.
    scene->Unbind<IWord>();
    scene->Run();
    EXPECT_EQ(scene->Resolve<IWord>().Say(), "hello");
}

TEST(Container, BindsOnlyWhatIsStillFree)
{
    auto project = Container::Create("Project");
    project->Bind<Hello>().IfFree().As<IWord>();
    auto scene = Container::Create("Level", project);
    // IWord is taken in the parent, so the whole binding falls away, World itself included. IfFree
    // may stand before or after the As it judges, as these two lines show.
    scene->Bind<World>().As<IWord>().AsSelf().IfFree();
    // The id is part of what must be free: plain IWord is taken, but IWord "other" is not.
    scene->Bind<World>().Id("other").IfFree<IWord>();
    EXPECT_EQ(scene->Resolve<IWord>().Say(), "hello");
    EXPECT_FALSE(scene->Has<World>());
    EXPECT_TRUE(scene->Has<World>("other"));
}

struct Loudest : Louder
{
    using Louder::Louder;
};

TEST(Container, DecoratesWhatMayBeBoundLater)
{
    auto project = Container::Create("Project");
    auto scene = Container::Create("Level", project);
    scene->Decorate<IWord, Louder>().With("!");
    // Decorators wrap in the order they are declared, the first one innermost: "hello", then
    // "hello!", then "hello!?". They act in the scene alone, so the project's word stays plain.
    scene->Decorate<IWord, Loudest>().With("?");
    project->Bind<Hello>().As<IWord>();
    EXPECT_EQ(scene->Resolve<IWord>().Say(), "hello!?");
    EXPECT_EQ(project->Resolve<IWord>().Say(), "hello");
}

TEST(Container, MakesByFunctionAndFreshOnes)
{
    auto container = Container::Create("Test");
    World world;
    // A function may return a reference to something that lives elsewhere, as here, or a shared
    // pointer to a new object, as for First below.
    container->Bind<IWord>().From([&](Container&) -> IWord& { return world; });
    container->Bind<Hello>().Transient();
    container->Bind<First>().From([](Container& c) { return std::make_shared<Second>(c.Resolve<IWord>()); });
    EXPECT_EQ(&container->Resolve<First>().word, &world);
    EXPECT_NE(&container->Resolve<Hello>(), &container->Resolve<Hello>());
}

// ---- Errors ----

struct Hen;
// Egg and Hen need each other, a circle that no order of making can resolve.
struct Egg
{
    explicit Egg(Hen&) {}
};
struct Hen
{
    explicit Hen(Egg&) {}
};
struct Farm
{
    explicit Farm(Hen&) {}
};

TEST(Container, ErrorsNameTheWholeChain)
{
    auto project = Container::Create("Project");
    auto scene = Container::Create("Level", project);
    scene->Bind<Farm>();
    scene->Bind<Hen>();
    EXPECT_EQ(ErrorOf([&] { scene->Resolve<Farm>(); }),
              "Nothing in Project > Level provides Egg, which Hen needs, which Farm needs");
    // The failed attempt before must leave no trace, or this one would report an old chain instead
    // of the circle.
    scene->Bind<Egg>();
    EXPECT_EQ(ErrorOf([&] { scene->Resolve<Farm>(); }),
              "Hen needs Egg, which needs Hen again. Let one of them take a Lazy<>");
    scene->Bind<Hello>().As<IWord>().Id("x");
    scene->Bind<World>().As<IWord>().Id("x");
    // Two equal bindings in one container are an error when one is asked for; neither wins by
    // being later.
    EXPECT_EQ(ErrorOf([&] { scene->Resolve<IWord>("x"); }), "Level provides several IWord \"x\"");
}

// ---- Taking part ----

std::vector<std::string> diary;

template <int Number>
struct Service : IInitializable, ITickable, IDisposable
{
    ~Service() override { Note("freed"); }
    void Initialize() override
    {
        Note("starts");
        if (Number == 2)
            throw std::runtime_error("no");
    }
    void Tick() override { Note("ticks"); }
    void Dispose() override
    {
        Note("ends");
        if (Number == 2)
            throw std::runtime_error("no");
    }
    void Note(std::string what) { diary.push_back(std::to_string(Number) + " " + what); }
};

TEST(Container, StartsInOrderAndEndsInReverseAllBeforeAnyIsFreed)
{
    diary.clear();
    int errors = 0;
    LogListener listener([&](Severity severity, std::string_view) { errors += severity == Severity::Error; });
    auto container = Container::Create("Test");
    container->Bind<Service<3>>();
    container->Bind<Service<2>>();
    container->Bind<Service<1>>().Order(-1);
    // Bound by reference, it isn't the container's to run: no line with 9 may appear in the
    // comparisons below.
    Service<9> borrowed;
    container->BindInstance(std::ref(borrowed));
    EXPECT_TRUE(diary.empty());
    container->Run();
    container->Tick();
    // The order of -1 puts 1 first; the others keep the order of binding. Number 2 failed to
    // start, so it isn't ticked, but that stops nobody else.
    EXPECT_THAT(diary, ElementsAre("1 starts", "3 starts", "2 starts", "1 ticks", "3 ticks"));
    diary.clear();
    container->Bind<Service<4>>();
    // The container already runs, so a service made now is started on the spot.
    container->Resolve<Service<4>>();
    EXPECT_THAT(diary, ElementsAre("4 starts")) << "bound late";
    diary.clear();
    container->Dispose();
    container.reset();
    // Ends go backwards through the starts 1, 3, 2, 4. Frees go backwards through the bindings 3,
    // 2, 1, 4. No service is freed before the last one has ended, so one may still use another in
    // its Dispose.
    EXPECT_THAT(diary, ElementsAre("4 ends", "2 ends", "3 ends", "1 ends", "4 freed", "1 freed", "2 freed", "3 freed"));
    // One error from the start of number 2 and one from its end, both logged and not thrown.
    EXPECT_EQ(errors, 2);
}

struct Unbinder : IInitializable
{
    explicit Unbinder(Container& container)
        : container(container)
    {
    }
    // Runs first by its order of -1, while the container is in the middle of starting the others.
    // Changing the bindings must not upset that walk.
    void Initialize() override
    {
        container.Unbind<Service<1>>();
        container.Unbind<Service<5>>();
    }
    Container& container;
};

TEST(Container, MayBeUnboundFromWhileItStarts)
{
    diary.clear();
    auto container = Container::Create("Test");
    container->Bind<Unbinder>().Order(-1);
    container->Bind<Service<5>>().Transient();
    container->Bind<Service<1>>();
    container->Bind<Service<3>>();
    container->Run();
    // Service 1 was already made when it was unbound, so it still starts, yet can't be resolved
    // any more. The transient 5 has no single object to start and leaves no line.
    EXPECT_THAT(diary, ElementsAre("1 starts", "3 starts")) << "what was made goes on";
    EXPECT_EQ(container->TryResolve<Service<1>>(), nullptr);
    EXPECT_EQ(container->TryResolve<Service<5>>(), nullptr);
}

TEST(Container, RepeatsABindingInEverySubContainer)
{
    diary.clear();
    auto project = Container::Create("Project");
    // A copied binding serves here and again, with an object of its own, in each container below.
    // A moved one serves only below, so the project starts 1 but not 3.
    project->Bind<Service<1>>().CopyIntoSubContainers();
    project->Bind<Service<3>>().MoveIntoSubContainers();
    project->Run();
    EXPECT_THAT(diary, ElementsAre("1 starts"));
    auto scene = Container::Create("Level", project);
    scene->Run();
    EXPECT_THAT(diary, ElementsAre("1 starts", "1 starts", "3 starts"));
    EXPECT_NE(&project->Resolve<Service<1>>(), &scene->Resolve<Service<1>>());
    EXPECT_FALSE(project->Has<Service<3>>());
}

TEST(Container, MakesAClassInAContainerOfItsOwn)
{
    diary.clear();
    auto scene = Container::Create("Level");
    scene->Bind<Hello>().As<IWord>();
    scene->Bind<First>();
    // Second is made in an inner container, whose World goes before the outer Hello. The id tells
    // this First from the plain one, and nothing else bound inside is seen outside.
    scene->Bind<Second>().As<First>().Id("own").FromSubContainer(
        [](Container& container)
        {
            container.Bind<World>().As<IWord>();
            container.Bind<Service<5>>();
            container.Bind<Second>();
        });
    scene->Run();
    EXPECT_EQ(scene->Resolve<First>().word.Say(), "hello");
    EXPECT_EQ(scene->Resolve<First>("own").word.Say(), "world");
    scene->Tick();
    scene->Dispose();
    scene.reset();
    // Service 5 lives in the inner container, yet it is started, ticked, ended and freed along
    // with the outer one.
    EXPECT_THAT(diary, ElementsAre("5 starts", "5 ticks", "5 ends", "5 freed"));
}

// A base between the interface and the services, so that an order can be given for all of them at
// once.
struct ISlow : IAsyncInitializable
{
};
template <int Number>
struct Slow : ISlow
{
    // Writes its number when it starts and then waits until the test completes done or the token
    // is cancelled. The registration is kept in a variable because it has to last as long as the
    // wait.
    Task<> InitializeAsync(CancellationToken token) override
    {
        diary.push_back(std::to_string(Number));
        auto stop = token.Register([done = done] { done.SetCancelled(); });
        co_await done.Task();
    }
    CompletionSource<> done;
};

struct AsyncStart : testing::Test
{
    AsyncStart()
    {
        diary.clear();
        container->Bind<Slow<1>>().As<IAsyncInitializable>();
        container->Bind<Slow<2>>().As<IAsyncInitializable>();
        // Bound as itself too, so that the tests can resolve it and finish it by hand.
        container->Bind<Slow<3>>().As<IAsyncInitializable>().AsSelf();
        container->Bind<Slow<4>>().As<IAsyncInitializable>();
        container->Bind<AsyncInitializableManager>();
        // Only 3 has an order here. Those without one form a group that comes after -1 and before
        // 5.
        BindAsyncInitializableExecutionOrder<Slow<3>>(*container, -1);
    }
    std::shared_ptr<Container> container = Container::Create("Level");
};

TEST_F(AsyncStart, GoesGroupByGroupAndStopsWithTheScene)
{
    BindAsyncInitializableExecutionOrder<Slow<4>>(*container, 5);
    container->Run();
    EXPECT_THAT(diary, ElementsAre("3"));
    container->Resolve<Slow<3>>().done.SetResult();
    // Finishing 3 lets the next group go. 1 and 2 start together, neither waiting for the other,
    // and 4 would need both to finish.
    EXPECT_THAT(diary, ElementsAre("3", "1", "2"));
    // Cancels the waits of 1 and 2. Their end must not be taken for success, which would start 4.
    container->Dispose();
    EXPECT_EQ(diary.size(), 3) << "the last group never starts";
}

TEST_F(AsyncStart, GoesOnWhenAServiceFails)
{
    container->Run();
    container->Resolve<Slow<3>>().done.SetError(std::make_exception_ptr(std::runtime_error("no picture")));
    // 4 has no order in this test, so it starts with 1 and 2. The error of 3 holds nobody up.
    EXPECT_THAT(diary, ElementsAre("3", "1", "2", "4"));
}

TEST_F(AsyncStart, RefusesTwoOrdersForOneService)
{
    // The order for the base also covers Slow<3>, which already has -1. With two orders for one
    // service nothing is started at all.
    BindAsyncInitializableExecutionOrder<ISlow>(*container, 0);
    container->Run();
    EXPECT_TRUE(diary.empty());
}

struct Ball
{
    using Pool = engine::Pool<Ball, std::string>;
    explicit Ball(IWord& word) { diary.push_back("made " + word.Say()); }
    void OnSpawned(std::string name, Pool&) { diary.push_back(name); }
    void OnDespawned() { diary.push_back("back"); }
};

TEST(Pool, MakesAheadGrowsByOneAndUsesAgain)
{
    diary.clear();
    auto container = Container::Create("Test");
    container->Bind<Hello>().As<IWord>();
    // One ball is made as soon as the pool is resolved, hence "made hello" before "a". The second
    // Create finds none left and makes one more.
    container->Bind<Ball::Pool>().With(PoolSetup<Ball>{1});
    auto& pool = container->Resolve<Ball::Pool>();
    auto& first = pool.Create("a");
    auto& second = pool.Create("b");
    pool.Despawn(first);
    // Taken back twice, a ball could later be handed to two users at once.
    EXPECT_THROW(pool.Despawn(first), std::logic_error);
    EXPECT_EQ(&pool.Create("c"), &first);
    EXPECT_NE(&first, &second);
    EXPECT_THAT(diary, ElementsAre("made hello", "a", "made hello", "b", "back", "c"));
}

struct Spark : Component
{
};
const RegisterComponent<Spark> RegisteredSpark;

// For components the pool also switches their objects on and off. Spark has no OnSpawned or
// OnDespawned, so these are optional.
TEST(Pool, HidesSceneObjectsAndReplacesDestroyedOnes)
{
    auto container = Container::Create("Test");
    Scene scene("Test");
    scene.Run(container.get());
    auto& group = SceneObject::Create("Sparks", scene);
    auto make = [&](Container&) -> Ref<Spark> { return SceneObject::Create("Spark", &group).Add<Spark>(); };
    Pool<Spark> pool(*container, {1, make});
    EXPECT_FALSE(group.Child(0).IsActive());
    auto& spark = pool.Create();
    EXPECT_TRUE(spark.Object().IsActive());
    // The user may move the object elsewhere; coming back, it must return to the parent under
    // which it was made.
    spark.Object().SetParent(nullptr);
    pool.Despawn(spark);
    EXPECT_EQ(spark.Object().Parent(), &group);
    EXPECT_FALSE(spark.Object().IsActive());
    // Destroyed while it waits in the pool. The next Create must notice this and make another
    // instead of handing out a dead object.
    spark.Object().Destroy();
    ObjectLoop::DestroyPending();
    EXPECT_TRUE(pool.Create().Object().IsActive());
}

struct Worker
{
    explicit Worker(IWord& word)
        : word(word)
    {
    }
    // Takes the source by value, and completing the test's own copy still wakes it, since copies
    // share one state.
    Task<> WorkAsync(CompletionSource<> go)
    {
        co_await go.Task();
        diary.push_back(word.Say());
    }
    void OnEvent() { diary.push_back("heard"); }
    IWord& word;
};

TEST(Container, ATaskKeepsItsObjectAndAllCollaborators)
{
    diary.clear();
    Event<> event;
    CompletionSource<> go;
    // Declared outside the block so that it outlives both containers and is all that still holds
    // on to the worker.
    Task<> task;
    {
        auto project = Container::Create("Project");
        project->Bind<Hello>().As<IWord>();
        auto scene = Container::Create("Level", project);
        scene->Bind<Worker>();
        auto& worker = scene->Resolve<Worker>();
        event.Add(&worker, &Worker::OnEvent);
        task = worker.WorkAsync(go);
        scene->Dispose();
        project->Dispose();
    }
    // Raised while the suspended task still keeps the worker alive. So it is the disposal that
    // cuts off events, not the worker's end.
    event.Raise();
    go.SetResult();
    EXPECT_TRUE(task.IsSuccessful());
    EXPECT_THAT(diary, ElementsAre("hello")) << "and events no longer reach it";
}
}
