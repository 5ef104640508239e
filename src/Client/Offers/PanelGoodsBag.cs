namespace Morvex;

/// <summary>The bags on sale, one of each kind, and what is in the chosen one.</summary>
public sealed class PanelGoodsBag : Component
{
    public CellGoodsBag[] _cellsGoodsBag = [];
    public CellGameCommand _tempCellGameCommand;
    public Button _btnPurchase;
    public Text Price;
    public SceneObject Empty;

    readonly List<CellGameCommand> _cellsGameCommand = [];
    OnSaleGoodsBagInfo? _selectingOnSaleGoodsBagInfo;

    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        // Countdowns stop while another page is shown, so the bags may be out of date.
        if (Me.OnSaleGoodsBags.Exists(static bag => bag.NextRefreshTime <= SystemClock.UtcNow))
            Netware.Instance.RequestOnSaleGoodsBag();
        UpdateShow(new());
    }

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    /// <summary>Updates the bags. The chosen kind stays the same, because a new list must not change what the button buys.</summary>
    [Observer(GameLogType.UpdateOnSaleGoodsBag), Observer(GameLogType.UpdateGoodsBagPurchasedInfo)]
    public void UpdateShow(GameEvent e)
    {
        var bags = Array.ConvertAll(_cellsGoodsBag, cell => Me.OnSaleGoodsBags.Find(bag => bag.Type == cell._type));
        var chosen = Array.Find(bags, bag => bag != null && bag.Type == _selectingOnSaleGoodsBagInfo?.Type)
            ?? Array.Find(bags, bag => bag != null);
        foreach (var (cell, bag) in _cellsGoodsBag.Zip(bags))
        {
            (cell.Object.Active, cell.OnSelected) = (bag != null, UpdateSelectedGoodsBag);
            if (bag != null)
                cell.UpdateShow(bag, bag == chosen);
        }
        UpdateSelectedGoodsBag(chosen);
    }

    public void UpdateSelectedGoodsBag(OnSaleGoodsBagInfo? bag)
    {
        _selectingOnSaleGoodsBagInfo = bag;
        SystemUIHelper.FillCells(bag?.Source?.Items ?? [], _cellsGameCommand, _tempCellGameCommand, static (cell, good) =>
            cell.UpdateShow(good)
        );
        (Empty.Active, _btnPurchase.Object.Active) = (bag == null, bag != null);
        if (bag?.Source is not { } row)
            return;
        _btnPurchase.Interactable = Me.GetGoodsBagLeftQuota(bag) > 0;
        Price.Value = _btnPurchase.Interactable ? PurchaseManager.Money(row.Price) : Words("Pay_SoldOut");
    }

    public void OnClickBuy()
    {
        if (_selectingOnSaleGoodsBagInfo?.Source is { } bag)
            PurchaseManager.BuyGoodsBag(bag);
    }
}

/// <summary>The bag of one kind: what it is worth and costs, and how long it stays.</summary>
public sealed class CellGoodsBag : Component
{
    public GoodsBagType _type;
    public float _selectingSizeMulti = 1.04f;
    public Text Name,
        _txtGoodsBagValue,
        _txtGoodsBagPrice;
    public Countdown _txtLeftTimeRefreshAndQuota;
    public SceneObject _objSoldOutFlag;

    OnSaleGoodsBagInfo? _onsaleGoodsBagInfo;

    [NotCopied]
    public Action<OnSaleGoodsBagInfo>? OnSelected { get; set; }

    public void UpdateShow(OnSaleGoodsBagInfo bag, bool selected)
    {
        var row = bag.Source!;
        (_onsaleGoodsBagInfo, Name.Value) = (bag, MultiStringHelper.GetGoodsBagName(row.SourceID));
        (_txtGoodsBagValue.Value, _txtGoodsBagPrice.Value) = (PurchaseManager.Money(row.BagValue), PurchaseManager.Money(row.Price));
        Object.Get<Toggle>()!.On = selected;
        // If the next bag is overdue, don't ask the server for it again and again.
        _txtLeftTimeRefreshAndQuota.CountTo(
            bag.NextRefreshTime,
            bag.NextRefreshTime > SystemClock.UtcNow ? AskForNext : null,
            UpdateLeftTimeRefreshAndQuota
        );
    }

    /// <summary>Returns the text below the bag.</summary>
    string UpdateLeftTimeRefreshAndQuota(TimeSpan time)
    {
        int left = Me.GetGoodsBagLeftQuota(_onsaleGoodsBagInfo!);
        _objSoldOutFlag.Active = left == 0;
        return MultiStringHelper.Format("GoodsBag_RefreshIn", TimeHelper.GetLeftTimeDescription(time, shortshow: true), left);
    }

    void AskForNext()
    {
        _txtLeftTimeRefreshAndQuota.Stop(Words("GoodsBag_Refresh"));
        Netware.Instance.RequestOnSaleGoodsBag();
    }

    public void OnToggle(bool on)
    {
        Transform.LocalScale = new(on ? _selectingSizeMulti : 1);
        if (on && _onsaleGoodsBagInfo != null)
            OnSelected?.Invoke(_onsaleGoodsBagInfo);
    }
}
