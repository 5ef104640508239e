namespace Morvex;

/// <summary>Sells keys, or the guardians' fire, for gems: a few at a time.</summary>
public sealed class PanelBuyItem : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Legion/Panel_BuyItem.prefab";

    public Image _itemIcon;
    public Text _itemName,
        _buycount,
        _total_price;
    public Button _reducecount,
        _raisecount;

    /// <summary>The item for sale. Null when selling keys.</summary>
    ItemSource? itemsrc;
    int current_count,
        singlepricce;

    int totalpricevalue => current_count * singlepricce;

    public static void Open(int singleprice, Action<PanelBuyItem>? onloaded = null) =>
        Show(panel =>
        {
            panel.Fill(null, IconPath.Key, Words("BuyItem_Key_Tip"), singleprice);
            onloaded?.Invoke(panel);
        });

    public static void Open(ItemSource item) =>
        Show(panel =>
            panel.Fill(
                item,
                item.Icon,
                MultiStringHelper.ItemShowName(item, fullinfo: false) ?? "",
                ConfigCache.VipGuardianConfig.FirePrice
            )
        );

    static void Show(Action<PanelBuyItem> fill) =>
        UIManager.Instance?.OpenModalWindow<PanelBuyItem>(PrefabFile, root => fill(root.Get<PanelBuyItem>()!));

    public static void Close() => UIManager.TryCloseWindow<PanelBuyItem>();

    public void CancelBuy() => Close();

    public void OnWindowOpen() => ComeBack();

    public void OnWindowClose() => itemsrc = null;

    void ComeBack() => Transform.LocalScale = Vector3.One;

    void Fill(ItemSource? item, string icon, string name, int price)
    {
        (itemsrc, singlepricce, _itemName.Value) = (item, price, name);
        SystemUIHelper.UpdateSpriteAsync(_itemIcon, icon);
        SetCount(1);
    }

    void SetCount(int count)
    {
        current_count = count;
        (_buycount.Value, _total_price.Value) = ($"{count}", $"{totalpricevalue:N0}");
        (_reducecount.Interactable, _raisecount.Interactable) = (count > 1, count < GlobalVar.BuyItemMaxCount);
    }

    public void RaiseCount()
    {
        if (current_count >= GlobalVar.BuyItemMaxCount)
            WindowFloatup.Add(Words("GetBuyItemLimitOnceWarning"));
        else
            SetCount(current_count + 1);
    }

    public void ReduceCount()
    {
        if (current_count <= 1)
            WindowFloatup.Add(Words("BuyOneAtLeast"));
        else
            SetCount(current_count - 1);
    }

    public void ToBuy()
    {
        Transform.LocalScale = Vector3.Zero;
        SystemUIHelper.CreateCostGemConfirm(totalpricevalue, Words("BuyItem_Title"), ComeBack, Buy);
    }

    void Buy()
    {
        bool keys = itemsrc == null;
        Close();
        if (!Me.PayGems(totalpricevalue, keys ? GainSource.BuyLegionKey : GainSource.VipFire))
            return;
        if (keys)
        {
            Me.KeyCountChange(current_count);
            Netware.Instance.CostBuyItem(current_count);
        }
        else
            Netware.Instance.CostBuyFire(current_count);
    }
}
