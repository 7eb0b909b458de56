#pragma once

#include "ui/framework/windows/LOG_UIEVENT.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Vrumble {

/// A window that tells analytics when it opens and closes, and what is clicked in it.
class EventableWindow : public SimpleWindow {
    DECLARE_TYPE(EventableWindow)
public:
    virtual void Log_EventClick(const std::string& buttonName, const Services::Values& aParams = {});

protected:
    EventableWindow() = default;

private:
    void NoteShowing(bool isShowing) override;

    bool isOpen = false;  ///< as far as analytics know
};

/// A window that shows what it is given.
template <class TWindowArgs>
class ParametricWindow : public EventableWindow {
    REFLECT_CLASS(ParametricWindow, BASES(EventableWindow))

    virtual void Init(TWindowArgs args) = 0;
    virtual void Show(TWindowArgs args) { Init(std::move(args)); }

protected:
    ParametricWindow() = default;
};

}  // namespace Vrumble
