using System.Numerics;

namespace Morvex.Tests.Client;

/// <summary>The marks on the main screen's buttons must match what is behind them.</summary>
public sealed class MarkTests(SampleStage stage) : IClassFixture<SampleStage>
{
    const PanelFurniture.Category Page = PanelFurniture.Category.Decoration;

    static WindowShopMain Screen => WindowShopMain.GetInstance()!;

    IDisposable Enter()
    {
        var entered = stage.Enter();
        var player = PlayerRecords.WellStocked();
        player.Detail.CurrentTask = null; // its introduction would cover the screen
        var gamer = Gamer.NewInstance(player);
        (gamer.Name, gamer.UserID, LocalPlayer.UserID) = ("Rosie", 1, 1);
        gamer.Init();
        LocalPlayer.LotteryGetIDs = LocalPlayer.UnlockedNewBluePrint = [];
        WindowShopMain.Open();
        stage.Settle(0.5f);
        return entered;
    }

    [Fact]
    public void TheWeeksLastRewardIsMarkedAllTheWay()
    {
        using var entered = Enter();
        var rows = ConfigCache.WeekChallengeConfig.Tasks[..ConfigCache.WeekChallengeConfig.WeekTaskMax];
        Me.SyncWeekChallenges(
            [
                .. rows.Select(
                    (row, slot) =>
                        new TaskInfo
                        {
                            DataID = row.SourceID,
                            GroupType = TaskGroup.WeekChallenge,
                            SubIndex = slot,
                            EndTime = SystemClock.UtcNow.AddDays(1),
                            Progress = row.TargetCount,
                            HaveGetRewards = true,
                        }
                ),
            ],
            refreshes: 0,
            lastReward: false
        );
        Assert.True(Me.CanGetChallengeLastReward);
        PanelGamerBoard.Open();
        stage.Settle(0.5f);
        Assert.True(PanelGamerBoard.GetInstance()!.businessgroup._taskDoneFlag.Active);
    }

    [Fact]
    public void TheBoardsMarkGoesWithTheDaysGemsWhereverTheyAreTaken()
    {
        using var entered = Enter();
        var flag = Screen.Object.GetBelow<BoardEntry>()!.Flag;
        Me.SyncBusinessInfo(badges: 0, bought: 0, invested: default, showGain: false);
        Me.UpdateGamerBusinessRewardsGet(1, normal: true);
        Assert.False(flag.Active);
        Me.SyncVipInfo(new() { Info = new() { EndTime = SystemClock.UtcNow.AddDays(5) } });
        ClientNotifier.Instance.NotifyAll(GameLogType.BuyVipCardResult, new(1));
        Assert.True(flag.Active);
        Me.UpdateLastTimeGetDailyReward(SystemClock.UtcNow);
        ClientNotifier.Instance.NotifyAll(GameLogType.GetVipDailyRewardResult, new(ErrorType.NoError));
        Assert.False(flag.Active);
    }

    [Fact]
    public void TheLastPieceOfASetTellsOfItsCharm()
    {
        using var entered = Enter();
        WindowFloatup.Open();
        stage.Settle(0.1f);
        var (set, toasts) = (ConfigCache.DecorationGroupSourceArray[0], WindowFloatup.Instance!.Object);
        int[] missing = set.DecorationIDs[..2];
        Me.SyncDecorationsFromServer([.. Me.OwnDecorations.Where(piece => !missing.Contains(piece.DataID))]);
        string Gain(int id)
        {
            Me.AddDecoration(ConfigCache.DecorationSource.GetBySourceID(id)!, GainSource.FestivalExchange);
            stage.Settle(0.1f);
            return string.Join('|', toasts.Children.Where(toast => toast.Active).Select(toast => toast.GetBelow<Text>()!.Value));
        }
        string charm = $"+{set.TotalDecoration}";
        Assert.DoesNotContain(charm, Gain(missing[0]));
        Assert.Contains(charm, Gain(missing[1]));
    }

    [Fact]
    public void ANewDecorationThatIsHiddenMarksNothing()
    {
        using var entered = Enter();
        var row = ConfigCache.DecorationSource.First(row => row.Source == Source.Activity && Gamer.CategoryOf(row) == Page);
        Me.AddDecoration(row, GainSource.FestivalExchange);
        Me.GetNewDecorationItem(row.SourceID);
        Screen.CheckNewFurnitureFlags();
        Assert.True(Screen.NewFurnitureFlag.Active);
        (WindowFurniture.LastTabIndex, WindowFurniture.SavedCategory) = (1, Page);
        WindowFurniture.Open();
        stage.Settle(0.5f);
        var window = WindowFurniture.Instance!;
        window.Object.GetAllBelow<NewFurnitureCell>().First(cell => cell.MyKey.id == row.SourceID).DislikeDecoration();
        var marks = (window._flagInventory.Object.Get<Image>()!.Enabled, Me.UnplacedNews.Any());
        WindowFurniture.Close();
        Assert.Equal((false, false, false), (marks.Enabled, marks.Item2, Screen.NewFurnitureFlag.Active));
    }

