using Brevatis.Framework;
using Morvex.Engine;
using Morvex.Lib;
using Morvex.Tests.Realm;
using ViduvuVered;

namespace Morvex.Tests.Client;

/// A player makes things at the real windows, with the real realm behind them.
public sealed class WorkshopTests : IClassFixture<SampleStage>, IDisposable
{
    const int Sword = 11;

    readonly SampleStage stage;
    readonly RealmHouse house = new(Path.Combine(SampleStage.Folder, "artifacts", "content", "AssetBundles"));
    readonly IDisposable entered;
    readonly int player;

    public WorkshopTests(SampleStage stage)
    {
        this.stage = stage;
        entered = stage.Enter();
        house.Server.Thread.Run(() => house.Server.Game.Ready).Unwrap().Wait();
        var account = house.Register("Ann");
        player = account.id;
        house.Change(player, player =>
        {
            (player.Role.Name, player.DetailData.CurrentTask) = ("Ann", null);
            player.Guides.AddRange(ConfigCache.TeachGuideSourceArray.Select(guide => new TeachGuideInfo { SourceID = guide.SourceID, StepDone = [.. guide.TeachStepDataList.Select(_ => true)] }));
        });
        bool connected = false, inside = false;
        Gamer.DelegateOnLoginGameServer.Add((_, _) => inside = true);
        Netware.Instance.Connect("127.0.0.1", house.Server.GamePort, done => connected = done);
        Until(() => connected, "connected");
        Netware.Instance.RequestLogin(player, account.token);
        Until(() => inside, "in the game");
        if (WindowShopMain.GetInstance() == null) WindowShopMain.Open();
        stage.Settle(0.5f);
    }

    public void Dispose()
    {
        Netware.Instance.Close(false);
        entered.Dispose();
        house.Dispose();
    }

    static Gamer Me => Gamer.Instance;

    void Until(Func<bool> condition, string what) => Until(condition, () => what);

    void Until(Func<bool> condition, Func<string> what) => Assert.True(SpinWait.SpinUntil(() =>
    {
        stage.World.Frame(0);
        return condition();
    }, 20_000), what());

    void Press(string path) => Press(() => stage.Hand.Find(path), path);

    void Press(Func<SceneObject?> find, string what)
    {
        SceneObject? obstacle = null;
        Until(() => find() is { } thing && stage.Hand.Reach(thing, out obstacle) != null, () => $"{what} cannot be pressed: {obstacle} is in the way");
        stage.Hand.Click(find()!);
        stage.Settle(0.8f);
    }

    void PressSlot() => Press(() => WindowShopMain.GetInstance()!.ProductSlotMap[0].Object.Find("Press"), "the slot");

    ProductSlotInfo Slot => Me.GetProductSlot(0)!;
    int Owned => Me.getEquipmentCount(Sword);

    [Fact]
    public void AThingIsChosenMadeJudgedAndStored()
    {
        int before = Owned, wood = Me.getResourceCount(ResourceType.MuLiao);
        SystemUIHelper.OpenProduce(0, (int)EquipmentType.Swords, true);
        stage.Settle(0.8f);
        Press("NewWindowProductList/BuildBtn");
        Until(() => Slot.EquipmentDataID == Sword, "the work has begun");
        stage.Settle(0.8f);
        Assert.Null(NewWindowProductList.GetInstance());
        Assert.True(Me.getResourceCount(ResourceType.MuLiao) < wood);

        house.MoveClock(TimeSpan.FromMinutes(10));
        Until(() => Slot.EquipmentHasDone, "it is done");
        stage.Settle(1.5f);
        PressSlot();
        Press("Panel_EquipmentJudgeView/Take");
        Until(() => Owned == before + 1, "it lies in the storage");
        stage.Settle(1.5f);
        Assert.Equal(0, Slot.EquipmentDataID);
        Assert.Null(UIManager.TryGetWindow<Panel_EquipmentJudgeView>());
        Assert.Equal(1, Me.GetBlueprint(Sword)!.ProduceCount);
    }

    [Fact]
    public void GemsShortenTheWorkOnce()
    {
        Netware.Instance.RequestProduceEquipment(Sword, 0);
        Until(() => Slot.EquipmentDataID == Sword, "the work has begun");
        stage.Settle(1.5f);
        int gems = Me.Currency;
        PressSlot();
        Press("UseGemConfirm/KBtn");
        Until(() => Slot.EquipmentHasDone, "it is done");
        PressSlot();
        Press("Panel_EquipmentJudgeView/Take");
        Until(() => Slot.EquipmentDataID == 0, "it lies in the storage");
        int held = 0;
        house.Change(player, player => held = player.DetailData.Currency);
        Assert.Equal((gems - 1, gems - 1), (held, Me.Currency));
    }
}
