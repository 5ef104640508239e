namespace Morvex;

/// <summary>A column of counters that slides behind a mask. The player's choice is remembered on the device.</summary>
public abstract class FoldingBar : Component
{
    const float SlideSeconds = 0.5f;

    public Button OpenBarBtn,
        CloseBarBtn;
    public RectTransform MainContainer,
        Mask;
    public float cellHeight = 42,
        topgap = 6,
        cellspace = 4;

    [NotCopied]
    public bool isClosed { get; set; } = true;

    protected abstract bool Opened { set; }

    protected float HeightOf(int cells) => topgap + cellHeight * cells + cellspace * (cells - 1);

    /// <summary>Called before each layout, to set the size of the column.</summary>
    protected virtual void SetSize() { }

    protected override void OnStart() => UpdateContainer();

    public void UpdateContainer()
    {
        if (isClosed)
            SetClose();
        else
            SetOpen();
    }

    public void SetClose() => Settle(closed: true);

    public void SetOpen() => Settle(closed: false);

    void Settle(bool closed)
    {
        Turn(closed);
        MainContainer.LocalPosition = new(0, Place(closed), 0);
    }

    void Turn(bool closed)
    {
        isClosed = closed;
        (OpenBarBtn.Object.Active, CloseBarBtn.Object.Active) = (closed, !closed);
        MainContainer.KillTweens();
        SetSize();
    }

    /// <summary>Height at which the column is fully above the mask if closed, else level with the mask's top.</summary>
    float Place(bool closed) => (closed ? MainContainer.Size.Y + Mask.Size.Y : Mask.Size.Y - MainContainer.Size.Y) / 2;

    public void OpenBar()
    {
        Opened = true;
        Slide(closed: false);
    }

    public void CloseBar()
    {
        Opened = false;
        Slide(closed: true);
    }

    void Slide(bool closed)
    {
        Turn(closed);
        MainContainer.MoveYTo(Place(closed), SlideSeconds).Ease(Ease.OutCubic);
    }
}

/// <summary>The common resources on the shop's main screen, which fills the cells.</summary>
public sealed class ResBarGroup : FoldingBar
{
    /// <summary>Mark on the button of the closed bar, shown while the bins hold something worth fetching.</summary>
    public SceneObject Waiting;

    List<ResourceCell>? cells;

    [NotCopied]
    public int cellcount { get; set; }

    protected override bool Opened
    {
        set => LocalPlayer.ResBarOpened = value;
    }

    protected override void OnEnable() => Repeat(LookIntoBins, 0.5f, 1);

    void LookIntoBins()
    {
        cells ??= MainContainer.Object.GetAllBelow<ResourceCell>(inactiveToo: true);
        Waiting.Active = cells.Exists(static cell => cell.IsWorthFetching);
    }

    protected override void SetSize() => MainContainer.SetSize(new(Mask.Size.X, HeightOf(cellcount)));
}

/// <summary>Rare materials for the inn.</summary>
public sealed class SpecResourceView : FoldingBar
{
    const float Highest = 470;

    public SceneObject SpecResTemplate;

    [NotCopied]
    public Dictionary<int, SceneObject> SpecResIconDic { get; } = [];

    [NotCopied]
    public int cellcount { get; private set; } = -1;

    public static SpecResourceView? GetInstance() => Host.Find<SpecResourceView>().Live();

    protected override bool Opened
    {
        set => LocalPlayer.SpecResBarOpened = value;
    }

    protected override void OnEnable() => Host.Set(this);

    protected override void OnDisable()
    {
        if (Host.Find<SpecResourceView>() == this)
            Host.Forget<SpecResourceView>();
    }

    public void UpdateCount()
    {
        SpecResTemplate.Active = false;
        int shown = 0,
            cap = GameCalculator.getCurrentShopMaxInventory(Me.DetailData);
        foreach (var row in ConfigCache.SpecialResourceSourceArray)
        {
            if (!SpecResIconDic.TryGetValue(row.SourceID, out var icon))
            {
                SpecResIconDic[row.SourceID] = icon = SpecResTemplate.Clone(SpecResTemplate.Parent);
                icon.Name = $"specIcon_{row.SourceID}";
            }
            icon.Active =
                row is { Type: SpecialResourceType.ProductionMaterial, ShowInInn: true }
                && Me.DetailData.SpecialResourcesInfo.TryGetValue(row.SourceID, out _);
            if (!icon.Active)
                continue;
            shown++;
            int count = Me.getSpecResourceCount(row.SourceID);
            if (icon.Find("Text")?.Get<Text>() is { } text)
                (text.Value, text.Color) = ($"{count:N0}", count < cap ? SystemUIHelper.defaultColor : SystemUIHelper.ColorGreen);
            if (icon.Get<Image>() is { } picture)
                SystemUIHelper.UpdateSpriteAsync(picture, IconPath.SpecResource(row.SourceID));
        }
        if (shown != cellcount)
            SetCellCount(shown);
        Object.Active = shown > 0;
    }

    public void SetCellCount(int count)
    {
        cellcount = count;
        MainContainer.SetSize(new(MainContainer.Size.X, Math.Min(HeightOf(count), Highest)));
    }
}
