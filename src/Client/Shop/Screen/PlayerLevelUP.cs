namespace Morvex;

/// Celebrates a new level of the keeper, and says what it brings. Levels that come before it is closed join it.
[Tour.News("level-up")]
public sealed class PlayerLevelUP : Component, IWindow
{
    const int Height = 270;

    public static string PrefabFile => "Assets/Prefabs/UI/Panel_ShopownerUpgrade.prefab";

    public Text LevelNew,
        ModelText;
    public Animator AnimCtrl;
    public NPCModelNode KeeperPos;

    [NotCopied]
    public List<Text> ModelTextList { get; } = [];

    /// What the panel tells, or will when its turn comes.
    sealed class News
    {
        public int Level;
    }

    public static void OpenLevelUpPanle(int newlv)
    {
        if (UIManager.Instance is not { } windows)
            return;
        var news = Host.Get<News>();
        news.Level = newlv;
        if (windows.IsAsked(typeof(PlayerLevelUP)))
            windows.GetWindow<PlayerLevelUP>()?.InitPanel(news);
        else
            windows.OpenSecondaryModalWindow<PlayerLevelUP>(PrefabFile, root =>
            {
                AudioManager.TryPlaySFX(AudioManager.sound_levelup);
                root.Get<PlayerLevelUP>()!.InitPanel(news);
            });
    }

    public void OnWindowOpen() => ShowKeeper();

    public void OnWindowClose() => KeeperPos.Cleaner();

    public void ClosePanel()
    {
        UIManager.TryCloseWindow<PlayerLevelUP>();
        ClientNotifier.Instance.NotifyAll(GameLogType.PlayerLvUpAnimDone);
    }

    void InitPanel(News news)
    {
        LevelNew.Value = $"{news.Level + 1}";
        ModelText.Object.Active = false;
        SystemUIHelper.HideOtherObj(0, ModelTextList);
        if (ConfigCache.ShopKeeperSourceArray.GetBySourceID(news.Level + 1) is not { } row)
        {
            ClosePanel();
            return;
        }
        var lines = row.StageInfos.Select(Line).OfType<string>().ToList();
        if (lines.Count == 0)
            lines.Add(Words("LevelUp_Nothing"));
        for (int i = 0; i < lines.Count; i++)
            SystemUIHelper.GetObj(i, ModelTextList, ModelText).Value = lines[i];
    }

    /// None for what the player has already, and for what needs no words.
    static string? Line(ShopKeeperSourceEntity bonus)
    {
        int value = bonus.Value;
        return bonus.BonusType switch
        {
            ShopkeeperLevelupBonusType.NewQuestSlotCanUnlock => Me.QuestSlotCount < value
                ? Words("keeper_lvup_NewQuestSlotCanUnlock")
                : null,
            ShopkeeperLevelupBonusType.NewProductSlotCanUnlock => Me.ProductQueueCapacity < value
                ? Words("keeper_lvup_NewProductSlotCanUnlock")
                : null,
            ShopkeeperLevelupBonusType.NewWorkerSlotUnlock => Me.DetailData.CurrentWorkerHireCapacity < value
                ? Words("keeper_lvup_NewWorkerSlotUnlock")
                : null,
            ShopkeeperLevelupBonusType.NewWorkerspaceUnlock => ConfigCache.WorkspaceSourceArray.GetBySourceID(value) != null
                ? Opens(MultiStringHelper.WorkSpaceName(value))
                : null,
            ShopkeeperLevelupBonusType.NewQuestZoneCanUnlock => ConfigCache.QuestConfig.Quests.GetBySourceID(value) != null
            && !Me.DetailData.QuestProgressInfos.Exists(known => known.DataID == value)
                ? MultiStringHelper.Format("keeper_lvup_NewZoneQuest", MultiStringHelper.QuestMapName(value))
                : null,
            ShopkeeperLevelupBonusType.RaiseFurnitureOwnLimit => Words("keeper_lvup_RaiseFOwnLimit"),
            ShopkeeperLevelupBonusType.UnlockNewDecorations => ConfigCache.DecorationSource.GetBySourceID(value) is { } piece
                ? Opens(MultiStringHelper.FurnitureName(piece.SourceID, FurnitureType.Decoration))
                : null,
            ShopkeeperLevelupBonusType.UnlockNewKeeperAvatarIcon => ConfigCache.AvatarIconSourceArray.GetBySourceID(value) != null
                ? Opens(MultiStringHelper.AvatarFrameName(value))
                : null,
            ShopkeeperLevelupBonusType.UnlockNewKeeperAvatarDress => ConfigCache.AvatarSourceArray.GetBySourceID(value) != null
                ? Opens(MultiStringHelper.AvatarName(value))
                : null,
            ShopkeeperLevelupBonusType.DoGameFuncUnlock => (Feature)value switch
            {
                Feature.UnlockSeniorProduct => Words("keeper_lvup_UnlockSeniorProduct"),
                Feature.UnlockSeniorQuest => Words("keeper_lvup_UnlockSeniorQuest"),
                Feature.UnlockGameChat => Words("keeper_lvup_UnlockGameChat"),
                Feature.UnlockFirmFunc => Words("keeper_lvup_FirmFunc"),
                _ => null,
            },
            _ => null,
        };
    }

    static string Opens(string name) => MultiStringHelper.Format("BLE_UnlcokBuilding", name);

    // ---- the keeper in person

    void ShowKeeper()
    {
        AnimCtrl.Enabled = false;
        KeeperPos.Transform.KillTweens();
        (KeeperPos.Transform.LocalScale, KeeperPos.Transform.LocalPosition) = (default, KeeperPos.Transform.LocalPosition with { X = 0 });
        KeeperPos.Cleaner();
        var keeper = ShopkeeperView.GetInstance();
        if (NPCController.GetInstance()?.ShopKeeper.Live()?.Object.GetBelow<Animator>() is { } walking)
        {
            Present(walking.Object.Clone(KeeperPos.Object));
            return;
        }
        keeper.OnBuildNpcDone = (figure, thing) =>
        {
            if (KeeperPos.Live() != null)
                Present(keeper.Dress(figure, thing, KeeperPos.Object, inInterface: true));
        };
        Shopkeeper.LoadView();
    }

    void Present(SceneObject figure)
    {
        figure.Get<Walker>()?.Enabled = false;
        Layers.SetLayer(figure, Layer.UI, recursive: true);
        figure.Transform.LocalScale = new(Height);
        figure.Transform.LocalAngles = new(0, 180, 0);
        figure.Transform.LocalPosition = new(50, 0, -256);
        figure.Name = NPCModelNode.ModelName;
        KeeperPos.Hold(figure, "");
        KeeperPos
            .Transform.ScaleTo(1, 0.5f)
            .Ease(Ease.OutBack)
            .OnDone(() =>
            {
                figure.Get<Animator>()?.SetTrigger("hi02");
                KeeperPos.Transform.MoveXTo(-350, 0.5f).OnDone(() => AnimCtrl.Enabled = true);
            });
    }
}

public sealed partial class Gamer
{
    partial void ShowKeeperLevelup(int level)
    {
        PlayerLevelUP.OpenLevelUpPanle(level);
        WindowShopMain.GetInstance()?.CheckNewFurnitureFlags();
        if (level >= 1)
            WindowShopMain.GetInstance()?.ShowAddProductSlotBtn(true);
    }
}
