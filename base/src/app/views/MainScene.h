#pragma once

#include "base/src/app/models/AppUpdate.h"
#include "base/src/app/models/VersionData.h"
#include "base/src/packages/mvc/ViewBase.h"

#include <string>

// The first thing a player hears: the logo, the health advice and the trailer on a phone, the choice of the speech
// rate when he is new, then the version check and the notice. It leads to the login by itself.
class MainScene final : public ViewBase {
public:
    using ViewBase::ViewBase;

    void onEnter() override;
    void draw(platform::Canvas& canvas) const override;

    void OnSignleClick(double focusX, double focusY, int fingers) override;
    void OnSlidedUp(double focusX, double focusY, int fingers) override;
    void OnDoubleClick(double, double, int) override {}
    void OnSlidedDown(double, double, int) override {}

private:
    void setTips(const std::string& text);
    void playLogo();
    void speakAdvice();
    void playTrailer();
    void chooseRate();

    void httpNewVersion();
    void useVersion(const VersionData& data);
    bool updateClient(const VersionData& data);
    bool isOtherApp(std::int32_t verApp) const;
    void upDateBaseApp();
    void installApp(const std::string& package);
    void installFailed(const std::string& error);
    void goUpdate();
    void updated();
    void updateFailed(const std::string& message, AppUpdate::Retry retry);
    void updateProgress(int sub, std::string_view title);
    void speakNotice();
    void enterLogin();

    std::string Text_Tips;
    std::string GameNotice;
    std::string _iosUpdateUrl;
    std::optional<std::int32_t> _newResVersion;
    std::unique_ptr<AppUpdate> update;
};
