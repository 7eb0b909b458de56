/*
 * Runs the calls that designers bound to an event. Each call looks up its operation by name when
 * it is made and again at every invocation, then picks an argument: a bound object, parsed JSON or
 * the event's own value. The list access at the end lets type tables walk and resize the calls
 * without knowing the event's arguments.
 */
#include "engine/events/EventList.h"

#include "engine/base/Error.h"
#include "engine/types/Json.h"
#include "engine/types/Scratch.h"

namespace Engine {
namespace {

// The pointer must be that of an EventListBase. Constness is dropped because counting gets a const
// list and the other accessors a mutable one.
std::vector<BoundCall>& CallsOf(const void* eventList) {
    return static_cast<EventListBase*>(const_cast<void*>(eventList))->calls;
}

}  // namespace

DEFINE_TYPE(BoundCall, FIELDS(target, operation, argumentJson, argumentObject))

BoundCall::BoundCall(Object* target, std::string operation, std::string argumentJson)
    : target(target), operation(std::move(operation)), argumentJson(std::move(argumentJson)) {
    void* object = nullptr;
    const OperationInfo* found = Find(object);
    if (!found) {
        throw DataError("there is no operation '" + this->operation + "'" +
                        (target ? " of a " + std::string(target->GetType().name) : ""));
    }
    if (this->argumentJson.empty()) return;
    if (!found->argument) throw DataError(this->operation + " takes no argument");
    // Parsing now makes unfitting JSON fail here and not at the first event, and keeps the result
    // for later calls.
    Argument(found->argument());
}

const OperationInfo* BoundCall::Find(void*& object) const {
    if (Object* living = target) {
        const TypeInfo& type = living->GetType();
        object = type.fromObject(living);
        return type.FindOperation(operation, object);
    }
    // Without a living target only a static operation can be found: "Door.Open" is split at its
    // first dot into type and operation. A name without a dot, as a call on a vanished target has,
    // finds nothing.
    const std::size_t dot = operation.find('.');
    if (dot == std::string::npos) return nullptr;
    const TypeInfo* type = FindType(std::string_view(operation).substr(0, dot));
    const OperationInfo* found =
        type ? type->FindOperation(std::string_view(operation).substr(dot + 1), object) : nullptr;
    return found && found->isStatic ? found : nullptr;
}

const void* BoundCall::Argument(const TypeInfo& type) const {
    // The parsed value is reused as long as the type is the same; the JSON isn't compared.
    if (!argument || &argument->Type() != &type) {
        const auto parsed = std::make_shared<Scratch>(type);
        if (!argumentJson.empty()) PlainJson::Read(argumentJson, type, parsed->Get());
        // Stored only after reading has succeeded, and as a new object, because copies of this
        // call may share the old one.
        argument = parsed;
    }
    return argument->Get();
}

void BoundCall::Invoke(const TypeInfo* valueType, const void* value) const {
    void* object = nullptr;
    const OperationInfo* found = Find(object);
    if (!found) return;
    if (!found->argument) return found->invoke(object, nullptr);

    const TypeInfo& type = found->argument();
    // A bound object goes before JSON, and JSON before the event's value.
    if (type.reference && argumentObject.Id() != 0) {
        const Scratch handle(type);
        type.reference->set(handle.Get(), argumentObject);
        found->invoke(object, handle.Get());
    } else if (!argumentJson.empty() || !valueType) {
        // The operation may end this call's own list.
        const std::shared_ptr<const Scratch> kept = (Argument(type), argument);
        found->invoke(object, kept->Get());
    } else if (valueType == &type) {
        found->invoke(object, value);
    } else {
        throw InvalidOperationError(operation + " takes a " + std::string(type.name) + ", but the event gives a " +
                                    std::string(valueType->name));
    }
}

constinit const ListAccess EventListBase::access{
    .element = &TypeOf<BoundCall>,
    .count = [](const void* list) { return CallsOf(list).size(); },
    .at = [](void* list, std::size_t index) -> void* { return &CallsOf(list)[index]; },
    .resize =
        [](void* list, std::size_t count) {
            // Clearing first makes every element start from its defaults; a reused one could keep
            // an argument parsed from its former JSON.
            CallsOf(list).clear();
            CallsOf(list).resize(count);
            return true;
        },
};

void EventListBase::InvokeCalls(const TypeInfo* valueType, const void* value) const {
    // Goes by index and asks for the size each time, since an operation may change the list.
    for (std::size_t i = 0; i < calls.size(); ++i) calls[i].Invoke(valueType, value);
}

}  // namespace Engine
