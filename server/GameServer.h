#pragma once

#include <httplib.h>
#include <filesystem>
#include <functional>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

#include "server/Archive.h"
#include "server/ScoreBook.h"

namespace Server {

/// Answers everything that the game asks its servers, on this machine alone.
class GameServer {
public:
    /// Keeps all it learns in the folder.
    explicit GameServer(const std::filesystem::path& folder);

    /// False while somebody else has the port.
    bool TryBind(int port);
    /// Answers until the process ends.
    void Run();

private:
    /// Gives the content of the answer. Raises what went wrong.
    using Question = std::function<nlohmann::ordered_json(const httplib::Request&)>;

    /// The values of these parameters, in this order, are what the request's hash signs.
    void Answer(const std::string& path, std::vector<const char*> signedParameters, Question question);
    void AnswerScores();
    void AnswerLeagues();
    void AnswerAbTests();
    void AnswerFiles();

    ScoreBook scores;
    Archive archive;
    httplib::Server server;
};

}  // namespace Server
