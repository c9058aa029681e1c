#pragma once

namespace game {

/// The texts needed before the static database is loaded: an item a key, a child a language.
inline constexpr char EMBEDDED_TEXTS[] = R"(<?xml version="1.0" encoding="utf-8"?>
<texts>
  <item name="正在连接服务器...">
    <zh-CN>正在连接服务器...</zh-CN><zh-TW>正在連接伺服器...</zh-TW><en>Connecting...</en><ru>Подключение...</ru>
    <fr>Connexion...</fr><de>Verbindung wird hergestellt...</de><es>Conectando...</es><pt>Conectando...</pt>
    <tr>Bağlanıyor...</tr><it>Connessione...</it>
  </item>
  <item name="正在加载游戏资源...">
    <zh-CN>正在加载游戏资源...</zh-CN><zh-TW>正在載入遊戲資源...</zh-TW><en>Initializing...</en><ru>Инициализация...</ru>
    <fr>Initialisation...</fr><de>Wird initialisiert...</de><es>Iniciando...</es><pt>Iniciando...</pt>
    <tr>Başlatılıyor...</tr><it>Inizializzazione...</it>
  </item>
  <item name="正在检查更新...">
    <zh-CN>正在检查更新...</zh-CN><zh-TW>正在檢查更新...</zh-TW><en>Searching for update...</en><ru>Поиск обновлений...</ru>
    <fr>Recherche de mises à jour...</fr><de>Suche nach Updates...</de><es>Buscando actualizaciones...</es>
    <pt>Procurando atualizações...</pt><tr>Güncellemeler aranıyor...</tr><it>Ricerca aggiornamenti...</it>
  </item>
  <item name="正在获取游戏数据...">
    <zh-CN>正在获取游戏数据...</zh-CN><zh-TW>正在取得遊戲資料...</zh-TW><en>Loading data...</en><ru>Загрузка данных...</ru>
    <fr>Chargement des données...</fr><de>Daten werden geladen...</de><es>Cargando datos...</es>
    <pt>Carregando dados...</pt><tr>Veriler yükleniyor...</tr><it>Caricamento dati...</it>
  </item>
  <item name="正在登录游戏...">
    <zh-CN>正在登录游戏...</zh-CN><zh-TW>正在登入遊戲...</zh-TW><en>Starting Game...</en><ru>Запуск игры...</ru>
    <fr>Lancement du jeu...</fr><de>Spiel wird gestartet...</de><es>Iniciando el juego...</es>
    <pt>Iniciando o jogo...</pt><tr>Oyun başlatılıyor...</tr><it>Avvio del gioco...</it>
  </item>
  <item name="注意">
    <zh-CN>注意</zh-CN><zh-TW>注意</zh-TW><en>Notice</en><ru>Внимание</ru><fr>Attention</fr><de>Hinweis</de>
    <es>Aviso</es><pt>Aviso</pt><tr>Dikkat</tr><it>Avviso</it>
  </item>
  <item name="OK">
    <zh-CN>确定</zh-CN><zh-TW>確定</zh-TW><en>OK</en><ru>OK</ru><fr>OK</fr><de>OK</de><es>Aceptar</es><pt>OK</pt>
    <tr>Tamam</tr><it>OK</it>
  </item>
  <item name="Cancel">
    <zh-CN>取消</zh-CN><zh-TW>取消</zh-TW><en>Cancel</en><ru>Отмена</ru><fr>Annuler</fr><de>Abbrechen</de>
    <es>Cancelar</es><pt>Cancelar</pt><tr>İptal</tr><it>Annulla</it>
  </item>
  <item name="你确定要关闭游戏吗？">
    <zh-CN>你确定要关闭游戏吗？</zh-CN><zh-TW>你確定要關閉遊戲嗎？</zh-TW><en>Are you sure you want to exit the game?</en>
    <ru>Вы действительно хотите выйти из игры?</ru><fr>Voulez-vous vraiment quitter le jeu ?</fr>
    <de>Möchtest du das Spiel wirklich beenden?</de><es>¿Seguro que quieres salir del juego?</es>
    <pt>Tem certeza de que deseja sair do jogo?</pt><tr>Oyundan çıkmak istediğine emin misin?</tr>
    <it>Vuoi davvero uscire dal gioco?</it>
  </item>
  <item name="游戏有新版本，请到应用商店更新！">
    <zh-CN>游戏有新版本，请到应用商店更新！</zh-CN><zh-TW>遊戲有新版本，請到應用商店更新！</zh-TW>
    <en>New version is now available! Please update in App Store.</en>
    <ru>Доступна новая версия! Обновите игру в магазине приложений.</ru>
    <fr>Une nouvelle version est disponible ! Veuillez mettre le jeu à jour dans la boutique d'applications.</fr>
    <de>Eine neue Version ist verfügbar! Bitte aktualisiere sie im App-Store.</de>
    <es>¡Hay una nueva versión! Actualízala en la tienda de aplicaciones.</es>
    <pt>Há uma nova versão disponível! Atualize-a na loja de aplicativos.</pt>
    <tr>Yeni sürüm hazır! Lütfen uygulama mağazasından güncelle.</tr>
    <it>È disponibile una nuova versione! Aggiorna il gioco dal negozio di app.</it>
  </item>
  <item name="服务器正在维护，请稍候再试！">
    <zh-CN>服务器正在维护，请稍候再试！</zh-CN><zh-TW>伺服器正在維護，請稍候再試！</zh-TW>
    <en>The server is under maintenance. Please try again later!</en>
    <ru>На сервере ведутся технические работы. Повторите попытку позже!</ru>
    <fr>Le serveur est en maintenance. Veuillez réessayer plus tard !</fr>
    <de>Der Server wird gerade gewartet. Bitte versuche es später noch einmal!</de>
    <es>El servidor está en mantenimiento. ¡Inténtalo más tarde!</es>
    <pt>O servidor está em manutenção. Tente novamente mais tarde!</pt>
    <tr>Sunucu bakımda. Lütfen daha sonra tekrar dene!</tr>
    <it>Il server è in manutenzione. Riprova più tardi!</it>
  </item>
  <item name="您当前的网络连接异常！请检查您的网络设置，并重新启动游戏！">
    <zh-CN>您当前的网络连接异常！请检查您的网络设置，并重新启动游戏！</zh-CN>
    <zh-TW>您目前的網路連線異常！請檢查您的網路設定，並重新啟動遊戲！</zh-TW>
    <en>There is a problem with your network connection! Please check your network settings and restart the game.</en>
    <ru>Проблема с подключением к сети! Проверьте настройки сети и перезапустите игру.</ru>
    <fr>Problème de connexion au réseau ! Vérifiez vos paramètres réseau et relancez le jeu.</fr>
    <de>Es gibt ein Problem mit deiner Netzwerkverbindung! Bitte prüfe die Netzwerkeinstellungen und starte das Spiel neu.</de>
    <es>¡Hay un problema con tu conexión! Comprueba los ajustes de red y reinicia el juego.</es>
    <pt>Há um problema com sua conexão! Verifique as configurações de rede e reinicie o jogo.</pt>
    <tr>Ağ bağlantında bir sorun var! Ağ ayarlarını kontrol edip oyunu yeniden başlat.</tr>
    <it>C'è un problema con la connessione di rete! Controlla le impostazioni di rete e riavvia il gioco.</it>
  </item>
  <item name="您的设备无法保存游戏账号！请清理存储空间，否则退出游戏后账号将会丢失。">
    <zh-CN>您的设备无法保存游戏账号！请清理存储空间，否则退出游戏后账号将会丢失。</zh-CN>
    <zh-TW>您的裝置無法儲存遊戲帳號！請清理儲存空間，否則離開遊戲後帳號將會遺失。</zh-TW>
    <en>Your device can't save your game account! Please free some storage, or the account is lost when you close the game.</en>
    <ru>Не удаётся сохранить игровой аккаунт на устройстве! Освободите место, иначе после выхода из игры он пропадёт.</ru>
    <fr>Votre appareil ne peut pas enregistrer votre compte ! Libérez de l'espace, sinon il sera perdu à la fermeture du jeu.</fr>
    <de>Dein Gerät kann dein Spielkonto nicht speichern! Bitte schaffe Speicherplatz, sonst geht es beim Beenden verloren.</de>
    <es>¡Tu dispositivo no puede guardar tu cuenta! Libera espacio o la perderás al cerrar el juego.</es>
    <pt>Seu aparelho não consegue salvar sua conta! Libere espaço, ou ela será perdida ao fechar o jogo.</pt>
    <tr>Cihazın oyun hesabını kaydedemiyor! Lütfen yer aç, yoksa oyunu kapatınca hesabın kaybolur.</tr>
    <it>Il dispositivo non riesce a salvare il tuo account! Libera spazio o lo perderai chiudendo il gioco.</it>
  </item>
</texts>)";

} // namespace game
