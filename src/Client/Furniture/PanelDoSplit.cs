namespace Morvex;

/// <summary>Asks how many copies of a decoration to turn into split coins. Holding a button down changes the number ever faster.</summary>
public sealed class PanelDoSplit : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Furniture/Panel_Split.prefab";
    const int mincount = 1;

    public Image DecorationIcon;
    public Text DecorationCount,
        ExchangeCoinCount,
        ToDeleteCount;
    public Button DBtn,
        UBtn;

    DecorationSource cKey;
    int maxcount,
        todelete = mincount;
    GrowingSteps steps;

    protected override void OnCreate() => steps = new(this, firstWait: 1.5f);

    protected override void OnDisable() => steps.Cancel();

    public static void Open(DecorationSource source) =>
        UIManager.Instance?.OpenWindow<PanelDoSplit>(
            PrefabFile,
            root => root.Get<PanelDoSplit>()!.InitPanel(source),
            UIWindowInputType.Sole
        );

    public static void Close() => UIManager.TryCloseWindow<PanelDoSplit>();

    public void ClosePanel() => Close();

    public void InitPanel(DecorationSource source)
    {
        (cKey, todelete) = (source, mincount);
        maxcount = Me.getDecorationInfos(source.SourceID).Count(piece => !piece.Placed && piece.ownsrc != OwnSource.GameBuy);
        SystemUIHelper.UpdateSpriteAsync(DecorationIcon, IconPath.FurnitureIconImagePath(source, 0, true));
        CheckBtns();
    }

    void CheckBtns()
    {
        (DBtn.Interactable, UBtn.Interactable) = (mincount < todelete, todelete < maxcount);
        ToDeleteCount.Value = $"{todelete}";
        DecorationCount.Value = $"×{todelete}";
        ExchangeCoinCount.Value = $"×{cKey.SplitPrice * todelete:N0}";
    }

    public void ubtnDown() => steps.Press(count => Choose(todelete + count) < maxcount);

    public void dbtnDown() => steps.Press(count => Choose(todelete - count) > mincount);

    public void Release() => steps.Release();

    int Choose(int count)
    {
        todelete = Math.Max(mincount, Math.Min(count, maxcount));
        CheckBtns();
        return todelete;
    }

    public void DeleteConfirm()
    {
        if (maxcount < todelete)
            return;
        string name = MultiStringHelper.FurnitureName(cKey.SourceID, FurnitureType.Decoration) + (todelete > 1 ? $" ×{todelete}" : "");
        SystemUIHelper.CreateWarning(
            MultiStringHelper.Format("ConfirmSplitDecoration", name, cKey.SplitPrice * todelete),
            null,
            false,
            null,
            () =>
            {
                Netware.Instance.RequestSplitDecorations(cKey.SourceID, todelete);
                Close();
            },
            onloaded: WindowWarning.AboutLoss
        );
    }
}
