/*
 * Gathers the design tables in one object that can be passed around whole. The entries in
 * ConfigFile.cpp reach the members through member pointers, so a new table needs a member here and
 * an entry there to be loaded.
 */
#pragma once

#include "data/tables/ContentTables.h"
#include "data/tables/GoalTables.h"
#include "data/tables/SocialTables.h"
#include "data/tables/StoreTables.h"
#include "data/tables/TableGlobal.h"

/// The design tables of the game. Loading one replaces it whole, so who keeps a row keeps a copy.
struct ConfigTables {
    TableMap tableMap;
    TableBundleGamePlay tableBundleGameplay;
    TableAudio tableAudio;
    TableBundleUI tableBundleUI;
    TableLollipop tableLollipop;
    TableStore tableStore;
    TableDailyBonus tableDailyBonus;
    TableHappiness tableHappiness;
    TableStarterPack tableStarterPack;
    TableBooster tableBooster;
    TableBundle tableBundle;
    TableStoreCommon tableStoreCommon;
    TableIAP tableIAP;
    TableSocialAvatar tableSocialAvatar;
    // The file fills only its full list; Loaded runs on the new table before it is moved in here.
    TableAchievement tableAchievement;
    TableDailyTask tableDailyTask;
    TableTutorialMap tableTutorialMap;
    TableUserAvatar tableUserAvatar;
    TableSocial tableSocial;
    TableGlobal tableGlobal;
    TableTrophy tableTrophy;
    TableLuckyBox tableLucky;
    TableWhatNew tableWhatNew;
    TableLanguage tableLanguage;
};
