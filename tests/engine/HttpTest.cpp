/*
 * Sends real HTTP requests to a small server on another thread of the same process and compares
 * how each one ends. The fixture has the server listening before a test's body begins and joins
 * its thread afterwards. No game loop runs here, so the tests raise the input phase of a frame
 * themselves until a request says that it is done. Result, code, body and error text are read only
 * after that.
 */
#include "engine/platform/Http.h"

#include <gmock/gmock.h>
#include <httplib.h>

#include <thread>

#include "engine/time/Frame.h"

using namespace Engine;
using namespace std::chrono_literals;

namespace {

/// A server on this machine, with an answer for each path that the tests ask for.
class HttpTest : public testing::Test {
protected:
    HttpTest() {
        server.Get("/hello", [](const httplib::Request& request, httplib::Response& response) {
            response.set_content("hello " + request.get_param_value("name"), "text/plain");
        });
        server.Get("/large", [this](const httplib::Request&, httplib::Response& response) {
            response.set_content(large, "application/octet-stream");
        });
        server.Get("/moved", [](const httplib::Request&, httplib::Response& response) {
            response.set_redirect("/hello?name=there");
        });
        // Holds its answer back until `closing` is set, so while the server runs, a request for
        // this path ends only by its own timeout or by an abort.
        server.Get("/slow", [this](const httplib::Request&, httplib::Response&) {
            while (!closing) std::this_thread::sleep_for(1ms);
        });
        server.Put("/store", [this](const httplib::Request& request, httplib::Response& response) {
            response.set_content(request.body == large ? "stored" : "damaged", "text/plain");
        });
        server.Delete("/store", [](const httplib::Request&, httplib::Response& response) {
            response.status = 500;
            response.set_content("not yours", "text/plain");
        });
        server.set_keep_alive_max_count(1);  // or stopping waits for connections that nobody uses any more
        // Binding comes before the thread starts, so Address() knows the port and nothing writes
        // it while the server runs.
        port = server.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::sleep_for(1ms);
    }

    ~HttpTest() override { CloseServer(); }

    // `closing` has to be set first: the handler of /slow leaves its loop only then, and join()
    // would wait for it without end. A test may call this before the destructor does, hence the
    // question whether the thread can still be joined.
    void CloseServer() {
        closing = true;
        server.stop();
        if (thread.joinable()) thread.join();
    }

    std::string Address(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port) + path; }

    static void RunFramesUntilDone(const Http::Request& request) {
        // The limit turns a request that never ends into a failure instead of a hanging run. The
        // ASSERT below leaves only this function, so the caller's own checks still run.
        const auto limit = std::chrono::steady_clock::now() + 20s;
        while (!request->IsDone() && std::chrono::steady_clock::now() < limit) {
            Frame::At(Phase::Input).Raise();
            std::this_thread::sleep_for(1ms);
        }
        ASSERT_TRUE(request->IsDone());
    }

    /// Every byte value, and far more than fits into one frame.
    const std::string large = [] {
        std::string bytes(20'000'000, '\0');
        // 31 is odd, so each block of 256 bytes holds every value once. The second term shifts the
        // next block by one: byte 0 is 0, byte 256 is 1.
        for (std::size_t i = 0; i < bytes.size(); ++i) bytes[i] = char(i * 31 + i / 256);
        return bytes;
    }();
    httplib::Server server;
    std::thread thread;
    std::atomic<bool> closing = false;
    int port = 0;
};

TEST_F(HttpTest, TellsHowARequestEnded) {
    const struct {
        Http::Request request;
        HttpResult result;
        int code;
        std::string body;
    } cases[] = {
        {Http::Get(Address("/hello?name=" + Http::Escape("Анна & Co"))), HttpResult::Success, 200, "hello Анна & Co"},
        {Http::Get(Address("/moved")), HttpResult::Success, 200, "hello there"},
        {Http::Get(Address("/large")), HttpResult::Success, 200, large},
        {Http::Put(Address("/store"), large), HttpResult::Success, 200, "stored"},
        {Http::Delete(Address("/store")), HttpResult::ProtocolError, 500, "not yours"},
        {Http::Get(Address("/nothing here")), HttpResult::ConnectionError, 0, ""},
        {Http::Get(Address("/nothing")), HttpResult::ProtocolError, 404, ""},
        {Http::Get("file:///etc/hostname"), HttpResult::ConnectionError, 0, ""},
        {Http::TestConnection("127.0.0.1:" + std::to_string(port)), HttpResult::Success, 0, ""},
    };
    for (const auto& [request, result, code, body] : cases) {
        SCOPED_TRACE(request->Method() + " " + request->Address());
        RunFramesUntilDone(request);
        EXPECT_EQ(request->Result(), result);
        EXPECT_EQ(request->ResponseCode(), code);
        // Compared outside of EXPECT_EQ, which would print both bodies, up to 20 MB each, on a
        // failure.
        EXPECT_TRUE(request->Body() == body) << request->Body().substr(0, 100);
        EXPECT_EQ(request->ErrorText().empty(), result == HttpResult::Success) << request->ErrorText();
    }
}

TEST_F(HttpTest, FailsWhenNobodyAnswers) {
    const Http::Request late = Http::Get(Address("/slow"), 0.1);
    RunFramesUntilDone(late);
    EXPECT_TRUE(late->HasNetworkError());
    EXPECT_THAT(late->ErrorText(), testing::HasSubstr("Timeout"));

    CloseServer();
    for (const Http::Request& refused :
         {Http::Get(Address("/hello")), Http::TestConnection("127.0.0.1:" + std::to_string(port))}) {
        RunFramesUntilDone(refused);
        EXPECT_TRUE(refused->HasNetworkError());
        EXPECT_EQ(refused->ResponseCode(), 0);
    }
}

TEST_F(HttpTest, EndsOnceAlsoWhenAbortedInsideANotice) {
    const Http::Request slow = Http::Get(Address("/slow"));
    const Http::Request quick = Http::Get(Address("/hello"));
    int ends = 0;
    // Aborting a request inside its own notice must not raise that notice again; `ends` would then
    // pass 1.
    slow->Completed
        .Subscribe([&](HttpRequest& request) {
            ++ends;
            request.Abort();
        })
        .KeepForever();
    quick->Completed
        .Subscribe([&](HttpRequest&) {
            // This ends `slow` while the notice of `quick` is still running. The exception after
            // it must not leave the frame, or the test would end here.
            slow->Abort();
            throw std::runtime_error("a listener fails");
        })
        .KeepForever();
    RunFramesUntilDone(quick);
    EXPECT_TRUE(slow->HasNetworkError());
    EXPECT_EQ(slow->ErrorText(), "aborted");
    for (int frame = 0; frame < 5; ++frame) Frame::At(Phase::Input).Raise();
    EXPECT_EQ(ends, 1);
}

TEST(Http, EscapesAsFormsDo) {
    // A space becomes '+', so a real plus has to become %2B. The é is two bytes in UTF-8 and gives
    // two escapes.
    EXPECT_EQ(Http::Escape("a b+c/é~_-."), "a+b%2Bc%2F%C3%A9%7E_-.");
}

}  // namespace
