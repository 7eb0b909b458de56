/*
 * Finds the lowest damage coefficient among a car's touching colliders, beginning with the first
 * contact's and comparing the others within the limit. A collider without an entry counts as 1, so
 * it beats a neighbour with 1.5 but loses to one with 0.5.
 */
#include "core/physics/ColliderCoefficients.h"

#include "engine/base/Format.h"
#include "engine/time/Stopwatch.h"

namespace Vrumble {

float ColliderCoefficients::GetColliderDmgCoeff(const Collider* collider) const {
    const auto found = collider ? map->find(collider->Id()) : map->end();
    return found == map->end() ? 1 : found->second;
}

float ColliderCoefficients::GetCoefficient(const Collision& collision) {
    // Also protects the access to the first contact below. The message of the previous call stays
    // as it was.
    if (map->empty() || collision.contacts.empty()) return 1;
    Stopwatch watch;
    const auto lap = [&watch] {
        const std::int64_t ticks = watch.ElapsedTicks();
        watch.Restart();
        return ticks;
    };

    watch.Start();
    const std::span<const Contact> contacts = FirstContacts(collision, contactLimit);
    const std::int64_t contactsTime = lap();
    const Collider* main = collision.contacts[0].own;
    float result = GetColliderDmgCoeff(main);
    const std::int64_t firstTime = lap();
    for (const Contact& contact : contacts) {
        const Collider* each = contact.own;
        if (each == main) continue;
        const float coefficient = GetColliderDmgCoeff(each);
        // On a tie the earlier collider stays the one named in the message.
        if (coefficient >= result) continue;
        result = coefficient;
        main = each;
    }
    const std::int64_t othersTime = lap();
    message = Format("gct: {0:0,0} (tc: {1}), ast: {2:0,0}, cct: {3:0,0} (result: {4} -- {5})", contactsTime,
                     contactLimit, firstTime, othersTime, result, main ? main->Name() : std::string());
    watch.Restart();
    message += Format(", clear time: {0:0,0}", lap());
    return result;
}

}  // namespace Vrumble
