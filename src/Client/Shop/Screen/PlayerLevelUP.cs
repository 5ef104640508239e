namespace Morvex;

/// <summary>Celebrates a new level of the keeper, and says what it brings. Levels gained before it is closed don't open it again, but update it.</summary>
[News("level-up", Moment = 1.3f)]
public sealed class PlayerLevelUP : Component, IWindow
{
    const int Height = 270;

    public static string PrefabFile => "Assets/Prefabs/UI/Panel_ShopownerUpgrade.prefab";

    public Text LevelNew;
    public LevelUpLine ModelText;
    public Animator AnimCtrl;
    public NPCModelNode KeeperPos;

    [NotCopied]
    public List<LevelUpLine> ModelTextList { get; } = [];

    /// <summary>What the panel shows, or will show once it opens.</summary>
    sealed class News
    {
        public int Level;
        public readonly List<ISource> Opened = [];
    }

    static News Latest => LocalPlayer.ThisRun<News>();

    /// <summary>`opened` are the designs that the level unlocks. Those that the panel doesn't name are announced after it.</summary>
    public static void OpenLevelUpPanle(int newlv, List<ISource>? opened = null)
    {
        if (UIManager.Instance is not { } windows)
            return;
        var (news, asked) = (Latest, windows.IsAsked(typeof(PlayerLevelUP)));
        if (!asked)
            news.Opened.Clear();
        news.Opened.AddRange(opened ?? []);
        news.Level = newlv;
        if (asked)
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
        Me.Announce(Latest.Opened.FindAll(design => !Names(design)));
    }

    bool Names(ISource design) =>
        design is IFurnitureSource row
        && Opens(MultiStringHelper.FurnitureName(row.SourceID, row.Type)) is var words
        && ModelTextList.Exists(line => line.Object.Active && line.Caption.Value == words);

    void InitPanel(News news)
    {
        LevelNew.Value = $"{news.Level + 1}";
        if (ConfigCache.ShopKeeperSourceArray.GetBySourceID(news.Level + 1) is not { } row)
        {
            ClosePanel();
            return;
        }
        var lines = row
            .StageInfos.Select(bonus => Line(bonus, news.Level))
            .Concat(Awaited(news.Level))
            .Where(line => line.Words != null)
            .ToList();
        if (lines.Count == 0)
            lines.Add(("icon.star", Words("LevelUp_Nothing")));
        SystemUIHelper.FillCells(lines, ModelTextList, ModelText, (cell, line) => cell.Show(line.Picture, line.Words!));
    }

    /// <summary>What else this level opens: chests in the catalogue, and better benches.</summary>
    static IEnumerable<(string Picture, string? Words)> Awaited(int level)
    {
        if (Me.BriefData.HasUnlockFeature(Feature.UnlockStoragePage))
            foreach (var chest in ConfigCache.StorageSource)
                if (chest.UnlockType == SourceUnlockType.ByKeeperLevel && chest.UnlockByKeeperLevel == level)
                    yield return (
                        IconPath.FurnitureIconImagePath(chest, 0, small: true),
                        Opens(MultiStringHelper.FurnitureName(chest.SourceID, FurnitureType.Storage))
                    );
        if (
            Me.BriefData.HasUnlockFeature(Feature.UnlockWorkerMenu)
            && Me.DetailData.WorkBenchInfos.Exists(bench => bench.GetNxtLevelInfo()?.KeepLevelNeed == level)
        )
            yield return ("icon.anvil", Words("LevelUp_Benches"));
    }

    /// <summary>The kinds of furniture of which a keeper of this level can own one more.</summary>
    static string MoreOf(int level)
    {
        (IFurnitureSource[] Designs, string Name)[] kinds =
        [
            (ConfigCache.ResourceBinSource, "Furniture_Bins"),
            (ConfigCache.StorageSource, "Furniture_Storages"),
            (ConfigCache.RackSource, "Furniture_Racks"),
        ];
        var grown = kinds.Where(kind => kind.Designs.Any(row => row.FurinitureOwnLimitDatas.Any(limit => limit.keeperlevel == level)));
        return MultiStringHelper.Format(
            "keeper_lvup_RaiseFOwnLimit",
            string.Join(Words("List_Comma"), grown.Select(kind => Words(kind.Name)))
        );
    }

