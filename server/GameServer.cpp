/*
 * Answers the game's HTTP requests on the loopback address, with scores and leagues from a
 * ScoreBook, files from an Archive and A/B tests from a table. The constructor registers the
 * handlers; TryBind must then succeed before Run begins to accept connections. A JSON question
 * goes through Answer, which checks the hash, runs the question and wraps its result in a success
 * envelope. Handlers refuse by throwing a Refusal, which Guard turns into an error answer. They
 * run on the threads of a pool, so what they share has to stand calls from several threads at
 * once.
 */
#include "server/GameServer.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <limits>
#include <nlohmann/json.hpp>

#include "core/web/Encrypter.h"
#include "engine/base/Error.h"
#include "engine/platform/PrivateSettings.h"
#include "server/AbTests.h"

namespace Server {
namespace {

using Json = nlohmann::ordered_json;
using httplib::Request;
using httplib::Response;
using Vrumble::Encrypter;

// 64 << 20 is 64 * 1,048,576 = 67,108,864. The library gets the same bound as the count in
// ReadUpload.
constexpr std::size_t LargestUpload = 64 << 20;  ///< bytes
constexpr const char* UploadPath = "/game/quellan_logs/log.php";

/// A request that can't be answered. The game knows the kinds.
struct Refusal {
    int status;
    // A bare pointer, so the text must outlive the throw, as string literals do.
    const char* errorType;
};

// Refuses a missing parameter but lets an empty one through.
std::string Text(const Request& request, const char* parameter) {
    if (!request.has_param(parameter)) throw Refusal{400, "missing parameter"};
    return request.get_param_value(parameter);
}

// The whole text must be one number: "12" and "-3" pass, while "", "12x", "+5" and anything beyond
// 64 bits are refused. Callers that can't use a negative value have to check for it.
std::int64_t Integer(const Request& request, const char* parameter) {
    const std::string text = Text(request, parameter);
    std::int64_t value = 0;
    const char* end = text.data() + text.size();
    const auto [stop, problem] = std::from_chars(text.data(), end, value);
    if (problem != std::errc() || stop != end) throw Refusal{400, "not a number"};
    return value;
}

/// The game keeps some numbers in 32 bits.
std::int32_t Narrow(std::int64_t value) {
    // Clamps the upper end: 3,000,000,000 becomes 2,147,483,647, where a bare cast would turn it
    // negative. The lower end isn't clamped, so a value must not lie below the 32-bit minimum.
    return std::int32_t(std::min<std::int64_t>(value, std::numeric_limits<std::int32_t>::max()));
}

void Send(Response& response, int status, const Json& content) {
    response.status = status;
    // Names come from players and may hold bytes that aren't valid UTF-8. By default dump throws
    // on those; with replace they become U+FFFD and the answer still goes out.
    response.set_content(content.dump(-1, ' ', false, Json::error_handler_t::replace), "application/json");
}

// The status goes out twice, as the HTTP status and as text in the body, for example 404 and
// "404". A success leaves respCode empty.
void SendError(Response& response, int status, const char* errorType) {
    Send(response, status, {{"status", "error"}, {"errorType", errorType}, {"respCode", std::to_string(status)}});
}

// Joins the values in the order of the list with nothing between them: user_id "7" and league_id
// "12" are hashed as "712". The sender must use the same order. A missing parameter ends in 400
// before the hashes are compared.
void CheckSignature(const Request& request, const std::vector<const char*>& signedParameters) {
    std::string values;
    for (const char* parameter : signedParameters) values += Text(request, parameter);
    if (Text(request, "hash") != Encrypter::ComputeMD5WithSecretKey(values)) throw Refusal{403, "wrong hash"};
}

/// Counts the bytes as they arrive, unpacked: the library limits only a length that the sender has announced.
std::string ReadUpload(const Request& request, const httplib::ContentReader& read) {
    // The library hands out multipart bodies through another overload of the reader, so this call
    // is for plain bodies.
    if (request.is_multipart_form_data()) throw Refusal{415, "not plain bytes"};
    std::string content;
    const bool isWhole = read([&](const char* bytes, std::size_t count) {
        content.append(bytes, count);
        // Returning false stops the reading, so the content passes the limit by one chunk at most.
        return content.size() <= LargestUpload;
    });
    if (!isWhole) throw Refusal{413, "too large"};
    return content;
}

/// Runs the answer, and tells the game what kept it from coming.
template <class Action>
void Guard(Response& response, Action action) {
    // Refusal isn't derived from std::exception and needs a branch of its own. It is an expected
    // answer and isn't logged. For other exceptions the text goes to stderr, and the game hears
    // just "exception".
    try {
        action();
    } catch (const Refusal& refusal) {
        SendError(response, refusal.status, refusal.errorType);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "vrumble-server: %s\n", error.what());
        SendError(response, 500, "exception");
    }
}

// Both A/B questions use this shape, abconfig in an array and abtestrequest as a single object.
Json Describe(const AbTest& test) {
    return {{"abname", test.name}, {"group", test.group}, {"status", test.isActive ? 1 : 0}};
}

}  // namespace

