/*
 * Numbers that tell apart the alliance messages between client and server, with C_ for requests
 * and S_ for what the server sends. No value occurs twice here, in either direction, and a new one
 * should keep to that. Both sides have to agree on them, so changing a value breaks the exchange
 * with a client that still uses the old one.
 */
#pragma once

/// The alliance, its members, help, gifts and store.
namespace game::Protocol {

// Requests to the server.
inline constexpr int C_CREATE_ALLIANCE = 231;
inline constexpr int C_CHECK_ALLIANCE_NAME = 233;
inline constexpr int C_CHECK_ALLIANCE_TAG = 234;
inline constexpr int C_JOIN_ALLIANCE = 235;
inline constexpr int C_QUIT_ALLIANCE = 239;
inline constexpr int C_KICK_MEMEBER = 240;
inline constexpr int C_DISBAND_ALLIANCE = 245;
inline constexpr int C_CHANGE_RIGHT = 247;
inline constexpr int C_TRANSFER = 249;
inline constexpr int C_CHANGE_NOTICE = 251;
inline constexpr int C_QUEUE_ADD_HELP = 252;
inline constexpr int C_QUEUE_HELP = 253;
// The number of an answer can't be worked out from that of its request: this list is asked for
// with 254, but S_ALLIANCE_LIST is 359.
inline constexpr int C_ALLIANCE_LIST = 254;
inline constexpr int C_ALLIANCE_INFO = 255;
inline constexpr int C_ALLIANCE_MEMEBER_LIST = 256;
inline constexpr int C_QUEUE_HELP_ALL = 257;
inline constexpr int C_ALLIANCE_RESOURCE_HELP = 258;
inline constexpr int C_GET_ALLIANCE_GIFT_List = 570;
inline constexpr int C_GET_RECOMMEND_ALLIANCES = 2540;
inline constexpr int C_APPLICATION_LIST = 2541;
inline constexpr int C_PROCESS_APPLICATION = 2542;
inline constexpr int C_ADD_APPLICATION = 2543;
inline constexpr int C_SEND_CHANGEALLIANCE_JOIN = 2544;
// From here to 2555 requests take the odd numbers, and the S_ constant of the same name is one
// higher, as with 2545 and 2546. The even numbers between are therefore taken.
inline constexpr int C_AllianceStoreGoodsList = 2545;
inline constexpr int C_AllianceStore = 2547;
inline constexpr int C_AllianceStoreAdded = 2549;
inline constexpr int C_AllianceStoreBuy = 2551;
inline constexpr int C_AlliancerRecordList = 2553;
inline constexpr int C_AllianceStoreGoodsCollect = 2555;
inline constexpr int C_OEPN_GIFT_BOX = 5700;
inline constexpr int C_CLAER_GIFT = 5701;

// Messages from the server.
inline constexpr int S_ALLIANCE_CREATE_JOIN_SUCCESS = 242;
inline constexpr int S_ALLIANCE_NAME = 351;
inline constexpr int S_ALLIANCE_TAG = 352;
inline constexpr int S_ALLIANCE_HELP_ALL = 353;
inline constexpr int S_ALLIANCE_BE_HELP = 354;
inline constexpr int S_ALLIACE_DISBAND = 355;
inline constexpr int S_ALLIANCE_INFO = 356;
inline constexpr int S_ALLIANCE_MEMBER_LIST = 357;
inline constexpr int S_ALLIANCE_HELP_LIST = 358;
inline constexpr int S_ALLIANCE_LIST = 359;
inline constexpr int S_ALLIANCE_GIFT_LIST = 552;
// The even halves of the store pairs, each one above its request.
inline constexpr int S_AllianceStoreGoodsList = 2546;
inline constexpr int S_AllianceStore = 2548;
inline constexpr int S_AllianceStoreAdded = 2550;
inline constexpr int S_AllianceStoreBuy = 2552;
inline constexpr int S_AlliancerRecordList = 2554;
inline constexpr int S_AllianceStoreGoodsCollect = 2556;
inline constexpr int S_ALLIANCE_ONE_HELP = 3530;
inline constexpr int S_ALLIANCE_HELP_REQ = 3531;
inline constexpr int S_ALLIANCE_NOTICE = 3533;
inline constexpr int S_APPLICATION_LIST = 3590;
inline constexpr int S_ADD_APPLICATION_OK = 3591;
inline constexpr int S_CHANGEJOIN = 3592;
inline constexpr int S_ALLIANCE_GIFT_NOTICE = 5520;

} // namespace game::Protocol
