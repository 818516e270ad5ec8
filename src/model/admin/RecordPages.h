// The pages that administrators read, as sections of labels and values.
#pragma once

#include "model/admin/AdminCharacterData.h"
#include "model/admin/AdminGuildData.h"
#include "model/character/CharacterInfoData.h"

using RecordPage = std::vector<CharacterInfoData>;

RecordPage getPlayerPage(const AdminCharacterData& player);
RecordPage getGuildPage(const AdminGuildData& guild);
// Their sections are numbered downwards, since the server lists the latest entry first.
RecordPage getPaymentsPage(const std::vector<CharacterPaymentData>& payments);
RecordPage getOfferwallsPage(const std::vector<CharacterOfferwallData>& offers);
// The rewards of every node of every zone, one section for each difficulty that has any.
RecordPage getZoneRewardsPage();
