namespace Morvex;

/// <summary>Shows the skill of one slot, and the skills that could replace it.</summary>
public sealed class PanelSoulEquipSkillChange : SoulView
{
    const string PrefabFile = "Assets/Prefabs/UI/SoulEquip/Panel_SoulEquipChangeSkill.prefab";

    public SoulSkillLine Current;
    public SoulEquipSkillView TmpView;
    public SceneObject Empty;

    readonly List<SoulEquipSkillView> views = [];
    int slot;

    public static void Open(int heroID, int slot) => UIManager.Instance?.OpenWindow<PanelSoulEquipSkillChange>(PrefabFile, root =>
        {
            var window = root.Get<PanelSoulEquipSkillChange>()!;
            window.slot = slot;
            window.InitCell(heroID);
        });

    public void CloseMe() => UIManager.TryCloseWindow<PanelSoulEquipSkillChange>();

    protected override void UpdateShow()
    {
        if (Soul?.SkillAt(slot) is not { } skill)
        {
            CloseMe();
            return;
        }
        Current.Show(skill);
        var pages = Me.GetSoulSkillItems().FindAll(item => item.Count > 0);
        SystemUIHelper.FillCells(pages, views, TmpView, (view, item) => view.initSkill(item, Replace));
        Empty.Active = pages.Count == 0;
    }

    public void ClickCostChange() => PanelSoulEquipSkillChangeWarning.Open(HeroID, slot);

    void Replace(ItemInfo page)
    {
        if (Soul!.SkillIDs[slot] == page.SourceID - SoulItems.FirstSkill)
        {
            WindowFloatup.Add(Words("SoulEquip_NotRefreshSkill"));
            return;
        }
        SystemUIHelper.CreateWarning(Words("SoulEquip_ReplaceSkill"), "", false, null, () =>
        {
            page.Count--;
            Netware.Instance.RequestChangeSoulSkill(HeroID, slot, page.SourceID);
            UpdateShow();
        });
    }
}

/// <summary>An item that teaches one soul skill.</summary>
public sealed class SoulEquipSkillView : Component
{
    public SoulSkillLine Skill;
    public Text HeldCount;

    Action? use;

    public void initSkill(ItemInfo page, Action<ItemInfo> replace)
    {
        if (ConfigCache.SoulEquipConfig.GetSkill(page.SourceID - SoulItems.FirstSkill) is { } skill)
            Skill.Show(skill);
        (HeldCount.Value, use) = ($"×{page.Count}", () => replace(page));
    }

    public void ClickUseChange() => use?.Invoke();
}

/// <summary>Offers to pay with a soul item, which is deducted at once.</summary>
public abstract class SoulItemOffer : Component
{
    public Text ItemCost,
        HeldCount;
    public Button UseItem;

    ItemInfo? held;
    int cost;

    protected void Offer(int item, int count)
    {
        (held, cost) = (Me.GetMyItem(item), count);
        UseItem.Interactable = held?.Count >= count;
        string words = UseItem.Interactable ? "ItemUseFrameDesc_ItemLastCount" : "Soul_TooFew";
        (ItemCost.Value, HeldCount.Value) = ($"{count}", MultiStringHelper.Format(words, held?.Count ?? 0));
    }

    protected abstract void Ask();

    public void CloseMe() => UIManager.Instance?.CloseWindow(Object);

    public void ClickUseItem()
    {
        held!.Count -= cost;
        Ask();
        CloseMe();
    }
}

/// <summary>Opens the next skill slot.</summary>
public sealed class PanelUnlockSoulEquipSkillWarning : SoulItemOffer
{
    const string PrefabFile = "Assets/Prefabs/UI/SoulEquip/Panel_UnlockSoulEquipSkillWarning.prefab";

    int heroID;

    public static void Open(int heroID) => UIManager.Instance?.OpenWindow<PanelUnlockSoulEquipSkillWarning>(PrefabFile, root =>
        {
            var window = root.Get<PanelUnlockSoulEquipSkillWarning>()!;
            window.heroID = heroID;
            window.Offer(SoulItems.Slot, 1);
        });

    protected override void Ask() => Netware.Instance.RequestUnlockSoulSkillSlot(heroID);
}

/// <summary>Replaces a slot's skill with a random one, for dice or for gems.</summary>
public sealed class PanelSoulEquipSkillChangeWarning : SoulItemOffer
{
    const string PrefabFile = "Assets/Prefabs/UI/SoulEquip/Panel_SoulEquipChangeSkillWarning.prefab";

    public Text GemCost;

    int heroID,
        slot;

    static int Gems => ConfigCache.SoulEquipConfig.randomskillcost_curency;

    public static void Open(int heroID, int slot) => UIManager.Instance?.OpenWindow<PanelSoulEquipSkillChangeWarning>(PrefabFile, root =>
        {
            var window = root.Get<PanelSoulEquipSkillChangeWarning>()!;
            (window.heroID, window.slot, window.GemCost.Value) = (heroID, slot, $"{Gems}");
            window.Offer(SoulItems.Reroll, ConfigCache.SoulEquipConfig.randomskillcost_coin);
        });

    protected override void Ask() => Netware.Instance.RequestChangeSoulSkill(heroID, slot, usegem: false);

    /// <summary>Asks the server for a new skill in exchange for gems. The server then sends the new number of gems.</summary>
    public void ClickUseGem()
    {
        if (!Me.MoneyEnough(0, Gems))
        {
            SystemUIHelper.CreateWarning_NoCurrency();
            return;
        }
        Netware.Instance.RequestChangeSoulSkill(heroID, slot, usegem: true);
        CloseMe();
    }
}
