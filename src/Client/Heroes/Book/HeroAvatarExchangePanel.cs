namespace Morvex;

/// <summary>Shows what a skin costs. Deducts nothing itself: the server checks the price, takes it and answers.</summary>
public sealed class HeroAvatarExchangePanel : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowInn/PanelExchange.prefab";

    public Image AvatarIcon;
    public Text AvatarNickName,
        DecorationValue;
    public HeroAvatarResCell HeroAvatarResCellTmp;
    public Button Exchange;

    readonly List<HeroAvatarResCell> HeroAvatarResCellList = [];
    readonly AwaitedAnswer inWaitingExchage = new();
    int i_HeroID,
        i_AvatarID;
    bool DressAfterExchange;

    public static void Open(int heroID, int skinID, bool dressAfter) =>
        UIManager.Instance?.OpenWindow<HeroAvatarExchangePanel>(PrefabFile, root =>
            root.Get<HeroAvatarExchangePanel>()!.InitPanel(heroID, skinID, dressAfter)
        );

    public void OnWindowOpen() => ClientNotifier.Instance.Bind(this);

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    void InitPanel(int heroID, int skinID, bool dressAfter)
    {
        var row = ConfigCache.HeroSourceArray.GetBySourceID(heroID)!;
        var skin = row.GetAvatar(skinID) ?? row.Avatars[0];
        inWaitingExchage.End();
        (i_HeroID, i_AvatarID, DressAfterExchange) = (heroID, skin.id, dressAfter);
        (AvatarNickName.Value, DecorationValue.Value) = (MultiStringHelper.HeroNickName(heroID, skin.id), $"+{skin.iDecorate}");
        SystemUIHelper.UpdateSpriteAsync(AvatarIcon, skin.Icon);
        List<HeroAvatarResCell.Cost> costs =
            skin.CurrenyPrice != 0
                ? [new(IconPath.CurrencyFile, "", Me.Currency, skin.CurrenyPrice)]
                : [.. skin.Requirements.Select(HeroAvatarResCell.Cost.Of)];
        SystemUIHelper.FillCells(costs, HeroAvatarResCellList, HeroAvatarResCellTmp, (line, cost) => line.Show(cost));
        Exchange.Interactable = costs.TrueForAll(cost => cost.Held >= cost.Needed);
    }

    public void DoExchange()
    {
        if (!inWaitingExchage.Begin())
            return;
        Exchange.Interactable = false;
        Netware.Instance.SendExchangeHeroAvatar(i_HeroID, i_AvatarID, DressAfterExchange);
    }

    public void ClosePanel()
    {
        if (!inWaitingExchage.Pending)
            UIManager.TryCloseWindow<HeroAvatarExchangePanel>();
    }

    [Observer(GameLogType.HeroAvatarExchageResult)]
    public void HeroAvatarExchageResult(GameEvent e)
    {
        inWaitingExchage.End();
        ClosePanel();
    }
}

/// <summary>One line of a skin's price.</summary>
public sealed class HeroAvatarResCell : Component
{
    public readonly record struct Cost(string Icon, string Name, int Held, int Needed)
    {
        public static Cost Of(HeroAvatarUnlockRequirement need) =>
            new(
                IconPath.SpecResource(need.SpecResourceID),
                MultiStringHelper.GetSpecResourceName(need.SpecResourceID),
                Me.getSpecResourceCount(need.SpecResourceID),
                need.Count
            );
    }

    public Image itemicon;
    public Text itemname,
        mycount;

    public void Show(Cost cost)
    {
        SystemUIHelper.UpdateSpriteAsync(itemicon, cost.Icon);
        itemname.Value = cost.Name;
        CostText.Show(mycount, cost.Held, cost.Needed);
    }
}
