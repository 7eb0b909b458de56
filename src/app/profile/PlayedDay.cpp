#include "app/profile/PlayedDay.h"

#include "app/profile/PlayerRecord.h"
#include "app/profile/Profile.h"
#include "core/storage/SaveBatch.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

void PlayedDay::Check() {
    SessionInfo& session = Profile::Session();
    if (session.LastSession().Date() >= DateTime::Now().Date()) return;
    {
        const SaveBatch batch;  // or a game that is killed in between would count the day again
        session.SetLastSession(DateTime::Now());
        PlayerRecord::Current().countPlayedDay();
        session.OnNewDayDidStart();
        Profile::OnChanged();
    }
    Began().Raise();
}

Event<>& PlayedDay::Began() {
    static FirstUse<Event<>> began;
    return began;
}

}  // namespace Vrumble
