#pragma once
// What can end a step besides the player's tap. A wait-until listens from its registration until it is cancelled, and
// calls back at most once. If what it waits for is already so, it does that inside RegisterCallback. Its text is for
// the logs.

#include "framework/view/windows/IWindowManager.h"

namespace Qorv {

class ViewIdentifier;
class WindowDefinition;

class ATutorialWaitUntil : public Object {
public:
    static void Describe(TypeBuilder<ATutorialWaitUntil>& type);

    virtual void RegisterCallback(const Action<>& callback) = 0;
    virtual void Cancel() = 0;

protected:
    void Report() { std::exchange(callback_, {})(); }

    Action<> callback_;
};

class TutorialWaitUntilShow : public ATutorialWaitUntil {
public:
    static void Describe(TypeBuilder<TutorialWaitUntilShow>& type);

    void RegisterCallback(const Action<>& callback) override;
    void Cancel() override;
    std::string ToString() const override;

private:
    void OnShown();

    Ref<ViewIdentifier> ViewIdentifier_;
};

class TutorialWaitUntilHide : public ATutorialWaitUntil {
public:
    static void Describe(TypeBuilder<TutorialWaitUntilHide>& type);

    void RegisterCallback(const Action<>& callback) override;
    void Cancel() override;
    std::string ToString() const override;

private:
    void OnHidden() { Report(); }

    Ref<ViewIdentifier> viewIdentifier_;
};

class WaitUntilWindow : public ATutorialWaitUntil {
public:
    static void Describe(TypeBuilder<WaitUntilWindow>& type);

    void RegisterCallback(const Action<>& callback) override;
    void Cancel() override;
    std::string ToString() const override;

private:
    void OnWindowEvent(WindowEventType type, const Ref<WindowDetail>& window);

    Ref<WindowDefinition> windowDefinition_;
    bool checkAlreadyOpened_ = false;
    WindowEventType awaitingEvent_ = WindowEventType::Opening;
};

enum class ConditionConjunction { All, Any };

// Without members it never reports.
class TutorialCompoundWaitUntil : public ATutorialWaitUntil {
public:
    static void Describe(TypeBuilder<TutorialCompoundWaitUntil>& type);

    void RegisterCallback(const Action<>& callback) override;
    void Cancel() override;

private:
    void OnReported(const Ref<ATutorialWaitUntil>& member);

    ConditionConjunction Operator_ = ConditionConjunction::All;
    std::vector<Ref<ATutorialWaitUntil>> Collection_;
    int remainingCount_ = 0;
};

} // namespace Qorv
