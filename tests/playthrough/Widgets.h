#pragma once

/// Gives the widgets of Prefabs/UI/Widgets something to show, as the game would.
void FillWidgets();

// These play a menu with Prefabs/UI/MenuExample.

void OpenMenu();
/// By its button in the menu.
void OpenRating();
/// In front of the rating.
void AskQuestion();

// These show a mission on a canvas of their own.

void ShowMissionCard();
void PauseRide();
void AskToLeave();

/// How a ride helps players who are stuck, and warns them of police ahead.
void ShowHelp();
