/*
 * Decides from the player's data which entrances a board shows, and opens what lies behind them.
 * `MyType` tells the boards apart, since they share this class, and handlers for another type
 * return without effect. Enlarging the inn starts in `UpgradeInn`, which checks the conditions and
 * asks for confirmation; `DoInnUpgrade` then pays, raises the level and refreshes the offer.
 */
namespace Morvex;

// What the boards of innkeeper, commander and hen open.
public sealed partial class InnNPC
{
    public SceneObject LegionEnterance,
        EvilWarEnterance,
        InnUpgradeEnterance,
        UpgradeGroupLimit,
        UpgradeGroupPrice;

    /// <summary>Dots that tell the player of something to do there.</summary>
    public SceneObject LegionDot,
        EvilWarDot;
    public Text UpgradeLevel,
        UpgradePrice;

    // ---- the factions

    public void CheckShowEnterance()
    {
        // The button gives way to the innkeeper's bubble. `ShowTalk` calls this after each switch
        // of `TalkBG`, which brings the button back when the talk is over.
        LegionEnterance.Active = !TalkBG.Active && (Me.BriefData.HasUnlockFeature(Feature.UnlockLegionOrder) || HallBringsFactions);
        LegionDot.Active = Me.ExistHavntAcceptLegionOrder();
    }

    /// <summary>
    /// Compares the hall's level with the index of the first entry that opens the factions: if that
    /// is entry 2, a hall of level 2 passes and one of level 1 doesn't. Without a hall the answer
    /// is no.
    /// </summary>
    static bool HallBringsFactions =>
        Me.DetailData.BuildingInfos.Find(building => building.Source?.Type == BuildingType.Hall) is { Source: { } row } hall
        && hall.Level >= Array.FindIndex(row.LevelDatas, level => level.LevelEffect.Any(OpensFactions));

    static bool OpensFactions(GamerCommand effect) =>
        effect is { Type: GamerCommandType.Unlock_Feature, Value: (int)Feature.UnlockLegionOrder };

    public void EnterLegionList()
    {
        if (MyType != InnNPCType.Keeper)
            return;
        SystemUIHelper.HideInn(true);
        LegionListView.Open(isFromInn: true);
    }

    // ---- the raid

    public void UpdateEvilWarEntrance(bool show, bool dot) => (EvilWarEnterance.Active, EvilWarDot.Active) = (show, dot);

    public void EnterEvilWarUI()
    {
        if (MyType != InnNPCType.EvilWarFunc)
            return;
        SystemUIHelper.HideInn(true);
        UIEvilWarMenu.Open(fromInn: true);
    }

    // ---- a larger inn

    static bool MayEnlarge => Me.BriefData.HasUnlockFeature(Feature.UnlockInnUpgradeicon);

    static QuestSource NextZone => Me.BriefData.NextInnZone();

    public void UpdateInnUpgrade()
    {
        InnUpgradeEnterance.Active = MayEnlarge && Me.BriefData.InnLevel < GlobalVar.Inn_LevelMax;
        CheckInnLevelShow();
    }

    public void CheckInnLevelShow()
    {
        // Levels count from 0 but are shown from 1: a required level of 9 reads as 10, and a
        // player whose `Level` is 9 sees the price.
        bool tooLow = Me.Level < NextZone.RequireKeeperLevel;
        (UpgradeGroupLimit.Active, UpgradeGroupPrice.Active) = (tooLow, !tooLow);
        UpgradeLevel.Value = MultiStringHelper.Format("UnlockAtLevelB", NextZone.RequireKeeperLevel + 1);
        UpgradePrice.Value = Digits.Short(NextZone.UnlockCoin);
    }

    /// <summary>Updates the offer to enlarge the inn, because the player may have reached the level that it needs.</summary>
    [Observer(GameLogType.UnlockFeature)]
    [Observer(GameLogType.ShopKeeperExpUp)]
    public void UnlockFeature(GameEvent e)
    {
        if (MyType == InnNPCType.UpgradeFunc)
            UpdateInnUpgrade();
    }

    public void UpgradeInn()
    {
        if (!MayEnlarge)
        {
            SystemUIHelper.TellWhatOpens(Feature.UnlockInnUpgradeicon, Words("Inn_Enlarge"));
            return;
        }
        Me.DoGuideClick("UnlockQuestClick");
        if (Me.Level < NextZone.RequireKeeperLevel)
            WindowFloatup.Add(MultiStringHelper.Format("QuestKeepLevelNewZone", NextZone.RequireKeeperLevel + 1, Me.Level + 1));
        else if (Me.BriefData.InnLevel >= GlobalVar.Inn_LevelMax)
            WindowWarning.Open(Words("NoMoreNewZone"), "", true);
        else
            SystemUIHelper.CreateCostCoinConfirm(NextZone.UnlockCoin, Words("UpdateInn"), null, DoInnUpgrade);
    }

    public void DoInnUpgrade()
    {
        // Read before `InnLevel` rises, because `NextZone` is looked up anew at each use.
        int price = NextZone.UnlockCoin;
        if (!Me.ChangeCoin(-price, GainSource.UpgradeInn))
        {
            // Passes this method along, so that the purchase can start over after the exchange.
            SystemUIHelper.CreateWarning_ExchangeMoney(price, DoInnUpgrade);
            return;
        }
        Me.BriefData.InnLevel++;
        Me.OpenInnQuests();
        Netware.Instance.RequestUpgradeInn();
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        // The board may have gone while the confirmation was open. The upgrade still counts then,
        // and only the refresh of the display is skipped.
        if (Gone)
            return;
        UpdateInnUpgrade();
        WindowInn.GetInstance()?.RefreshUIAfterUpgrade();
    }
}
