/*
 * Spreads one news item over the widgets of a template. SetNewsInstance writes texts, picture,
 * film and timer, and then matches components to displays. It can run repeatedly on the same view,
 * so toggles are set to on or off anew and displays without a match are switched off. The film's
 * state comes by two ways: read at each call, and reported by the player when a film starts.
 */
#include "framework/liveops/news/view/NewsInstanceView.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "engine/video/VideoPlayer.h"
#include "framework/liveops/news/view/ANewsComponentDisplay.h"
#include "framework/liveops/news/view/NewsTimerInfoView.h"
#include "framework/ui/sprites/DynamicSpriteDisplay.h"

namespace Qorv {

REGISTER_TYPE(NewsInstanceView);

void NewsInstanceView::Describe(TypeBuilder<NewsInstanceView>& type) {
    using Self = NewsInstanceView;
    type.Base<AViewBehaviour>();
    type.Field("MainImageDisplay", &Self::MainImageDisplay_);
    type.Field("ShowVideoIfPossible", &Self::ShowVideoIfPossible_);
    type.Field("VideoPlayer", &Self::VideoPlayer_);
    type.Field("IsVideoNewsToggle", &Self::IsVideoNewsToggle_);
    type.Field("IsNewToggle", &Self::IsNewToggle_);
    type.Field("Title", &Self::Title_);
    type.Field("ShortDescription", &Self::ShortDescription_);
    type.Field("Description", &Self::Description_);
    type.Field("TimerView", &Self::TimerView_);
    type.Field("Displays", &Self::Displays_);
}

void NewsInstanceView::OnCreate() {
    AViewBehaviour::OnCreate();
    if (VideoPlayer_) VideoPlayer_->OnStarted().AddListener(Bind<&NewsInstanceView::OnVideoStarted>(this));
}

// The item must not be null, as it is read without a check.
void NewsInstanceView::SetNewsInstance(const Ref<NewsInstance>& newsInstance) {
    if (Title_) Title_->Content(newsInstance->GetTitle());
    if (Description_) Description_->Content(newsInstance->GetTextContent());
    if (ShortDescription_) ShortDescription_->Content(newsInstance->GetShortTextContent());
    if (IsNewToggle_) IsNewToggle_->State(!newsInstance->HasBeenOpened());
    if (MainImageDisplay_) MainImageDisplay_->SetDynamicSprite(newsInstance->MainGraphic());
    // Needs both the template's flag and a player, so a template can hold a player and still show
    // the picture alone.
    if (ShowVideoIfPossible_ && VideoPlayer_) ShowVideo(*newsInstance);
    if (TimerView_) TimerView_->SetNews(newsInstance);
    ShowComponents(newsInstance);
}

// The player takes an empty address for a stop. It tells of a film's start only once.
void NewsInstanceView::ShowVideo(const NewsInstance& newsInstance) {
    VideoPlayer_->Url(newsInstance.VideoUrl());
    VideoPlayer_->Play();
    // Reading the state here covers a film that already runs, for which no new start is reported;
    // it also switches the toggle off when there is no picture yet.
    if (IsVideoNewsToggle_) IsVideoNewsToggle_->State(VideoPlayer_->HasPicture());
}

void NewsInstanceView::OnVideoStarted() {
    // Covers a film whose picture comes after ShowVideo has returned.
    if (IsVideoNewsToggle_) IsVideoNewsToggle_->State(true);
}

// Goes by display, not by component: two components of one kind show just the first in a display,
// and a component that no display fits isn't shown.
void NewsInstanceView::ShowComponents(const Ref<NewsInstance>& newsInstance) {
    for (const Ref<ANewsComponentDisplay>& display : Displays_) {
        if (!display) continue;
        const auto found = std::ranges::find_if(
            newsInstance->Components(), [&](const auto& component) { return display->CanDisplayComponent(component); });
        // Components must refer to the same list at both calls, or the place found couldn't be
        // compared with the end.
        const bool isFound = found != newsInstance->Components().end();
        // Must come before DisplayComponent, because ToggleEnabled clears the active component
        // even when switching on.
        display->ToggleEnabled(isFound);
        if (isFound) display->DisplayComponent(*found, newsInstance);
    }
}

} // namespace Qorv
