/*
 * Declares the gallery's pages as functions of one shape: each takes the page to fill and the
 * words to use. windowsPage is defined in Windows.cpp, the others in Pages.cpp.
 */
#pragma once

#include "Page.h"
#include "Words.h"

void buttonsPage(Page& page, const Words& words);
void choicesPage(Page& page, const Words& words);
void barsPage(Page& page, const Words& words);
void textsPage(Page& page, const Words& words);
void rowsPage(Page& page, const Words& words);
void groupsPage(Page& page, const Words& words);
void othersPage(Page& page, const Words& words);
void panelPage(Page& page, const Words& words);
void headersPage(Page& page, const Words& words);
void alertPage(Page& page, const Words& words);
void longAlertPage(Page& page, const Words& words);
void calloutPage(Page& page, const Words& words);
void windowsPage(Page& page, const Words& words);
