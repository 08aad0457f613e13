#include "platform/desktop/CurlHttp.h"

#include "platform/desktop/DiskFiles.h"

#include <curl/curl.h>

#include <algorithm>
#include <cstdio>

namespace platform {

namespace {

// A player who waits hears nothing else, so a silent server is given up soon.
constexpr long connectSeconds = 10;
constexpr long silentSeconds = 15;

} // namespace

struct CurlHttp::Transfer {
    Transfer(HttpRequest request, Done done, Progress progress)
        : request(std::move(request)), done(std::move(done)), progress(std::move(progress))
    {
    }

    ~Transfer()
    {
        curl_easy_cleanup(easy);
        curl_slist_free_all(headers);
        curl_mime_free(form);
        closePart();
        std::error_code ignored;
        if (!part.empty())
            std::filesystem::remove(part, ignored);
    }

    // Gives what is wrong with the request, or nothing.
    std::string prepare(const DiskFiles& files);

    bool openPart()
    {
        std::error_code error;
        std::filesystem::create_directories(part.parent_path(), error);
        file = std::fopen(part.c_str(), "wb");
        return file != nullptr;
    }

    bool closePart() { return !file || std::fclose(std::exchange(file, nullptr)) == 0; }

    bool keepPart()
    {
        if ((!file && !openPart()) || !closePart()) // a reply without a body is an empty file
            return false;
        std::error_code error;
        std::filesystem::rename(part, target, error);
        return !error;
    }

    static std::size_t receive(char* data, std::size_t, std::size_t size, void* context)
    {
        auto& transfer = *static_cast<Transfer*>(context);
        transfer.received += std::int64_t(size);
        if (transfer.received > transfer.request.largest)
            return 0;
        if (transfer.part.empty()) {
            transfer.body.append(data, size);
            return size;
        }
        return transfer.file || transfer.openPart() ? std::fwrite(data, 1, size, transfer.file) : 0;
    }

    static int measure(void* context, curl_off_t toReceive, curl_off_t received, curl_off_t toSend, curl_off_t sent)
    {
        auto& transfer = *static_cast<Transfer*>(context);
        if (transfer.form)
            transfer.percent = toSend > 0 ? static_cast<int>(sent * 100 / toSend) : 0;
        else
            transfer.percent = toReceive > 0 ? static_cast<int>(received * 100 / toReceive) : 0;
        return 0;
    }

    HttpRequest request;
    Done done;
    Progress progress;
    CURL* easy = curl_easy_init();
    curl_slist* headers = nullptr;
    curl_mime* form = nullptr;
    std::filesystem::path target;
    std::filesystem::path part; // grows beside the target
    std::FILE* file = nullptr;
    std::string body;
    std::int64_t received = 0;
    int percent = 0;
    int toldPercent = 0;
};

std::string CurlHttp::Transfer::prepare(const DiskFiles& files)
{
    const bool isSecure = request.url.starts_with("https:");
    curl_easy_setopt(easy, CURLOPT_PRIVATE, this);
    curl_easy_setopt(easy, CURLOPT_URL, request.url.c_str());
    curl_easy_setopt(easy, CURLOPT_PATH_AS_IS, 1L);
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, isSecure ? "https" : "http,https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L); // else the frame waits for a name server that is silent
    curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT, connectSeconds);
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_TIME, silentSeconds);
    curl_easy_setopt(easy, CURLOPT_TIMEOUT, long(request.longest));
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, receive);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(easy, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(easy, CURLOPT_XFERINFOFUNCTION, measure);
    curl_easy_setopt(easy, CURLOPT_XFERINFODATA, this);

    for (const auto& [name, value] : request.headers)
        headers = curl_slist_append(headers, (name + ": " + value).c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);

    if (!request.uploadPath.empty()) {
        const auto source = files.writable(request.uploadPath);
        if (!source)
            return "the file to upload lies outside the writable folder";
        form = curl_mime_init(easy);
        curl_mimepart* field = curl_mime_addpart(form);
        curl_mime_name(field, request.uploadField.c_str());
        if (curl_mime_filedata(field, source->c_str()) != CURLE_OK)
            return "the file to upload cannot be read";
        curl_easy_setopt(easy, CURLOPT_MIMEPOST, form);
    } else if (request.method == HttpMethod::Post) {
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
        curl_easy_setopt(easy, CURLOPT_POSTFIELDS, request.body.c_str());
    }

    if (!request.savePath.empty()) {
        const auto place = files.writable(request.savePath);
        if (!place)
            return "the file to save lies outside the writable folder";
        target = part = *place;
        part += "." + std::to_string(reinterpret_cast<std::uintptr_t>(this)) + ".part"; // two may load the same file
    }
    return {};
}

CurlHttp::CurlHttp(const DiskFiles& files) : files(files), multi(curl_multi_init())
{
    curl_multi_setopt(multi, CURLMOPT_MAX_HOST_CONNECTIONS, 6L);
}

CurlHttp::~CurlHttp()
{
    for (const auto& transfer : transfers)
        curl_multi_remove_handle(multi, transfer->easy);
    transfers.clear();
    curl_multi_cleanup(multi);
}

void CurlHttp::start(HttpRequest request, Done done, Progress progress)
{
    const auto transfer = std::make_shared<Transfer>(std::move(request), std::move(done), std::move(progress));
    const std::string refusal = transfer->prepare(files);
    if (refusal.empty()) {
        transfers.push_back(transfer);
        curl_multi_add_handle(multi, transfer->easy);
    } else if (transfer->done) {
        answers.push_back([transfer, refusal] { transfer->done({.error = refusal}); });
    }
}

void CurlHttp::poll()
{
    int running = 0;
    curl_multi_perform(multi, &running);
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
        CURL* easy = message->easy_handle;
        finish(easy, message->data.result);
    }
    for (const auto& transfer : transfers) {
        if (transfer->progress && std::exchange(transfer->toldPercent, transfer->percent) != transfer->percent)
            answers.push_back([transfer, percent = transfer->percent] { transfer->progress(percent); });
    }
    // Each answer is taken off first: it may start new requests, or throw.
    while (!answers.empty()) {
        const std::function<void()> answer = std::move(answers.front());
        answers.pop_front();
        answer();
    }
}

void CurlHttp::finish(void* easy, int result)
{
    const auto found = std::ranges::find(transfers, easy, [](const auto& transfer) { return transfer->easy; });
    const std::shared_ptr<Transfer> transfer = *found;
    transfers.erase(found);
    curl_multi_remove_handle(multi, easy);

    HttpReply reply;
    if (result == CURLE_OK) {
        long status = 0;
        curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
        const bool isWanted = status >= 200 && status < 300; // an error page is no download
        if (isWanted && !transfer->part.empty() && !transfer->keepPart())
            reply.error = "the file cannot be written";
        else
            reply = {.status = static_cast<int>(status), .body = std::move(transfer->body)};
    } else {
        reply.error = curl_easy_strerror(static_cast<CURLcode>(result));
    }
    if (transfer->done)
        answers.push_back([transfer, reply = std::move(reply)] { transfer->done(reply); });
}

} // namespace platform
