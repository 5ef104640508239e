namespace Morvex;

/// How many copies of a decoration shall become split coins. A held button steps ever faster.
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
        todelete = mincount,
        speedup = 1;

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
        (cKey, todelete, speedup) = (source, mincount, 1);
        maxcount = Me.getDecorationInfos(source.SourceID).Count(piece => !piece.Placed && piece.ownsrc != OwnSource.GameBuy);
        SystemUIHelper.UpdateSpriteAsync(DecorationIcon, IconPath.FurnitureIconImagePath(source, 0, true));
        CheckBtns();
    }

    void CheckBtns()
    {
        (DBtn.Interactable, UBtn.Interactable) = (mincount < todelete, todelete < maxcount);
        ToDeleteCount.Value = $"{todelete}";
        DecorationCount.Value = $"x{todelete}";
        ExchangeCoinCount.Value = $"x{cKey.SplitPrice * todelete}";
    }

    void Step(int way)
    {
        int next = Math.Max(mincount, Math.Min(todelete + way * speedup, Math.Max(mincount, maxcount)));
        if (next != todelete)
            speedup++;
        todelete = next;
        CheckBtns();
    }

    void AutoAdd() => Step(1);

    void AutoSub() => Step(-1);

    public void Ubutton_Click() => Tap(1);

    public void Dbutton_Click() => Tap(-1);

    void Tap(int way)
    {
        speedup = 1;
        Step(way);
        speedup = 1;
    }

    public void ubtnDown() => Repeat(AutoAdd, 1.5f, 0.5f);

    public void dbtnDown() => Repeat(AutoSub, 1.5f, 0.5f);

    public void ubtnUp() => StopHold(AutoAdd);

    public void dbtnUp() => StopHold(AutoSub);

    /// Also when the button has just reached its end and is off.
    void StopHold(Action step)
    {
        CancelRepeat(step);
        speedup = 1;
    }

    public void DeleteConfirm()
    {
        if (maxcount < todelete)
            return;
        string name = MultiStringHelper.FurnitureName(cKey.SourceID, FurnitureType.Decoration);
        SystemUIHelper.CreateWarning(
            MultiStringHelper.Format("ConfirmSplitDecoration", name, cKey.SplitPrice * todelete),
            null,
            false,
            null,
            () =>
            {
                Front.Instance.OpenWaiting();
                Netware.Instance.RequestSplitDecorations(cKey.SourceID, todelete);
                Close();
            }
        );
    }
}
