#include "platform/desktop/SecretService.h"

#include <fmt/format.h>
#include <libsecret/secret.h>

#include <utility>

namespace platform {

namespace {

// A locked keyring finds nothing by the name of a schema, so the attribute has one that no other program uses.
const SecretSchema schema{"com.qorvane.zhuolan",
                          SECRET_SCHEMA_DONT_MATCH_NAME,
                          {{"zhuolan-account", SECRET_SCHEMA_ATTRIBUTE_STRING}, {nullptr, {}}},
                          0,
                          {},
                          {},
                          {},
                          {},
                          {},
                          {},
                          {}};

} // namespace

// Asks the keyring one thing at a time, so that a digest stored and removed in one breath ends up removed. A locked
// keyring asks the player for its password first, which takes as long as he likes.
struct SecretService::Keyring : std::enable_shared_from_this<Keyring> {
    struct Task {
        std::string account;
        std::string secret;
        Found found;
        enum class Kind { Store, Lookup, Remove } kind;
    };

    explicit Keyring(Log log) : log(std::move(log)) {}

    void add(Task task)
    {
        tasks.push_back(std::move(task));
        if (tasks.size() == 1)
            startFirst();
    }

    void startFirst()
    {
        const Task& task = tasks.front();
        auto* self = new std::weak_ptr<Keyring>(weak_from_this());
        const char* account = task.account.c_str();
        if (task.kind == Task::Kind::Store) {
            const std::string label = fmt::format("{} {}", schema.name, task.account);
            secret_password_store(&schema, SECRET_COLLECTION_DEFAULT, label.c_str(), task.secret.c_str(), nullptr,
                                  finished, self, "zhuolan-account", account, nullptr);
        } else if (task.kind == Task::Kind::Lookup) {
            secret_password_lookup(&schema, nullptr, finished, self, "zhuolan-account", account, nullptr);
        } else {
            secret_password_clear(&schema, nullptr, finished, self, "zhuolan-account", account, nullptr);
        }
    }

    static void finished(GObject*, GAsyncResult* result, gpointer data)
    {
        const std::unique_ptr<std::weak_ptr<Keyring>> self(static_cast<std::weak_ptr<Keyring>*>(data));
        if (const std::shared_ptr<Keyring> keyring = self->lock())
            keyring->finishFirst(result);
    }

    void finishFirst(GAsyncResult* result)
    {
        const Task task = std::move(tasks.front());
        tasks.pop_front();
        GError* error = nullptr;
        std::optional<std::string> secret;
        if (task.kind == Task::Kind::Store) {
            secret_password_store_finish(result, &error);
        } else if (task.kind == Task::Kind::Remove) {
            secret_password_clear_finish(result, &error);
        } else if (gchar* text = secret_password_lookup_finish(result, &error)) {
            secret = text;
            secret_password_free(text);
        }
        if (error && !std::exchange(hasFailed, true))
            log(fmt::format("no keyring, so passwords last as long as the program: {}", error->message));
        g_clear_error(&error);
        if (!tasks.empty())
            startFirst();
        if (task.found)
            task.found(secret);
    }

    Log log;
    std::deque<Task> tasks;
    bool hasFailed = false;
};

SecretService::SecretService(Log log) : keyring(std::make_shared<Keyring>(std::move(log))) {}
SecretService::~SecretService() = default;

void SecretService::store(const std::string& account, const std::string& secret)
{
    known[account] = secret;
    keyring->add({.account = account, .secret = secret, .kind = Keyring::Task::Kind::Store});
}

void SecretService::lookup(const std::string& account, Found found)
{
    const auto own = known.find(account);
    if (own != known.end())
        answers.push_back([found = std::move(found), secret = own->second] { found(secret); });
    else
        keyring->add({.account = account, .found = std::move(found), .kind = Keyring::Task::Kind::Lookup});
}

void SecretService::remove(const std::string& account)
{
    known[account] = std::nullopt;
    keyring->add({.account = account, .kind = Keyring::Task::Kind::Remove});
}

void SecretService::poll()
{
    while (!answers.empty()) {
        const std::function<void()> answer = std::move(answers.front());
        answers.pop_front();
        answer();
    }
    while (g_main_context_iteration(nullptr, FALSE)) {
    }
}

} // namespace platform
