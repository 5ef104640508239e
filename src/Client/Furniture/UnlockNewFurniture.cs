/*
 * Opens a window that presents a design, a received piece, a skin or a reception desk. The public
 * `Open` methods decide whether there is something to tell and pass a callback to the private one,
 * which runs it once the prefab is loaded. The callback leads to an `Announce`, which sets the
 * texts, then the gains, then the picture or model; `Ready` finally allows closing. `OnWindowOpen`
 * has to run before the callback, because it clears `isBin` and `canClose`, which the callback's
 * methods set.
 */
namespace Morvex;

/// <summary>Announces newly unlocked designs and newly received furniture, one at a time.</summary>
[RepeatOpen, News]
public sealed class UnlockNewFurniture : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/UnlockFurniture.prefab";

    public FurnitureShowNode Model;
    public Image Skin;
    public Text TitleText,
        NameText,
        DescText,
        ContinueText;
    public FurnitureUsageDescCell Gain;
    public SceneObject Rays;

    /// <summary>Opacity of the background: lower for a newly unlocked design than for a present, so that the shop stays in sight.</summary>
    const float Present = 0.92f,
        News = 0.7f;

    /// <summary>
    /// Cells are kept and used again; `gains` is the number taken by the current announcement and
    /// thus the index of the next one.
    /// </summary>
    readonly List<FurnitureUsageDescCell> GainList = [];
    int gains;

    bool canClose,
        isBin;

    /// <summary>What the player has been told of already.</summary>
    sealed class Told
    {
        public readonly HashSet<ISource> Designs = [];
        public readonly HashSet<ResourceType> Resources = [];
    }

    // ---- what it announces

    /// <summary>Announces an unlocked design only once, but every piece that was received.</summary>
    public static void Open(IFurnitureSource row, bool modal, bool unlock)
    {
        // A received piece skips the set altogether, so it doesn't use up the later announcement
        // of the same design as unlocked.
        if (unlock && !LocalPlayer.ThisRun<Told>().Designs.Add(row))
            return;
        Open(modal, window =>
        {
            if (row is ResourceBinSource bin)
                window.ShowUnlockResbin(bin.ResourceType, unlock);
            else
                window.Announce(row, unlock);
        });
    }

    public static void Open(ShopAvatarSource skin) => Open(false, window => window.Announce(skin));

    public static void Open(ReceptionDeskSource desk) => Open(false, window => window.Announce(desk));

    /// <summary>Announces the bin of a resource that the player can use from now on.</summary>
    public static void Open(ResourceType type)
    {
        // `Add` returns false for a type already told, which ends it there. The null check is what
        // lets `ShowUnlockResbin` take the bin for granted.
        if (LocalPlayer.ThisRun<Told>().Resources.Add(type) && ResourceBinSource.Of(type) != null)
            Open(false, window => window.ShowUnlockResbin(type, unlock: true));
    }

    static void Open(bool modal, Action<UnlockNewFurniture> announce)
    {
        // Comes before the check for a window manager, so the marks are updated even when no
        // window can be opened.
        WindowShopMain.GetInstance()?.CheckNewFurnitureFlags();
        if (UIManager.Instance is not { } windows)
            return;
        if (modal)
            windows.OpenModalWindow<UnlockNewFurniture>(PrefabFile, Loaded, PriorityLevel: WindowInfo.PresentPriority);
        else
            windows.OpenSecondaryModalWindow<UnlockNewFurniture>(PrefabFile, Loaded, PriorityLevel: WindowInfo.PresentPriority);

        void Loaded(SceneObject root)
        {
            AudioManager.TryPlaySFX(AudioManager.sound_complete);
            announce(root.Get<UnlockNewFurniture>()!);
        }
    }

    // ---- what it shows

    void ShowUnlockResbin(ResourceType type, bool unlock)
    {
        // Set before `Announce`, which reads it for the background: an unlocked rack gets opacity
        // 0.7 without rays, an unlocked bin 0.92 with rays. `OnClick` reads it again on closing.
        isBin = true;
        Announce(ResourceBinSource.Of(type)!, unlock);
    }

    void Announce(IFurnitureSource row, bool unlock)
    {
        string name = MultiStringHelper.FurnitureName(row.SourceID, row.Type);
        SetTheTone(news: unlock && !isBin);
        Describe(
            unlock ? "UnlockFurniture_New" : "UnlockFurniture_Got",
            unlock ? MultiStringHelper.Format("UnlockRack", name) : name,
            FurnitureShowPanel.Description(row)
        );
        // The list patterns match only a level table with at least one entry. A row without levels
        // shows no gain, and below it has no prefab either.
        switch (row)
        {
            case ResourceBinSource { LevelDatas: [var first, ..] } bin:
                ShowGain("FurnitureUnlock_ResInfo", first.StorageCapacity, IconPath.Resource(bin.ResourceType));
                break;
            case StorageSource { LevelDatas: [var first, ..] }:
                ShowGain("FurnitureUnlock_StorageInfo", first.CapacityAdditional, IconPath.Inventory);
                break;
            case RackSource { LevelDatas: [var first, ..] }:
                ShowGain("FurnitureUnlock_EnergyInfo", first.EnergySalesValue, IconPath.DecoratePointUP);
                break;
            case DecorationSource { LevelDatas: [var first, ..] } piece:
                ShowGain("FurnitureUnlock_DecInfo", piece.DecorationPoints, IconPath.DecoratePoint);
                ShowGain("ForEnergyLimitUp", first.SpiritAdditional, IconPath.Thumb);
                break;
        }
        ShowModel(row.FurinitureLevelDatas.FirstOrDefault()?.Prefab);
    }

    void Announce(ShopAvatarSource skin)
    {
        Describe(
            Me.OwnShopAvatar.ContainsKey(skin.SourceID) ? "UnlockFurniture_Got" : "UnlockFurniture_New",
            MultiStringHelper.FurnitureNameFinder($"{skin.IconName}_name"),
            MultiStringHelper.FurnitureNameFinder($"{skin.IconName}_desc")
        );
        ShowGain("FurnitureUnlock_DecInfo", skin.DecorationPoints, IconPath.DecoratePoint);
        // Has to follow `Describe`, which hides the picture. A skin has no model to wait for, so
        // `Ready` is called directly, without waiting for the sprite.
        Skin.Object.Active = true;
        SystemUIHelper.UpdateSpriteAsync(Skin, IconPath.WallFloorIconImagePath(skin, false));
        Ready();
    }

    void Announce(ReceptionDeskSource desk)
    {
        // Without a current desk the values and the prefab of level 0 are used.
        int level = Me.CurrentReceptionDeskInfo?.Level ?? 0;
        Describe("UnlockFurniture_Got", MultiStringHelper.ReceptionDeskName(desk.SourceName), "");
        ShowGain("FurnitureUnlock_DecInfo", desk.GetCurrentModel(level)?.DecorationPT ?? 0, IconPath.DecoratePoint);
        ShowModel(desk.GetCurrentPrefab(level));
    }

    /// <summary>
    /// Has to run before the first `ShowGain`: it starts the cell count at 0 again and hides the
    /// cells left from an earlier announcement.
    /// </summary>
    void Describe(string title, string name, string description)
    {
        TitleText.Value = Words(title);
        (NameText.Value, DescText.Value) = (name, description);
        (gains, Skin.Object.Active) = (0, false);
        SystemUIHelper.HideOtherObj(0, GainList);
    }

    void ShowGain(string key, int value, string icon)
    {
        // A value of zero or less takes no cell, so no gap appears. A decoration with 0 points and
        // a spirit bonus of 5 shows one cell, at index 0.
        if (value > 0)
            SystemUIHelper.GetObj(gains++, GainList, Gain).Show(icon, $"{Words(key)} +{value}");
    }

    /// <summary>Shows the model. The window can't be closed before there is something to see.</summary>
    void ShowModel(string? prefab)
    {
        // With no model there is nothing to call `Ready` later, and `canClose` would stay false.
        if (string.IsNullOrEmpty(prefab))
            Ready();
        else
            Model.ShowFurniture(prefab, Ready);
    }

    void SetTheTone(bool news)
    {
        Rays.Active = !news;
        Object.Get<Image>()!.Alpha = news ? News : Present;
    }

    void Ready()
    {
        canClose = true;
        // Ends a fade that is still running, so that two don't set the same opacity.
        ContinueText.KillTweens();
        ContinueText.Alpha = 0;
        ContinueText.FadeTo(1, 2).Ease(Ease.InOutSine).Loop(way: LoopWay.YoYo);
    }

    public void OnWindowOpen()
    {
        canClose = isBin = false;
        SetTheTone(news: false);
        ContinueText.KillTweens();
        ContinueText.Alpha = 0;
    }

    public void OnWindowClose() => Model.DoClean();

    public void OnClick()
    {
        if (!canClose)
            return;
        canClose = false;
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        UIManager.TryCloseWindow<UnlockNewFurniture>();
        // Sent after the window has been told to close, for received bins as well as unlocked
        // ones.
        if (isBin)
            ClientNotifier.Instance.NotifyAll(GameLogType.UnlockResBinAndCloseTownEventPanel);
    }
}