// The handlers registered here capture this, so the object must stay at its address while the
// server runs.
GameServer::GameServer(const std::filesystem::path& folder) : scores(folder / "scores.db"), archive(folder) {
    server.set_payload_max_length(LargestUpload);
    // A connection holds its thread until it has been idle for five seconds, and the game opens one for each question.
    server.new_task_queue = [] { return new httplib::ThreadPool(64); };
    // Anywhere else the library would read a body of any size before it finds that nobody wants it.
    server.set_pre_routing_handler([](const Request& request, Response& response) {
        // Unhandled passes the request on to the routes, where a GET for an unknown path still
        // ends in the library's own 404. Handled ends it with the answer given here.
        if (request.method == "GET" || (request.method == "PUT" && request.path == UploadPath))
            return httplib::Server::HandlerResponse::Unhandled;
        SendError(response, 404, "not found");
        return httplib::Server::HandlerResponse::Handled;
    });
    // Otherwise two servers would share a port without knowing.
    server.set_socket_options([](socket_t socket) {
        // This callback replaces the library's own socket options. On Linux, SO_REUSEADDR lets a
        // new server bind soon after an old one has ended, but not while another still listens on
        // the port.
        const int yes = 1;
        ::setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    AnswerScores();
    AnswerLeagues();
    AnswerAbTests();
    AnswerFiles();
}

bool GameServer::TryBind(int port) {
    // The library also puts the socket into the listening state here, so a connection made before
    // Run waits in the queue instead of being refused.
    return server.bind_to_port("127.0.0.1", port);
}

void GameServer::Run() {
    // Blocks the calling thread for as long as the server runs.
    server.listen_after_bind();
}

void GameServer::Answer(const std::string& path, std::vector<const char*> signedParameters, Question question) {
    server.Get("/" + path, [signedParameters = std::move(signedParameters), question = std::move(question)](
                               const Request& request, Response& response) {
        Guard(response, [&] {
            // Comes before the question, so a request with a wrong hash changes nothing.
            CheckSignature(request, signedParameters);
            // The question runs while the content is being built. If it throws, nothing has been
            // written to the response yet, and Guard's error is the whole answer.
            Send(response, 200,
                 {{"status", "success"}, {"errorType", ""}, {"response", question(request)}, {"respCode", ""}});
        });
    });
}

void GameServer::AnswerScores() {
    Answer("sendscore", {"user_id", "score", "user_name", "datetime", "app_version", "app_build"},
           [this](const Request& request) -> Json {
               Ride ride;
               ride.user = Text(request, "user_id");
               ride.name = Text(request, "user_name");
               ride.points = Integer(request, "score");
               // Checked before anything is stored, so a ride can't lower a total. Zero is
               // accepted.
               if (ride.points < 0) throw Refusal{400, "negative score"};
               ride.crashes = Integer(request, "crashes");
               ride.time = Integer(request, "datetime");
               ride.version = Text(request, "app_version");
               ride.build = Text(request, "app_build");
               ride.platform = Text(request, "platform");
               // The one parameter that may be left out. Without it the points count for the total
               // alone.
               if (request.has_param("league_id")) ride.league = Integer(request, "league_id");
               const Standing standing = scores.Add(ride);
               // Clamped for the answer only; the database keeps the full 64-bit total.
               return {{"total_score", Narrow(standing.totalScore)}, {"world_rank", Narrow(standing.place)}};
           });

    Answer("leaderboard", {"user_id"}, [this](const Request& request) -> Json {
        Json users = Json::array();
        for (const Contestant& player : scores.Leaderboard(Text(request, "user_id")))
            users.push_back({{"place", player.place},
                             {"user_name", player.name},
                             {"score", player.score},
                             {"is_player", player.isPlayer}});
        // The list is read anew for each request, so its age is the present time. A user without a
        // row in players gets the list with no is_player entry set.
        return {{"last_updated", std::time(nullptr)}, {"previousPlace", -1}, {"users", users}};
    });
}

void GameServer::AnswerLeagues() {
    Answer("getleagueid", {"user_id", "level", "endtime", "app_version"}, [this](const Request& request) -> Json {
        // Joins the player as a side effect. Asking again with the same level and endtime gives
        // the same id while the player stays in that league.
        return {{"league_id",
                 scores.JoinLeague(Text(request, "user_id"), Integer(request, "level"), Integer(request, "endtime"))}};
    });

    Answer("leagueleaderboard", {"user_id", "league_id"}, [this](const Request& request) -> Json {
        const auto table = scores.LeagueTable(Text(request, "user_id"), Integer(request, "league_id"));
        // No table means that the player isn't among the contestants, so an id that no league has
        // ends here too.
        if (!table) throw Refusal{404, "leaguenotfound"};
        // Unlike the leaderboard, this sends is_player as 1 or 0 and leaves out the place; the
        // order of the entries carries it.
        Json contestants = Json::array();
        for (const Contestant& player : *table)
            contestants.push_back(
                {{"is_player", player.isPlayer ? 1 : 0}, {"user_name", player.name}, {"score", Narrow(player.score)}});
        return contestants;
    });

    Answer("leagueskip", {"user_id", "league_id"}, [this](const Request& request) -> Json {
        scores.LeaveLeague(Text(request, "user_id"), Integer(request, "league_id"));
        // The answer doesn't tell whether the player was in the league.
        return "skipped";
    });
}

void GameServer::AnswerAbTests() {
    // All tests, whatever is asked for: players hear of new ones, and of those that have ended.
    Answer("abconfig", {"user_id"}, [](const Request&) -> Json {
        // The user's id serves the signature alone; the tests are the same for each player.
        Json tests = Json::array();
        for (const AbTest& test : AbTests) tests.push_back(Describe(test));
        return tests;
    });

    Answer("abtestrequest", {"user_id", "abname"}, [](const Request& request) -> Json {
        // The projection compares names, and the result points into the table itself. It equals
        // the end when no name matches, so it must be checked before it is read.
        const auto* test = std::ranges::find(AbTests, Text(request, "abname"), &AbTest::name);
        if (test == std::end(AbTests)) throw Refusal{404, "unknown test"};
        return Describe(*test);
    });
}

void GameServer::AnswerFiles() {
    // Doesn't use Answer, because a success sends the bytes of a zip file instead of the JSON
    // envelope. Refusals are still JSON, through Guard.
    server.Get("/getremoteconfig", [this](const Request& request, Response& response) {
        Guard(response, [&] {
            CheckSignature(request, {"branch", "lastupdate"});
            const auto bundle = archive.FindConfig(Integer(request, "branch"), Integer(request, "lastupdate"));
            if (!bundle) throw Refusal{404, "nothing new"};
            response.set_content(*bundle, "application/zip");
        });
    });

    // With a ContentReader the handler starts before the body has been read, so it can refuse an
    // upload by its parameters alone.
    server.Put(UploadPath, [this](const Request& request, Response& response, const httplib::ContentReader& read) {
        Guard(response, [&] {
            const std::string key = Engine::PrivateSettings::Get("LogUploadKey").Reveal();
            // Not the hash of CheckSignature: this one is a plain MD5 of version, amplitude_id and
            // the upload key, joined in that order.
            if (Text(request, "hash") !=
                Encrypter::ComputeMD5(Text(request, "version") + Text(request, "amplitude_id") + key))
                throw Refusal{403, "wrong hash"};
            // The body is read after the hash has matched. Arguments are evaluated before the
            // call, so an upload that is too large throws before KeepLogs runs, and no part of it
            // is kept.
            archive.KeepLogs(Text(request, "name"), ReadUpload(request, read));
            Send(response, 200, {{"status", "success"}});
        });
    });
}

}  // namespace Server
