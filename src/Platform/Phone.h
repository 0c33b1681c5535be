#pragma once

#include <QObject>
#include <QString>

namespace Pelmora::Platform {

// Information about the device, as reported by its system.
struct DeviceFacts
{
    QString model;
    QString type = QStringLiteral("Unknown"); // "Handheld", "Console" or "Desktop"
    QString name;                             // set by the owner
    QString system;                           // such as "Android OS 14 / API-34"
    int memory = 0;                           // MB
    int graphicsMemory = 0;                   // MB
    int processors = 0;
    int processorFrequency = 0; // MHz
    int screenWidth = 0;        // pixels
    int screenHeight = 0;
    float dotsPerInch = 0;
    QString advertisingId; // empty if the player doesn't allow it
    bool limitsAdTracking = false;
    bool isTestInstall = false; // installed by developers, not from a store
};

// Functions of the phone and its system.
class Phone : public QObject
{
    Q_OBJECT

public:
    virtual bool isOnline() const = 0;
    virtual QString appVersion() const = 0;
    virtual QString appId() const = 0; // in the store
    virtual DeviceFacts device() const = 0;

    virtual void share(const QString &text) = 0;        // opens the share sheet
    virtual void requestReview() = 0;                   // the phone decides whether to ask the player for a rating
    virtual void playHaptic(const QString &preset) = 0; // such as "LightImpact", "Success", "Failure"
    virtual void openUrl(const QString &url) = 0;       // in the player's default app
    virtual void openWebView(const QString &url) = 0;   // covers the game until the player closes it
    virtual void openStorePage(const QString &appId) = 0;
    virtual void quit() = 0;

    // Returns and removes the link that opened the game or was opened since. Empty if there is none.
    virtual QString takeIncomingLink() = 0;
    virtual QString incomingLink() const = 0; // doesn't remove it

signals:
    void linkReceived();
    void webViewHidden();
};

} // namespace Pelmora::Platform
