/*
 * Kills the server at random moments of an upload and checks that every ride it confirmed is still
 * in its database after a restart. Each round restarts the server and sends one ride. The last
 * ride that failed has to stay in NetworkDebt until a connection check sends it.
 */
#include <random>
#include <set>

#include "OnlineTest.h"
#include "ServerProcess.h"
#include "app/online/NetworkDebt.h"
#include "app/online/Networker.h"
#include "server/Database.h"

using namespace Vrumble;
using std::chrono::steady_clock;

namespace {

class LongServerKillsTest : public OnlineTest {
protected:
    /// Uploads a ride, and kills the server that much later, if the answer isn't there before. True when it came.
    bool SendScore(std::int64_t points, steady_clock::duration killAfter) {
        bool wasAnswered = false;
        bool isDone = false;
        Networker::SendScore<std::string>(
            points, [&](const auto& answer) { wasAnswered = answer.IsSuccess(); }, 2)
            .Subscribe({{}, {}, [&] { isDone = true; }})
            .KeepForever();
        const auto killAt = steady_clock::now() + killAfter;
        // Ends with the request, not with the kill, as a killed upload still has to fail first.
        // Kill does nothing on later passes.
        while (!isDone) {
            Frame::Run(0.001);
            if (steady_clock::now() >= killAt) server.Kill();
        }
        return wasAnswered;
    }

    std::set<std::int64_t> StoredRides() {
        std::set<std::int64_t> rides;
        Server::Database database(server.Folder() / "scores.db");
        for (auto rows = database.Ask("SELECT points FROM rides"); rows.Next();) rides.insert(rows.Integer(0));
        return rides;
    }

    ServerProcess server;
};

TEST_F(LongServerKillsTest, NoAnsweredRideIsLostAndTheLastUnansweredOneIsSentLater) {
    // How long an upload takes depends on the disk. Kills come before, during and after.
    const auto start = steady_clock::now();
    ASSERT_TRUE(SendScore(1, std::chrono::seconds(20)));
    const steady_clock::duration usual = steady_clock::now() - start;
    std::mt19937 random(7);
    // Up to twice the usual time, so kills also come after the answer: an upload of 40 ms gives
    // delays from 0 to 80 ms.
    std::uniform_int_distribution<steady_clock::rep> delay(0, usual.count() * 2);

    std::set<std::int64_t> answered = {1};
    std::int64_t lastFailed = 0;
    for (std::int64_t points = 2; points <= 200; ++points) {
        server.Kill();
        server.Start();
        if (SendScore(points, steady_clock::duration(delay(random)))) {
            answered.insert(points);
        } else {
            // A later success doesn't clear the debt: if ride 5 fails and ride 6 is answered, 5 is
            // still expected.
            lastFailed = points;
        }
        EXPECT_EQ(NetworkDebt::Current().LastScoreFailedToSend(), lastFailed);
    }
    server.Kill();
    server.Start();
    std::printf("%zu of 200 rides were answered\n", answered.size());
    ASSERT_GT(lastFailed, 0);
    // Both sets are sorted, as includes requires. More rides may be stored than answered, since a
    // kill can fall between saving and answering.
    EXPECT_TRUE(std::ranges::includes(StoredRides(), answered));

    Finish(Networker::CheckInternetConnection([](bool isOnline) { EXPECT_TRUE(isOnline); }));
    RunUntil([] { return NetworkDebt::Current().LastScoreFailedToSend() == 0; });
    EXPECT_TRUE(StoredRides().contains(lastFailed));
}

}  // namespace
