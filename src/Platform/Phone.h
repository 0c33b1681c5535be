#pragma once

#include <QObject>
#include <QString>

namespace Pelmora::Platform {

// What the phone is, as its system tells.
struct DeviceFacts
{
    QString model;
    QString type = QStringLiteral("Unknown"); // "Handheld", "Console" or "Desktop"
    QString name;                             // given by its owner
    QString system;                           // such as "Android OS 14 / API-34"
    int memory = 0;                           // MB
    int graphicsMemory = 0;                   // MB
    int processors = 0;
    int processorFrequency = 0; // MHz
    int screenWidth = 0;        // pixels
    int screenHeight = 0;
    float dotsPerInch = 0;
    QString advertisingId; // empty when the player allows none
    bool limitsAdTracking = false;
    bool isTestInstall = false; // installed by its developers, not by a store
};

// What the phone does for the game at a word.
class Phone : public QObject
{
    Q_OBJECT

public:
    virtual bool isOnline() const = 0;
    virtual QString appVersion() const = 0;
    virtual QString appId() const = 0; // as the store knows it
    virtual DeviceFacts device() const = 0;

    virtual void share(const QString &text) = 0;        // opens the share sheet
    virtual void requestReview() = 0;                   // asks for a rating; the phone decides whether it does
    virtual void playHaptic(const QString &preset) = 0; // such as "LightImpact", "Success", "Failure"
    virtual void openUrl(const QString &url) = 0;       // in the program that the player has for it
    virtual void openWebView(const QString &url) = 0;   // over the whole game, until the player closes it
    virtual void openStorePage(const QString &appId) = 0;
    virtual void quit() = 0;

    // The link that opened the game, or that came since; empty when there is none. Taking it removes it.
    virtual QString takeIncomingLink() = 0;
    virtual QString incomingLink() const = 0; // leaves it there

signals:
    void linkReceived();
    void webViewHidden();
};

} // namespace Pelmora::Platform
