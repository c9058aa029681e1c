/*
 * Pairs the name under which an account call is sent with the name under which its answer comes
 * back. The answer's name is the call's with `halvrek_` in front. `HalvrekSDK` and
 * `AccountService` put that prefix on at run time, so the constants here must keep to the same
 * rule or listeners would wait for an event that never comes.
 */
#pragma once

namespace game {

/// Names of the account component's calls and answers. An answer reaches the listeners of `HalvrekSDK`
/// as an event of that name whose data is the answer's text.
class HalvrekEvent {
public:
    // The value is also the last part of the web address that `AccountService` posts to, so
    // changing it changes the request.
    static constexpr const char* VERSION_CHECK_FLAG = "version_check";
    static constexpr const char* VERSION_CHECK_EVENT = "halvrek_version_check";
    static constexpr const char* LOGIN_CACHE_FLAG = "login_cache";
    static constexpr const char* LOGIN_CACHE_EVENT = "halvrek_login_cache";
    // The value says `login` where the constant says `BIND`. Listeners should go by the constant,
    // as `login_cache` is a different call.
    static constexpr const char* IS_BIND_CACHE_FLAG = "is_login_cache";
    static constexpr const char* IS_BIND_CACHE_EVENT = "halvrek_is_login_cache";
    static constexpr const char* BIND_CACHE_FLAG = "bind_cache";
    static constexpr const char* BIND_CACHE_EVENT = "halvrek_bind_cache";
    static constexpr const char* REVOKE_CACHE_FLAG = "revoke_cache";
    static constexpr const char* REVOKE_CACHE_EVENT = "halvrek_revoke_cache";
    static constexpr const char* FACEBOOK_LOGIN_FLAG = "facebook_login";
    static constexpr const char* FACEBOOK_LOGIN_EVENT = "halvrek_facebook_login";
    static constexpr const char* CREATE_USER_CACHE_FLAG = "create_user_cache";
    static constexpr const char* CREATE_USER_CACHE_EVENT = "halvrek_create_user_cache";
    static constexpr const char* SERVER_FLAG = "server";
    static constexpr const char* SERVER_EVENT = "halvrek_server";
    static constexpr const char* SWITCH_LOGIN_CACHE_FLAG = "switch_login_cache";
    static constexpr const char* SWITCH_LOGIN_CACHE_EVENT = "halvrek_switch_login_cache";
    // The `ad_` calls have no answer names, since `AccountService` drops whatever starts with that
    // prefix and reports nothing.
    static constexpr const char* AD_INIT_FLAG = "ad_init";
    static constexpr const char* AD_ACTIVATE_FLAG = "ad_activate";
    static constexpr const char* AD_PURCHASE_FLAG = "ad_purchase";
    // The call names here and in the next two pairs lack the `_FLAG` ending but are used in the
    // same way.
    static constexpr const char* SDK_INIT = "sdk_init";
    static constexpr const char* SDK_INIT_EVENT = "halvrek_sdk_init";
    static constexpr const char* DO_LOGIN = "do_login";
    static constexpr const char* DO_LOGIN_EVENT = "halvrek_do_login";
    static constexpr const char* LOGIN = "login";
    static constexpr const char* LOGIN_EVENT = "halvrek_login";
    static constexpr const char* CREATE_USER_LOGIN_FLAG = "create_user_login";
    static constexpr const char* CREATE_USER_LOGIN_EVENT = "halvrek_create_user_login";
    // Differs from `IS_BIND_CACHE_FLAG` only by the `_cache` ending, and its answer comes under a
    // separate event.
    static constexpr const char* IS_BIND_FLAG = "is_login";
    static constexpr const char* IS_BIND_EVENT = "halvrek_is_login";
    static constexpr const char* BIND_FLAG = "bind";
    static constexpr const char* BIND_EVENT = "halvrek_bind";
    static constexpr const char* AD_CUSTOM_FLAG = "ad_custom";
};

} // namespace game
