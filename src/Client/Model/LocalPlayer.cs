using System.Globalization;
using System.Runtime.CompilerServices;

namespace Morvex;

/// <summary>
/// What the game saves on this device: switches, sort orders, marks for new things. Most of it belongs to one player on one server. Everything
/// but the device's own settings throws until the login has set UserID, so that nothing is saved without an owner.
/// </summary>
public static partial class LocalPlayer
{
    sealed class Own
    {
        public int UserID;

        // Some keys are needed in every frame, so each is composed only once.
        public string Server = "";
        public string? ServerKey;
        public readonly Dictionary<string, string> Keys = [];
    }

    static Own State => Host.Get<Own>();
    static Preferences Store => Preferences.Instance;

    public static int UserID
    {
        get => State.UserID != 0 ? State.UserID : throw new InvalidOperationException("Nobody has signed in yet.");
        set
        {
            LastUserID = State.UserID = value;
            State.Keys.Clear();
            State.ServerKey = null;
        }
    }

    public static string KeyWithUserID(string key) => $"userid{UserID}.{key}";

    /// <summary>Each account service has its own accounts. The key for the player's own realm has no address, because that changes at each start.</summary>
    static string AccountKey => LocalRealm.Instance != null ? "AccountName" : $"AccountName@{MorvexConfig.GetLoginURL()}";

    static string ServerKey => State.ServerKey ??= KeyWithUserID("lastSelectedServerID");

    public static string KeyWithServerAndUserID(string key)
    {
        var (state, user, server) = (State, UserID, LastSelectedServerID);
        if (state.Server != server)
        {
            state.Server = server;
            state.Keys.Clear();
        }
        if (!state.Keys.TryGetValue(key, out string? full))
            state.Keys[key] = full = $"serverid{server}.userid{user}.{key}";
        return full;
    }

    // ---- reading and writing values

    static bool Bool(string key, bool absent) => Store.GetInt(key, absent ? 1 : 0) == 1;

    static void Set(string key, bool value) => Store.Set(key, value ? 1 : 0);

    static DateTime Date(string key) =>
        DateTime.TryParse(Store.GetText(key), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date) ? date : default;

    static void Set(string key, DateTime value) => Store.Set(key, value.ToString("O", CultureInfo.InvariantCulture));

    static List<int> Ids(string key) => [.. StringHelper.ConvertToInt(Store.GetText(key).Split(','), trim: true)];

    static void Set(string key, IEnumerable<int> ids) => Store.Set(key, string.Join(',', ids));

    // of the player on the chosen server; the key is usually the property's name
    static bool HereBool(bool absent = false, [CallerMemberName] string name = "") => Bool(KeyWithServerAndUserID(name), absent);

    static int HereInt([CallerMemberName] string name = "") => Store.GetInt(KeyWithServerAndUserID(name));

    static List<int> HereIds([CallerMemberName] string name = "") => Ids(KeyWithServerAndUserID(name));

    static DateTime HereDate([CallerMemberName] string name = "") => Date(KeyWithServerAndUserID(name));

    static void SetHere(bool value, [CallerMemberName] string name = "") => Set(KeyWithServerAndUserID(name), value);

    static void SetHere(int value, [CallerMemberName] string name = "") => Store.Set(KeyWithServerAndUserID(name), value);

    static void SetHere(DateTime value, [CallerMemberName] string name = "") => Set(KeyWithServerAndUserID(name), value);

    static void SetHere(IEnumerable<int> ids, [CallerMemberName] string name = "") => Set(KeyWithServerAndUserID(name), ids);

    // ---- heroes' skills seen, as "id,count_" pairs

    public static Dictionary<int, int> HerosSkillStatus
    {
        get
        {
            var status = new Dictionary<int, int>();
            foreach (string pair in Store.GetText(KeyWithServerAndUserID("HerosSkillStatus")).Split('_'))
                if (pair.Split(',') is [var id, var count] && int.TryParse(id, out int key) && int.TryParse(count, out int value))
                    status[key] = value;
            return status;
        }
        set => Store.Set(KeyWithServerAndUserID("HerosSkillStatus"), string.Concat(value.Select(pair => $"{pair.Key},{pair.Value}_")));
    }

    // ---- the server list's notices

    public static bool HasAnyNewNotice(IEnumerable<NoticeInfo> notices) => notices.Any(IsNewNotice);

    public static bool IsNewNotice(NoticeInfo notice) => !ReadedNoticeIDs.Contains(notice.ID);

    public static void AddReadedNotice(NoticeInfo notice) => ReadedNoticeIDs = [.. ReadedNoticeIDs, notice.ID];

    // ---- team presets, numbered from 1

    public static List<int> DoGetTeamSettingHeroList(int index) => HereIds("TeamSettingHeroList" + index);

    public static void DoSetTeamSettingHeroList(int index, IEnumerable<int> ids) => SetHere(ids, "TeamSettingHeroList" + index);

    // ---- town events that the player has looked at

    static string ReadKey(TownEventInfo info) => $"player{UserID}.TownEvent{info.TownEventSourceID}.HasRead";

    public static bool HasRead(TownEventInfo info) => Store.GetInt(ReadKey(info)) == 1;

    public static void TagRead(TownEventInfo info) => Store.Set(ReadKey(info), 1);
}
