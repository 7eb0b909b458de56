/*
 * Gives each object an id made of a rising serial number and a table slot. The constructor takes a
 * slot and writes the id there; Expire zeroes the entry and frees the slot, so an id counts as
 * living while the table still holds it.
 */
#include "engine/scene/Object.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/scene/Handle.h"

namespace Engine {
namespace {

struct Registry {
    std::vector<ObjectId> ids;  ///< by slot; 0 where nobody lives
    std::vector<std::uint32_t> freeSlots;
    ObjectId serial = 0;
};

Registry& Objects() {
    static FirstUse<Registry> registry;
    return registry;
}

constexpr int SlotBits = 24;
static_assert(Detail::SlotMask == (ObjectId(1) << SlotBits) - 1);

}  // namespace

DEFINE_TYPE(Object)

namespace Detail {

const ObjectId* liveIds = nullptr;

void RaiseMissing(const char* typeName) {
    const std::unique_ptr<char, decltype(&std::free)> readable(abi::__cxa_demangle(typeName, nullptr, nullptr, nullptr),
                                                               std::free);
    throw NullReferenceError(std::string("the object behind a handle is gone (") +
                             (readable ? readable.get() : typeName) + ")");
}

}  // namespace Detail

Object::Object() {
    Registry& objects = Objects();
    std::uint32_t slot;
    if (objects.freeSlots.empty()) {
        slot = static_cast<std::uint32_t>(objects.ids.size());
        if (slot > Detail::SlotMask) throw InvalidOperationError("too many living objects");
        objects.ids.push_back(0);
        // Growing the table may move it, so the shared pointer is taken again; reusing a slot
        // moves nothing.
        Detail::liveIds = objects.ids.data();
    } else {
        slot = objects.freeSlots.back();
        objects.freeSlots.pop_back();
    }
    // The serial starts at 1, so no id is 0: serial 2 in slot 1 gives 33554433. A reused slot gets
    // a new serial, and ids of its former owner stop matching.
    id = ++objects.serial << SlotBits | slot;
    objects.ids[slot] = id;
}

Object::~Object() {
    Expire();
}

void Object::Expire() {
    // The destructor comes here again after an early Expire; without this the slot would be freed
    // twice.
    if (id == 0) return;
    Registry& objects = Objects();
    const auto slot = static_cast<std::uint32_t>(id & Detail::SlotMask);
    objects.ids[slot] = 0;
    objects.freeSlots.push_back(slot);
    id = 0;
}

}  // namespace Engine
