namespace Morvex.Tests.Client;

/// <summary>At the last level, nothing more is promised.</summary>
public sealed class LastLevelTests(SampleStage stage) : IClassFixture<SampleStage>
{
    const int Market = 19,
        Wanda = 2,
        Sword = 14;

    [Theory, InlineData(1, true), InlineData(0, false)]
    public void TheFeverAccountLeadsToTheMarketWhileThatMakesFeversLonger(int levelsLeft, bool offered)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("FeverAccount")!);
        SaleFeverAccount.Close();
        var market = Me.GetBuildingInfo(Market)!;
        market.Level = market.Source!.LevelDatas.Length - 1 - levelsLeft;
        SaleFeverAccount.Open();
        stage.Settle();
        Assert.Equal(offered, UIManager.TryGetWindow<SaleFeverAccount>()!.Longer.Active);
    }

    [Theory, InlineData(0, true), InlineData(100_000, false)]
    public void AFinishedPieceSpeaksOfTheNextRewardWhileThereIsOne(int made, bool spoken)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("ShopStocked")!);
        Me.GetUnlockedBlueprintInfo(Sword)!.ProduceCount = made;
        var slot = Me.GetAllProductSlots.First();
        (slot.EquipmentDataID, slot.CompletionTime) = (Sword, SystemClock.UtcNow.AddMinutes(-1));
        Panel_EquipmentJudgeView.Open(slot, closeonly: false, null, machineworker: false);
        stage.Settle();
        Assert.Equal(spoken, Says<Panel_EquipmentJudgeView>("Judge_Practice"));
    }

    [Theory, InlineData(0, true), InlineData(int.MaxValue, false)]
    public void ASoulTellsWhatItEatsWhileItGrows(int exp, bool told)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("SoulAwake")!);
        var soul = Me.GetSoulEquipInfo(Wanda)!;
        UIManager.TryCloseWindow<PanelSoulEquip>();
        soul.Exp = Math.Min(exp, soul.MaxExp);
        PanelSoulEquip.Open(soul.HeroID);
        stage.Settle();
        Assert.Equal(told, UIManager.TryGetWindow<PanelSoulEquip>()!.Food.Object.ActiveInTree);
    }

    static bool Says<T>(string key)
        where T : Component => UIManager.TryGetWindow<T>()!.Object.GetAllBelow<Text>().Exists(text => text.Value == Words(key));
}
