/*
 * Declares one class per edition that adds nothing but a constructor, so each can be handled as a
 * plain BaseConfig once it is made.
 */
#pragma once

#include "client/globals/BaseConfig.h"

namespace game {

class Config_Marrowgate : public BaseConfig {
public:
    Config_Marrowgate();
};

class Config_Ashvale : public BaseConfig {
public:
    Config_Ashvale();
};

class Config_Grimhollow : public BaseConfig {
public:
    Config_Grimhollow();
};

class Config_test : public BaseConfig {
public:
    Config_test();
};

class Config_Kestrelle : public BaseConfig {
public:
    Config_Kestrelle();
};

} // namespace game