    /// <summary>Returns the line for a bonus. Its words are null if the player has the bonus already, or if it needs no mention.</summary>
    static (string Picture, string? Words) Line(ShopKeeperSourceEntity bonus, int level)
    {
        int value = bonus.Value;
        return bonus.BonusType switch
        {
            ShopkeeperLevelupBonusType.NewQuestSlotCanUnlock when Me.QuestSlotCount < value => (
                "icon.quests",
                Words("keeper_lvup_NewQuestSlotCanUnlock")
            ),
            ShopkeeperLevelupBonusType.NewProductSlotCanUnlock when Me.ProductQueueCapacity < value => (
                "icon.hammer",
                Words("keeper_lvup_NewProductSlotCanUnlock")
            ),
            ShopkeeperLevelupBonusType.NewWorkerSlotUnlock when Me.DetailData.CurrentWorkerHireCapacity < value => (
                "icon.friends",
                Words("keeper_lvup_NewWorkerSlotUnlock")
            ),
            ShopkeeperLevelupBonusType.NewWorkerspaceUnlock when ConfigCache.WorkspaceSourceArray.GetBySourceID(value) != null => (
                "icon.anvil",
                Opens(MultiStringHelper.WorkSpaceName(value))
            ),
            ShopkeeperLevelupBonusType.NewQuestZoneCanUnlock
                when ConfigCache.QuestConfig.Quests.GetBySourceID(value) != null
                    && !Me.DetailData.QuestProgressInfos.Exists(known => known.DataID == value) => (
                "icon.compass",
                MultiStringHelper.Format("keeper_lvup_NewZoneQuest", MultiStringHelper.QuestMapName(value))
            ),
            ShopkeeperLevelupBonusType.RaiseFurnitureOwnLimit => ("icon.furniture", MoreOf(level)),
            ShopkeeperLevelupBonusType.UnlockNewDecorations when ConfigCache.DecorationSource.GetBySourceID(value) is { } piece => (
                IconPath.FurnitureIconImagePath(piece, 0, small: true),
                Opens(MultiStringHelper.FurnitureName(value, FurnitureType.Decoration))
            ),
            ShopkeeperLevelupBonusType.UnlockNewKeeperAvatarIcon when ConfigCache.AvatarIconSourceArray.GetBySourceID(value) is { } icon =>
                (icon.ResPath, Opens(MultiStringHelper.AvatarFrameName(value))),
            ShopkeeperLevelupBonusType.UnlockNewKeeperAvatarDress when ConfigCache.AvatarSourceArray.GetBySourceID(value) is { } part => (
                part.IconPath,
                Opens(MultiStringHelper.AvatarName(value))
            ),
            ShopkeeperLevelupBonusType.DoGameFuncUnlock => (Feature)value switch
            {
                Feature.UnlockSeniorProduct => ("icon.hammer", Words("keeper_lvup_UnlockSeniorProduct")),
                Feature.UnlockSeniorQuest => ("icon.quests", Words("keeper_lvup_UnlockSeniorQuest")),
                Feature.UnlockGameChat => ("icon.chat", Words("keeper_lvup_UnlockGameChat")),
                Feature.UnlockFirmFunc => ("icon.flag", Words("keeper_lvup_FirmFunc")),
                _ => default,
            },
            _ => default,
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
        keeper.OnBuildNpcDone = (figure, thing) =>
        {
            if (KeeperPos.Live() != null)
                Present(keeper.Dress(figure, thing, KeeperPos.Object, inInterface: true));
        };
        Shopkeeper.LoadView(close: true);
    }

    /// <summary>
    /// Shows the keeper, who steps aside while the panel comes in. Earlier clicks are ignored, because they can't have been meant to close it.
    /// </summary>
    void Present(SceneObject figure)
    {
        Object.Get<Unasked>()!.Anew();
        Layers.SetLayer(figure, Layer.UI, recursive: true);
        figure.Transform.LocalScale = new(Height);
        figure.Transform.LocalAngles = new(0, 180, 0);
        figure.Transform.LocalPosition = new(50, 0, -256);
        figure.Name = NPCModelNode.ModelName;
        KeeperPos.Hold(figure, "");
        KeeperPos
            .Transform.ScaleTo(1, 0.4f)
            .Ease(Ease.OutBack)
            .OnDone(() =>
            {
                figure.Get<Animator>()?.SetTrigger("hi02");
                KeeperPos.Transform.MoveXTo(-350, 0.45f).Ease(Ease.OutCubic);
                AnimCtrl.Enabled = true;
            });
    }
}

/// <summary>One thing that a level brings, with an icon or its own picture.</summary>
public sealed class LevelUpLine : Component
{
    public Image Picture;
    public Text Caption;

    public void Show(string picture, string words)
    {
        Caption.Value = words;
        if (picture.StartsWith("icon."))
            Picture.Sprite = Styles.Instance.Sprite(picture);
        else
            SystemUIHelper.UpdateSpriteAsync(Picture, picture);
    }
}
