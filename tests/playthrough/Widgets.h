#pragma once

/// Gives the widgets of Prefabs/UI/Widgets something to show, as the game would.
void FillWidgets();

// The following functions play a menu with Prefabs/UI/MenuExample.

void OpenMenu();
/// Opens the rating by its button in the menu.
void OpenRating();
/// Asks in front of the rating.
void AskQuestion();

// The following functions show a mission on a canvas of their own.

void ShowMissionCard();
void PauseRide();
void AskToLeave();

/// How a ride helps players who are stuck, and warns them of police ahead.
void ShowHelp();
