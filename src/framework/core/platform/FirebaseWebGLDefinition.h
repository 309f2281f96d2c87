/*
 * Keeps the connection values, one setup for each script, and the records for the scripts'
 * answers. A setup joins the file name fixed by its class with the host and version from the
 * asset, and Enabled says whether the script is wanted. The Describe methods decide the names used
 * in assets and JSON, so a member can be renamed without touching saved data as long as the
 * strings there stay.
 */
#pragma once
// What a browser build needs to load the analytics platform's scripts and to talk to them. No other build reads it.

#include "engine/Engine.h"

namespace Qorv {

// Its saved form is the object that the platform's start-up script takes.
struct FirebaseConnectionConfig {
    static void Describe(TypeBuilder<FirebaseConnectionConfig>& type);

    // A value that the asset leaves out stays an empty string; nothing here checks for it.
    std::string APIKey;
    std::string AuthDomain;
    std::string ProjectId;
    std::string StorageBucket;
    std::string MessagingSenderId;
    std::string AppId;
    std::string MeasurementId;
};

// One of the platform's scripts.
class AFirebaseComponentSetup {
public:
    static void Describe(TypeBuilder<AFirebaseComponentSetup>& type);

    virtual ~AFirebaseComponentSetup() = default;

    // Has to start with a slash, because Link puts none between version and name.
    virtual std::string Filename() const = 0;
    virtual bool Required() const { return false; }
    // Required overrules the asset's switch, so a required script is enabled even though Enabled_
    // starts as false.
    bool Enabled() const { return Required() || Enabled_; }
    std::string Link() const;

private:
    bool Enabled_ = false;
    // Spaces around it do no harm, since Link trims them.
    std::string Version_ = "10.1.0";
    // Has to end with a slash, because Link appends the version directly.
    std::string ScriptHost_ = "https://scripts.two-gates.test/";
};

class FirebaseCoreAppSetup : public AFirebaseComponentSetup {
public:
    static void Describe(TypeBuilder<FirebaseCoreAppSetup>& type);

    std::string Filename() const override { return "/firebase-app-compat.js"; }
    // Makes Enabled true whatever the asset says.
    bool Required() const override { return true; }
};

class FirebaseAnalyticsSetup : public AFirebaseComponentSetup {
public:
    static void Describe(TypeBuilder<FirebaseAnalyticsSetup>& type);

    std::string Filename() const override { return "/firebase-analytics-compat.js"; }
};

class FirebaseRemoteConfigSetup : public AFirebaseComponentSetup {
public:
    static void Describe(TypeBuilder<FirebaseRemoteConfigSetup>& type);

    std::string Filename() const override { return "/firebase-remote-config-compat.js"; }
};

// The accessors return references into the asset itself, so they are valid only as long as the
// asset lives.
class FirebaseWebGLDefinition : public DataAsset {
public:
    static void Describe(TypeBuilder<FirebaseWebGLDefinition>& type);

    const FirebaseConnectionConfig& ConnectionConfig() const { return ConnectionConfig_; }
    const FirebaseCoreAppSetup& CoreAppSetup() const { return CoreAppSetup_; }
    const FirebaseAnalyticsSetup& AnalyticsSetup() const { return AnalyticsSetup_; }
    const FirebaseRemoteConfigSetup& RemoteConfigSetup() const { return RemoteConfigSetup_; }

private:
    FirebaseConnectionConfig ConnectionConfig_;
    FirebaseCoreAppSetup CoreAppSetup_;
    FirebaseAnalyticsSetup AnalyticsSetup_;
    FirebaseRemoteConfigSetup RemoteConfigSetup_;
};

// The scripts answer with these two records.
struct FirebaseError {
    static void Describe(TypeBuilder<FirebaseError>& type);

    std::string code;
    std::string message;
    std::string details;
};

struct RemoteValue {
    static void Describe(TypeBuilder<RemoteValue>& type);

    std::string Source;
    // Text even where it holds a number, as in "7"; whoever reads it has to convert it.
    std::string Value;
};

} // namespace Qorv
