#include "engine/container/container.h"

#include "engine/base/log.h"

#include <fmt/format.h>

#include <map>

namespace engine
{
namespace
{
// What is being made right now, outermost first.
std::vector<const detail::Type*> making;

std::string Named(const detail::Type& type, std::string_view id)
{
    return id.empty() ? std::string(type.name) : fmt::format("{} \"{}\"", type.name, id);
}

// ", which Bar needs, which Baz needs"
std::string WhoNeedsIt(const detail::Type* receiver)
{
    std::string text;
    if (receiver && (making.empty() || making.back() != receiver))
        text = fmt::format(", which {} needs", receiver->name);
    for (auto at = making.rbegin(); at != making.rend(); ++at)
        text += fmt::format(", which {} needs", (*at)->name);
    return text;
}

// The part of an object that is a `wanted`, found as a catch clause finds the class that it names.
void* PartOf(const detail::Given& given, const std::type_info& wanted)
{
    void* object = given.whole;
    return wanted.__do_catch(given.wholeType, &object, 1) ? object : nullptr;
}

template <class Action>
void LogErrors(std::string_view what, std::string_view who, Action action)
{
    try
    {
        action();
    }
    catch (...)
    {
        LogError("{} {}: {}", what, who, Describe(std::current_exception()));
    }
}
}

namespace detail
{
static auto& NamedClasses()
{
    static std::map<std::pair<const Type*, std::string>, NamedClass, std::less<>> classes;
    return classes;
}

void NamedClass::Register(const Type& interface, std::string name, NamedClass named)
{
    NamedClasses().emplace(std::pair(&interface, std::move(name)), named);
}

const NamedClass& NamedClass::Find(const Type& interface, std::string_view name)
{
    if (auto at = NamedClasses().find(std::pair(&interface, std::string(name))); at != NamedClasses().end())
        return at->second;
    throw ContainerError(fmt::format("There is no {} named \"{}\"", interface.name, name));
}

Making::Making(const Type& type)
{
    making.push_back(&type);
}

Making::~Making()
{
    making.pop_back();
}

Given* Request::TakeGiven(const Type& type, const std::type_info* info) const
{
    for (auto& value : given)
        if (!value.taken && value.type == &type)
            return value.taken = true, &value;
    if (info)
        for (auto& value : given)
            if (!value.taken && value.wholeType)
                if (void* part = PartOf(value, *info))
                {
                    value.object = part;
                    value.taken = true;
                    return &value;
                }
    return nullptr;
}

void* Request::FindOrNull(const Type& type, const std::type_info* info) const
{
    if (auto* value = TakeGiven(type, info))
        return value->object;
    auto entry = container.Find(type, id, receiver);
    return entry.record ? container.Get(entry) : nullptr;
}

void* Request::Find(const Type& type, const std::type_info* info) const
{
    if (void* object = FindOrNull(type, info))
        return object;
    throw ContainerError(
        fmt::format("Nothing in {} provides {}{}", container.Path(), Named(type, id), WhoNeedsIt(receiver)));
}

std::vector<void*> Request::FindAll(const Type& type) const
{
    std::vector<void*> objects;
    container.FindAll(type, id, receiver, objects);
    return objects;
}

void Request::ExpectAllTaken() const
{
    for (auto& value : given)
        if (!value.taken)
            throw ContainerError(
                fmt::format("{} was given a {} that its constructor doesn't take", receiver->name, value.type->name));
}

bool BindingRecord::IsFor(const Type* receiver) const
{
    return receivers.empty() || std::ranges::count(receivers, receiver);
}

// It stays where it is: somebody may be walking through the bindings.
bool BindingRecord::IsUnbound() const
{
    return contracts.empty() && !decorated.type;
}

bool BindingRecord::TakesPart() const
{
    return !isTransient && (installPrivate || made->initializable || made->tickable || made->disposable);
}

BindingBase::BindingBase(Container& container, const Class& made)
    : _container(container)
    , _record(std::make_unique<BindingRecord>(&made))
{
}

void BindingBase::SetObject(std::shared_ptr<void> object)
{
    if (object.use_count() == 0)
        _record->borrowedLife = FindLife(object.get());
    _record->make = [object = std::move(object)](Container&) { return object; };
}

void BindingBase::AddContract(const Contract& contract)
{
    _record->contracts.push_back(contract);
}

BindingBase::~BindingBase()
{
    _container.Add(std::move(_record));
}
}

Container::Container(std::string name, Container* parent)
    : _name(std::move(name))
    , _parent(parent)
    , _lifetime(parent ? CancellationSource({parent->Token()}) : CancellationSource())
{
    BindInstance(std::ref(*this))._record->isBuiltIn = true;
    BindInstance(Token())._record->isBuiltIn = true;
}

std::shared_ptr<Container> Container::Create(std::string name, std::shared_ptr<Container> parent)
{
    std::shared_ptr<Container> container(new Container(std::move(name), parent.get()));
    container->_self = container;
    if (parent)
        for (auto& record : parent->_records)
            if (record->isCopied && !record->IsUnbound())
            {
                auto copy = std::make_unique<Record>(*record);
                copy->object = nullptr;
                copy->privateContainer = nullptr;
                copy->isBeingMade = copy->isInitialized = copy->isMoved = false;
                container->Add(std::move(copy));
            }
    container->_parentsOwner = std::move(parent);
    return container;
}

Container::~Container()
{
    Dispose();
    while (!_objects.empty())
        _objects.pop_back();
}

std::string Container::Path() const
{
    return _parent ? fmt::format("{} > {}", _parent->Path(), _name) : _name;
}

void Container::Add(std::unique_ptr<Record> record)
{
    auto& contracts = record->contracts;
    if (contracts.empty() && !record->decorated.type)
        contracts.push_back({record->made->type, [](void* object) { return object; }});
    if (record->onlyIfFree && Has(record->freeContract ? *record->freeContract : *contracts.front().type, record->id))
        return;
    if (!record->isMoved)
    {
        for (auto& [type, cast] : contracts)
        {
            auto& entries = _entries[type];
            if (std::ranges::none_of(entries, [&](auto& entry) { return entry.record == record.get(); }))
                entries.push_back({this, record.get(), cast});
        }
        if (record->decorated.type)
            _decorators[record->decorated.type].push_back(record.get());
    }
    _records.push_back(std::move(record));
}

void Container::Unbind(const detail::Type& type)
{
    for (auto& entry : _entries[&type])
        std::erase_if(entry.record->contracts, [&](auto& contract) { return contract.type == &type; });
    _entries.erase(&type);
    _decorators.erase(&type);
}

bool Container::Has(const detail::Type& type, const std::string& id) const
{
    return Find(type, id, nullptr).record;
}

// The nearest container that has a binding for it decides; there, one meant for this receiver comes first.
Container::Entry Container::Find(const detail::Type& type, std::string_view id, const detail::Type* receiver) const
{
    if (auto at = _decorators.find(&type); at != _decorators.end())
    {
        auto& decorators = at->second;
        auto asking = std::ranges::find(decorators, receiver, [](Record* record) { return record->made->type; });
        if (asking != decorators.begin())
        {
            auto* record = *std::prev(asking);
            return {const_cast<Container*>(this), record, record->decorated.cast};
        }
    }

    Entry best{};
    int bestRank = 0;
    bool isClear = true;
    if (auto at = _entries.find(&type); at != _entries.end())
        for (auto& entry : at->second)
        {
            auto& [container, record, cast] = entry;
            if (record->id != id || !record->IsFor(receiver))
                continue;
            int rank = record->isBuiltIn ? 1 : record->receivers.empty() ? 2 : 3;
            isClear = rank != bestRank && (rank > bestRank || isClear);
            if (rank > bestRank)
                best = entry, bestRank = rank;
        }
    if (!isClear)
        throw ContainerError(fmt::format("{} provides several {}{}", _name, Named(type, id), WhoNeedsIt(receiver)));
    if (best.record || !_parent)
        return best;
    return _parent->Find(type, id, receiver);
}

void Container::FindAll(const detail::Type& type, std::string_view id, const detail::Type* receiver,
                        std::vector<void*>& objects)
{
    if (_parent)
        _parent->FindAll(type, id, receiver, objects);
    auto at = _entries.find(&type);
    if (at == _entries.end())
        return;
    auto entries = at->second; // making one may bind more
    for (auto& entry : entries)
        if (entry.record->id == id && entry.record->IsFor(receiver))
            objects.push_back(Get(entry));
}

void* Container::Get(const Entry& entry)
{
    auto& [container, record, cast] = entry;
    if (record->borrowedLife && !record->borrowedLife->alive)
        throw ContainerError(fmt::format("{} was destroyed before {}", record->made->type->name, container->_name));
    return cast(record->object ? record->object : container->MakeObject(*record));
}

std::shared_ptr<void> Container::Construct(const detail::Class& made, std::span<detail::Given> given)
{
    detail::Request request{*this, made.type, given};
    detail::Making making(*made.type);
    auto object = MakeWith(
        made.size, made.alignment, _self, [&](void* memory) { return made.construct(request, memory); }, made.destroy);
    request.ExpectAllTaken();
    return object;
}

void* Container::MakeObject(Record& record)
{
    if (record.isBeingMade)
    {
        std::string chain;
        for (auto at = std::ranges::find(making, record.made->type); at != making.end(); ++at)
            chain += fmt::format("{}{}", (*at)->name, chain.empty() ? " needs " : ", which needs ");
        throw ContainerError(fmt::format("{}{} again. Let one of them take a Lazy<>", chain, record.made->type->name));
    }
    if (!record.make && !record.installPrivate && !record.made->construct)
        throw ContainerError(fmt::format("{} has no constructor that the container can call{}", record.made->type->name,
                                         WhoNeedsIt(nullptr)));

    struct Guard
    {
        bool& flag;
        ~Guard() { flag = false; }
    } guard{record.isBeingMade = true};
    auto given = record.given;
    auto object = record.make             ? record.make(*this)
                  : record.installPrivate ? MakePrivately(record)
                                          : Construct(*record.made, given);
    if (!object)
        throw ContainerError(fmt::format("The function that makes {} returned nothing", record.made->type->name));
    record.isBorrowed = object.use_count() == 0;
    if (record.isBorrowed)
        record.borrowedLife = FindLife(object.get());
    _objects.push_back(object);
    if (record.isTransient)
        return object.get();
    record.object = object.get();
    if (_isRunning)
        Initialize(record);
    return record.object;
}

std::shared_ptr<void> Container::MakePrivately(Record& record)
{
    auto name = fmt::format("{} of {}", record.made->type->name, _name);
    std::shared_ptr<Container> container(new Container(std::move(name), this));
    container->_self = std::shared_ptr<Container>(_self.lock(), container.get());
    record.installPrivate(*container);
    record.privateContainer = container.get();
    return std::shared_ptr<void>(container, detail::Request{*container}.Find(*record.made->type));
}

void Container::Initialize(Record& record)
{
    if (record.isInitialized || record.isBorrowed || !record.object)
        return;
    record.isInitialized = true;
    LogErrors("Starting", record.made->type->name,
              [&]
              {
                  if (record.privateContainer)
                      record.privateContainer->Run();
                  else if (record.made->initializable)
                      record.made->initializable(record.object)->Initialize();
                  if (record.privateContainer || record.made->tickable)
                      _ticking.insert(std::ranges::upper_bound(_ticking, record.order, {}, &Record::order), &record);
              });
}

std::vector<Container::Record*> Container::InOrder() const
{
    std::vector<Record*> records;
    for (auto& record : _records)
        records.push_back(record.get());
    std::ranges::stable_sort(records, {}, &Record::order);
    return records;
}

void Container::Run()
{
    for (std::size_t i = 0; i < _records.size(); i++) // making one may bind more
    {
        auto& record = *_records[i];
        if (!record.isMoved && !record.IsUnbound() && !record.object && (record.isEager || record.TakesPart()))
            LogErrors("Making", record.made->type->name, [&] { MakeObject(record); });
    }
    _isRunning = true;
    for (auto* record : InOrder())
        Initialize(*record);
}

void Container::Tick()
{
    auto ticking = _ticking;
    for (auto* record : ticking)
        if (ended)
            return;
        else if (record->privateContainer)
            record->privateContainer->Tick();
        else
            LogErrors("Ticking", record->made->type->name, [&] { record->made->tickable(record->object)->Tick(); });
}

void Container::Dispose()
{
    if (ended)
        return;
    ended = true;
    _lifetime.Cancel();
    auto records = InOrder();
    for (auto at = records.rbegin(); at != records.rend(); ++at)
    {
        auto& record = **at;
        if (record.privateContainer)
            record.privateContainer->Dispose();
        else if (record.object && record.made->disposable && !record.isBorrowed)
            LogErrors("Disposing", record.made->type->name, [&] { record.made->disposable(record.object)->Dispose(); });
        if (auto life = record.object ? FindLife(record.object) : nullptr; life && life->home.lock().get() == this)
            life->alive = false;
    }
    // Tasks may keep them in memory, but nobody's events reach them any more.
    for (auto& object : _objects)
        if (auto life = FindLife(object.get()); life && life->home.lock().get() == this)
            life->alive = false;
}
}