    [Fact]
    public void TheFreeDrawIsMarkedAsSoonAsThereAreDraws()
    {
        using var entered = Enter();
        foreach (var page in Enum.GetValues<PanelFurniture.Category>())
            Me.GetNew(page).ToList().ForEach(id => Me.RemoveNew(page, id));
        Me.BriefData.FeatureUnlocked.Remove(Feature.UnlockFurnitureLottery);
        Screen.CheckNewFurnitureFlags();
        Assert.False(Screen.NewFreeLotteryFlag.Active);
        Me.BriefData.UnlockFeature(Feature.UnlockFurnitureLottery);
        ClientNotifier.Instance.NotifyAll(GameLogType.UnlockFeature, new(Feature.UnlockFurnitureLottery));
        Assert.True(Screen.NewFreeLotteryFlag.Active);
    }

    [Fact]
    public void AHeroWhoWasMetInTheInnIsNotNew()
    {
        using var entered = Enter();
        var hero = Me.GetHeros()[0];
        hero.State = HeroState.UnHired;
        LocalPlayer.UnlockedButNotHiredHero = [hero.DataID];
        Screen.refreshHeroFlag();
        Assert.True(Screen.NewHeroRedPoint.Active);
        WindowHeroHire.Open(hero.DataID, inInn: false, opendetail: false);
        stage.Settle(0.5f);
        Screen.refreshHeroFlag();
        Assert.False(Screen.NewHeroRedPoint.Active);
    }

    [Fact]
    public void TheChatIsMarkedWhileLinesWait()
    {
        using var entered = Enter();
        Me.BriefData.UnlockFeature(Feature.UnlockGameChat);
        var flag = Screen.Object.GetBelow<ChatEntrance>()!._inComingFlag;
        Me.SetUnreadChats(0, 2, 0);
        Assert.True(flag.Active);
        UIManager.TryCloseWindow<WindowShopMain>(); // the player goes to town and back
        WindowShopMain.Open();
        stage.Settle(0.5f);
        flag = Screen.Object.GetBelow<ChatEntrance>()!._inComingFlag;
        Assert.True(flag.Active);
        Me.SetUnreadChats(0, 0, 0); // the player has left the guild
        Assert.False(flag.Active);

        WindowChat.Open();
        stage.Settle(0.5f);
        var personal = WindowChat.Instance!._ChannelSwitch.Tabs[(int)ChatChannel.Personal].NewFlag;
        Me.SetUnreadChats(0, 0, 1);
        Assert.True(personal.Active);
        Me.SetUnreadChats(2, 0, 1);
        Assert.True(personal.Active);
    }

    [Fact]
    public void ARecipeThatWasBegunElsewhereIsNotNew()
    {
        using var entered = Enter();
        var recipe = Me.UnlockedOwnBlueprints[0];
        var type = recipe.GetEquipmentType()!.Value;
        ProduceFavoriteAndHistory.AddNewBluePrint(recipe.EquipmentDataID);
        Assert.True(Me.HasNewOwnBlueprints(type, type));
        ProduceFavoriteAndHistory.AddHistory(recipe.EquipmentDataID);
        Assert.False(Me.HasNewOwnBlueprints(type, type));
    }

    [Fact]
    public void ARewardDoesNotFlyToACounterThatAWindowHides()
    {
        using var entered = Enter();
        var gems = Screen.CounterOf(GamerCommandType.Add_Currency)!;
        Assert.InRange(Distance(), 0, 60);
        BusinessRewardBook.Open();
        stage.Settle(0.5f);
        Assert.InRange(Distance(), 150, 2000);

        float Distance()
        {
            SystemUIHelper.FlyReward(new(GamerCommandType.Add_Currency, 20), Screen.Menu);
            stage.Settle(0.1f);
            var icon = PanelFlyItem.Instance!.Object.GetAllBelow<FlyItems>()[^1];
            float nearest = float.MaxValue;
            for (int step = 0; step < 40 && !icon.Gone; step++)
            {
                nearest = MathF.Min(nearest, Vector3.Distance(icon.Transform.Position, gems.Position));
                stage.World.Run(0.05f, 0.05f);
            }
            return nearest;
        }
    }
}
