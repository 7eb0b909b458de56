#pragma once

#include <httplib.h>

#include <chrono>
#include <mutex>
#include <string>
#include <thread>
#include <utility>
#include <vector>

/// Gives the same answer to every question, and remembers them.
class FakeServer {
public:
    FakeServer() {
        const auto respond = [this](const httplib::Request& request, httplib::Response& response) {
            const std::scoped_lock lock(mutex);
            questions.push_back(request.target);
            response.status = status;
            response.set_content(answer, "text/plain");
        };
        server.Get("/.*", respond);
        server.Delete("/.*", respond);
        server.set_keep_alive_max_count(1);  // or stopping waits for connections that nobody uses any more
        port = server.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    ~FakeServer() {
        server.stop();
        thread.join();
    }

    int Port() const { return port; }
    void SetAnswer(std::string text, int code = 200) {
        const std::scoped_lock lock(mutex);
        answer = std::move(text);
        status = code;
    }
    /// The addresses asked for since the last call, without the host.
    std::vector<std::string> TakeQuestions() {
        const std::scoped_lock lock(mutex);
        return std::exchange(questions, {});
    }

private:
    std::mutex mutex;
    std::string answer;
    int status = 200;
    std::vector<std::string> questions;
    httplib::Server server;
    std::thread thread;
    int port = 0;
};
