#pragma once

#include "client/net/heads/Alliance.h"
#include "client/net/heads/Chat.h"
#include "client/net/heads/City.h"
#include "client/net/heads/Events.h"
#include "client/net/heads/Heroes.h"
#include "client/net/heads/Items.h"
#include "client/net/heads/Login.h"
#include "client/net/heads/Mail.h"
#include "client/net/heads/Map.h"
#include "client/net/heads/Quests.h"
#include "client/net/heads/Troops.h"
#include "client/net/heads/War.h"
