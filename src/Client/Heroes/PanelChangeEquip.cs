namespace Morvex;

/// <summary>A hero's seven equipment slots and their soul equipment, and how many of the slots hold a type that they like.</summary>
public sealed class PanelChangeEquip : Component
{
    public List<NewHeroEquipmentSlotCell> EquipmentSlots = [];
    public SceneObject NotFullWarning,
        FullWarning;
    public Text FullWarningText;
    public SoulEquipCell _soulequipcell;

    int CurrentHeroID;
    HeroUsage _usage;

    /// <summary>The panel of the window that was opened last.</summary>
    public static PanelChangeEquip? Instance => Host.Find<PanelChangeEquip>().Live();

    public void setInstance(bool registered)
    {
        if (registered)
            Host.Set(this);
        else
            Host.Forget<PanelChangeEquip>();
    }

    public void InitPage(int heroID, HeroUsage usage)
    {
        if (Me.GetHero(heroID) is not { } hero)
            return;
        (CurrentHeroID, _usage) = (heroID, usage);
        for (int slot = 0; slot < EquipmentSlots.Count; slot++)
            EquipmentSlots[slot].UpdateData(slot, hero);
        _soulequipcell.InitCell(heroID);
        CountLikes();
    }

    void CountLikes()
    {
        const int Slots = GlobalVar.HeroEquipmentSlotCount;
        int liked = EquipmentSlots.Count(cell => cell.SlotHobby == EquipmentHobbyType.Like);
        (FullWarning.Active, NotFullWarning.Active) = (liked == Slots, liked < Slots);
        FullWarningText.Value =
            liked == Slots
                ? MultiStringHelper.Format("FullEquipHeroTips", Slots, ConfigCache.EquipmentConfig.FullLikeBuffer)
                : MultiStringHelper.Format("EquipHeroTips", liked, Slots);
    }

    /// <summary>Refreshes all slots, because the piece put on in one may have been the better one for another.</summary>
    public static void UpdateEquipSlotCell()
    {
        Instance?.EquipmentSlots.ForEach(cell => cell.UpdateEquipment());
        Instance?.CountLikes();
    }

    /// <summary>Updates the hero's power in the team that is being edited.</summary>
    public static void CheckPower()
    {
        if (Instance is { } panel)
            TeamEditors.Find(panel._usage)?.UpdateCellPower(panel.CurrentHeroID);
    }

    /// <summary>Updates everything that shows the hero's equipment or power. Call after a change.</summary>
    public static void OutSideCheckPower()
    {
        UpdateEquipSlotCell();
        CheckPower();
        NewWindowHeroList.Instance?.CheckPower();
    }

    /// <summary>Takes a piece off, if there is room for it in the storage.</summary>
    public static void TakeOff(int heroID, int slot)
    {
        if (Me.GetEquippingEquipment(heroID, slot) == null)
            return;
        if (Me.IsInventoryFull())
        {
            WindowFloatup.Add(Words("ShopInventoryFull"));
            return;
        }
        Me.TakeOffEquipmentFromHero(heroID, slot);
        AudioManager.TryPlaySFX(AudioManager.sound_takeoff);
        Netware.Instance.RequestTakeOffEquipFromHero(heroID, slot);
    }
}

/// <summary>A hero's equipment in a window of its own, for the team windows.</summary>
public sealed class ChangeEquipUI : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/ChangeEquip/ChangeEquipUI.prefab";

    public PanelChangeEquip _panel;
    public HeroStage Stage;
    public Text HeroName;

    public static void Open(int heroID, HeroUsage usage) =>
        UIManager.Instance?.OpenWindow<ChangeEquipUI>(PrefabFile, root => root.Get<ChangeEquipUI>()!.UpdateView(heroID, usage));

    public void CloseMe() => UIManager.TryCloseWindow<ChangeEquipUI>();

    public void OnWindowOpen() => _panel.setInstance(true);

    public void OnWindowClose()
    {
        _panel.setInstance(false);
        ClientNotifier.Instance.NotifyAll(GameLogType.ShowBossReady);
    }

    void UpdateView(int heroID, HeroUsage usage)
    {
        HeroName.Value = MultiStringHelper.HeroName(heroID);
        Stage.Show(heroID);
        _panel.InitPage(heroID, usage);
    }
}
