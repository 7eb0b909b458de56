#pragma once

/// Gives the widgets of Prefabs/UI/Widgets something to show, as the game would.
void FillWidgets();
