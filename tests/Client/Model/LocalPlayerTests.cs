/*
 * Checks the settings that LocalPlayer keeps in Preferences, by writing through one and reading
 * the raw text through the other. Enter chooses the user and the server, which become part of most
 * keys, so switching them must switch to other values. The exact keys and formats are checked
 * because saved settings are found again only through them. The last test turns to the
 * configuration of the build and the choice of a server list.
 */
using System.Numerics;
using Morvex.Tests.Framework;

namespace Morvex.Tests.Client;

public sealed class LocalPlayerTests : IDisposable
{
    readonly Room room = new();
    readonly string folder = Directory.CreateTempSubdirectory("morvex").FullName;

    public LocalPlayerTests() => Platform.Instance.DataFolder = folder;

    public void Dispose()
    {
        room.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static Preferences Store => Preferences.Instance;

    /// <summary>
    /// The order matters: the last server is itself stored under the user's id, so setting it
    /// without a user throws.
    /// </summary>
    static void Enter(int user, string server)
    {
        LocalPlayer.UserID = user;
        LocalPlayer.LastSelectedServerID = server;
    }

    /// <summary>
    /// Sound and language belong to the device and have defaults before anybody logs in. Settings
    /// of a player throw instead, so that nothing is stored under a key without an owner.
    /// </summary>
    [Fact]
    public void NobodysSettingsAreNeverTouched()
    {
        Assert.Equal((true, -1), (LocalPlayer.BGMON, LocalPlayer.LocalLanguageIndex));
        Assert.Throws<InvalidOperationException>(() => LocalPlayer.CustomerON);
        Assert.Throws<InvalidOperationException>(() => LocalPlayer.LastSelectedServerID = "7");
    }

    /// <summary>
    /// Most keys begin with server and user, but the read mark of an event and the last server
    /// carry only the player. TownTabMenuOpen is stored under TownTabMenuAutoOpen, so going by the
    /// property's name would miss the saved value.
    /// </summary>
    [Fact]
    public void KeysNameServerAndPlayer()
    {
        Enter(1234, "7");
        LocalPlayer.CustomerON = false;
        LocalPlayer.TownTabMenuOpen = true;
        LocalPlayer.UnlockedNewRack = [3, 10, 7];
        LocalPlayer.TagRead(new() { TownEventSourceID = 5 });
        // Switches are stored as 0 and 1 and lists as numbers with commas. The default of 9 tells
        // a stored 0 from a missing key.
        Assert.Equal(
            (0, 1, 1, "3,10,7", "7"),
            (
                Store.GetInt("serverid7.userid1234.CustomerON", 9),
                Store.GetInt("serverid7.userid1234.TownTabMenuAutoOpen"),
                Store.GetInt("player1234.TownEvent5.HasRead"),
                Store.GetText("serverid7.userid1234.UnlockedNewRack"),
                Store.GetText("userid1234.lastSelectedServerID")
            )
        );
        // A new server or another user starts with the defaults, and returning to the first pair
        // finds its values unchanged.
        Enter(1234, "8");
        Assert.Equal((true, 0), (LocalPlayer.CustomerON, LocalPlayer.UnlockedNewRack.Count));
        Enter(1, "7");
        Assert.True(LocalPlayer.CustomerON);
        Enter(1234, "7");
        Assert.False(LocalPlayer.CustomerON);
    }

    /// <summary>
    /// One bad entry must not cost the player the rest of the list, nor throw.
    /// </summary>
    [Fact]
    public void DamagedValuesLoseOnlyWhatIsDamaged()
    {
        Enter(1, "7");
        Store.Set("serverid7.userid1.UnlockedNewWall", "3,,x,7");
        Store.Set("serverid7.userid1.CustomerON", 2);
        // Pairs are parted by underscores. "5,1" and "9,0" are kept, "x,2" has no number as its
        // key and "7" has no value, so two remain.
        Store.Set("serverid7.userid1.HerosSkillStatus", "5,1_x,2_9,0_7_");
        Store.Set("serverid7.userid1.DateDontShowEventADAgain", "yesterday");
        // An entry needs an id and three coordinates. The first has a letter among them and the
        // last is too short, so only hero 15 remains.
        Store.Set("serverid7.userid1.InnHero", "12,a,0,1;15,3,0,4;1,2");
        Assert.Equal([3, 7], LocalPlayer.UnlockedNewWall);
        Assert.Equal(
            (false, 2, default, 1),
            (
                LocalPlayer.CustomerON,
                LocalPlayer.HerosSkillStatus.Count,
                LocalPlayer.DateDontShowEventADAgain,
                LocalPlayer.GetInnHeroDatas().Count
            )
        );
        LocalPlayer.HerosSkillStatus = new() { [5] = 1, [9] = 0 };
        // Each pair is closed by an underscore, the last one too, and the reader above accepts
        // that form.
        Assert.Equal("5,1_9,0_", Store.GetText("serverid7.userid1.HerosSkillStatus"));
        // The milliseconds are there to show that the stored form keeps them, along with the UTC
        // kind.
        var date = new DateTime(2024, 1, 2, 3, 4, 5, 678, DateTimeKind.Utc);
        LocalPlayer.DateDontShowEventADAgain = date;
        Assert.Equal((date, DateTimeKind.Utc), (LocalPlayer.DateDontShowEventADAgain, LocalPlayer.DateDontShowEventADAgain.Kind));
    }

    [Fact]
    public void InnPlacesStayWithTheirPlayer()
    {
        Enter(1, "7");
        LocalPlayer.RenewInnHeroData(12, new(1.5f, 0, -2.25f));
        LocalPlayer.RenewInnHeroData(15, new(3, 0, 4));
        // Decimals are written with a point, since the comma parts the fields.
        Assert.Equal("12,1.5,0,-2.25;15,3,0,4", Store.GetText("serverid7.userid1.InnHero"));
        Enter(2, "7");
        Assert.Empty(LocalPlayer.GetInnHeroDatas());
        // Writes for player 2 between two visits of player 1. If the places were kept in memory
        // across the switch, hero 9 would turn up in player 1's text below.
        LocalPlayer.RenewInnHeroData(9, default);
        Enter(1, "7");
        LocalPlayer.RemoveInnHeroData(12);
        Assert.Equal(
            ("15,3,0,4", new Vector3(3, 0, 4)),
            (Store.GetText("serverid7.userid1.InnHero"), LocalPlayer.GetInnHeroData(15)?.Position)
        );
        LocalPlayer.ClearInnHeroDatas();
        // Clearing removes the key itself rather than storing an empty text.
        Assert.False(Store.Has("serverid7.userid1.InnHero"));
    }

    [Fact]
    public void ShorterChatsHideOldLines()
    {
        Enter(1, "7");
        ChatInfo Line(int id) =>
            new()
            {
                GamerID = id,
                Content = $"line {id}",
                ExpressionID = -1,
                SaidTimeInTicks = long.MaxValue - id,
            };
        LocalPlayer.SetCachedChatInfos(ChatChannel.Firm, [Line(1), Line(2), Line(3)]);
        LocalPlayer.SetCachedChatInfos(ChatChannel.Firm, [Line(4), null]);
        Assert.Equal(["line 4", "line 2"], LocalPlayer.GetCachedChatInfos(ChatChannel.Firm).Select(line => line.Content));
        Assert.Contains(room.Entries, entry => entry == (LogKind.Error, "wanna save ChatInfo is null"));
        Assert.Empty(LocalPlayer.GetCachedChatInfos(ChatChannel.Public));
    }

    [Fact]
    public void TheBuildsConfigurationIsThere()
    {
        // The device's language is the answer until the configuration names one, which is then
        // returned in lower case.
        Platform.Instance.Language = "tw";
        Assert.Equal(("", "tw"), (MorvexConfig.GetAuthorizeType(), MorvexConfig.GetLanguageTag()));
        Assert.Equal(MorvexConfig.GetConfigName().ToLowerInvariant(), MorvexConfig.GetConfigName());
        Assert.True(new Uri(MorvexConfig.GetLoginURL()).IsLoopback);
        MorvexConfig.Active!.clientlanguage = "EN";
        Assert.Equal("en", MorvexConfig.GetLanguageTag());

        var profile = new LoginInfo
        {
            serverListTag = "all",
            channel_filter =
            [
                new()
                {
                    channel = "Shop",
                    login_method = "Mail",
                    serverlist_tag = "some",
                },
            ],
        };
        // An entry applies when both channel and login method match, whatever their case. The
        // second and third questions each miss one of them and get the general tag.
        Assert.Equal(
            ["some", "all", "all"],
            new[]
            {
                profile.GetServerListTag("shop", "MAIL"),
                profile.GetServerListTag("shop", "phone"),
                profile.GetServerListTag("", "mail"),
            }
        );
    }
}
