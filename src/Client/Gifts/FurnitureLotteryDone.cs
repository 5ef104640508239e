/*
 * Presents the prizes of a draw, one egg at a time. Show fills a queue and ShowNext takes one
 * prize from it and opens the egg window, EggSp. The egg's animation sends EggAnimDone, upon which
 * Reveal raises the prize and then brings up the buttons. When the queue is empty, or the player
 * skips ahead, ShowSummary shows the prizes together. PutAway clears the stage between these steps
 * and when the window closes.
 */
namespace Morvex;

/// <summary>The result of a draw: decorations hatch one by one, and after ten draws they are all shown together at the end.</summary>
public sealed class FurnitureLotteryDone : Component, IWindow, IBackKey
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/FurnitureLotteryDone.prefab",
        Shine = "Assets/Prefabs/UI/ui-egg-shine-mini.prefab",
        ShineName = "shine-mini";
    const float Move = 0.5f,
        Height = 125;

    public SceneObject SingleFurnitureGroup,
        SingelBG,
        EffectItem,
        BtnNext,
        BtnExitAndOnceAgain,
        TenFurnitureGroup,
        TotalGroup;
    public SceneObject OneCoin,
        OneGem,
        TenCoin,
        TenGem;
    public FurnitureShowNode _furnitureIcon;
    public Text _Name,
        _Desc,
        OnceValue,
        TenValue;
    public QualityImage QImage;
    public Button BtnQuickShowTen,
        OnceAgain,
        TenAgain;
    public CellGameCommand SummaryCell;
    public SceneObject[] Balls = [];

    readonly List<CellGameCommand> TotalShowCells = [];
    Queue<DecorationSource> showList = [];
    /// <summary>
    /// The prize of the egg on stage, already taken out of `showList`. It becomes null when
    /// ShowNext finds the queue empty.
    /// </summary>
    DecorationSource? current;
    bool TenLottery;

    public static void Open(List<int> decorations) =>
        UIManager.Instance?.OpenWindow<FurnitureLotteryDone>(PrefabFile, made => made.Get<FurnitureLotteryDone>()!.Show(decorations));

    public static void Close() => UIManager.TryCloseWindow<FurnitureLotteryDone>();

    public void OnWindowOpen() => ClientNotifier.Instance.Bind(this);

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        PutAway();
    }

    public void CloseMe() => Close();

    /// <summary>Escape skips the remaining eggs, or closes the window when all prizes were shown.</summary>
    public void Back()
    {
        // While the egg of a single draw is still hatching neither branch applies, and the key
        // does nothing.
        if (TenFurnitureGroup.Active || BtnExitAndOnceAgain.Active)
            CloseMe();
        else if (TenLottery)
            QuickShowALL();
    }

    public void DoOnceAgain()
    {
        CloseMe();
        PanelLottery.DoOnceAgain();
    }

    public void DoTenAgain()
    {
        CloseMe();
        PanelLottery.DoTenAgain();
    }

    void Show(List<int> decorations)
    {
        var last = PanelLottery.CurrentLotteryCell;
        // Without a cell that started the draw, the comparison with null counts as coins, and the
        // price below is 0.
        OneCoin.Active = TenCoin.Active = last?.LastLotteryUseCoin != false;
        OneGem.Active = TenGem.Active = !OneCoin.Active;
        long held = OneCoin.Active ? Me.DetailData.FurnitureCoin : Me.Currency;
        OnceAgain.ShowPrice("button.spend", OnceValue, last?.LastLotteryUseValue ?? 0, held);
        TenAgain.ShowPrice("button.spend", TenValue, last?.LastLotteryUseValue ?? 0, held);
        // Takes no more prizes than there are balls, which keeps the index in ShowNext within
        // range. Decorations missing from the table are dropped.
        showList = new(
            decorations.Take(Balls.Length).Select(id => ConfigCache.DecorationSource.GetBySourceID(id)).OfType<DecorationSource>()
        );
        // Counts the decorations received, not the queue, so a dropped one doesn't turn ten draws
        // into a single one.
        TenLottery = decorations.Count == FurnitureLotterySource.ManyDraws;
        (SingleFurnitureGroup.Active, TenFurnitureGroup.Active) = (true, false);
        for (int i = 0; i < Balls.Length; i++)
        {
            // Vanish shrinks the balls to nothing, so a window that is shown again needs them back
            // at full size. A single prize gets no balls.
            Balls[i].KillTweens();
            Balls[i].Transform.LocalScale = Vector3.One;
            Balls[i].Active = showList.Count > 1 && i < showList.Count;
        }
        // Has to run before ShowNext, which takes the first prize out of the queue.
        SystemUIHelper.FillCells(showList, TotalShowCells, SummaryCell, static (cell, prize) =>
        {
            cell.UpdateShow(new(GamerCommandType.Add_Decoration_Count, prize.SourceID, 1));
            cell._imgQualityBG.Object.Active = true;
            SystemUIHelper.UpdateSpriteAsync(cell._imgQualityBG, IconPath.getEquipmentQualityBG((Quality)prize.DLevel, false));
        });
        ShowNext();
    }

    /// <summary>Removes the egg and what came out of it.</summary>
    void PutAway()
    {
        EggSp.Close();
        QImage.SetQuality(Quality.Common);
        // Stops the moves of the last prize, whose end would otherwise bring up its buttons during
        // the next egg.
        _furnitureIcon.Object.KillTweens();
        _furnitureIcon.DoClean();
        SingelBG.KillTweens();
        EffectItem.Active = BtnNext.Active = BtnExitAndOnceAgain.Active = SingelBG.Active = BtnQuickShowTen.Interactable = false;
    }

    public void ShowNext()
    {
        PutAway();
        if (!showList.TryDequeue(out current))
        {
            ShowSummary();
            return;
        }
        BtnQuickShowTen.Object.Active = showList.Count > 0;
        // The count after the removal is the ball's index, so the balls go from last to first:
        // with ten prizes the first egg takes ball 9 and the last one ball 0.
        Vanish(Balls[showList.Count]);
        // PutAway has locked the button for skipping; it is unlocked when the egg's window has
        // loaded.
        EggSp.Open(_ => BtnQuickShowTen.Interactable = true);
    }

    static void Vanish(SceneObject ball)
    {
        // Removes the shine of an earlier round, found by the name that the line below gives it,
        // so that shines don't pile up.
        ball.Find(ShineName)?.DestroyNow();
        SystemUIHelper.createPrefabAsync(ball, Shine, shine => shine.Name = ShineName);
        ball.Transform.ScaleTo(0, Move);
    }

    /// <summary>
    /// Reads the prize from `current` and nothing from the event, so it can also be called
    /// directly. The prize rises for half a second and its background grows for another half, so
    /// the buttons come after about one second.
    /// </summary>
    [Observer(GameLogType.EggAnimDone)]
    public void Reveal(GameEvent e)
    {
        if (current is not { } prize)
            return;
        EffectItem.Active = true;
        AudioManager.TryPlaySFX(AudioManager.sound_new);
        FurnitureShowPanel.SetFurnitureNameAndDesc(prize, 0, _Name, _Desc);
        QImage.SetQuality((Quality)prize.DLevel);
        _furnitureIcon.Transform.LocalScale = Vector3.One;
        _furnitureIcon.Transform.LocalPosition = default;
        _furnitureIcon.ShowFurniture(prize.LevelDatas[0].Prefab);
        // The buttons don't wait for the model, so that the player can go on even if it loads late.
        _furnitureIcon.Transform.MoveYTo(Height, Move).Ease(Ease.OutBack).OnDone(() => Grow(SingelBG).OnDone(ShowWayOn));
    }

    void ShowWayOn()
    {
        // After ten draws even the last prize leads on, because ShowNext then finds the queue
        // empty and shows the summary. A single draw goes straight to the buttons for leaving or
        // drawing again.
        BtnNext.Active = showList.Count > 0 || TenLottery;
        BtnExitAndOnceAgain.Active = !BtnNext.Active;
    }

    static Tween Grow(SceneObject part)
    {
        part.Active = true;
        part.Transform.LocalScale = new(0.6f);
        return part.Transform.ScaleTo(1, Move).Ease(Ease.OutBack);
    }

    public void QuickShowALL()
    {
        PutAway();
        ShowSummary();
    }

    void ShowSummary()
    {
        (SingleFurnitureGroup.Active, TenFurnitureGroup.Active) = (false, true);
        Grow(TotalGroup);
        AudioManager.TryPlaySFX(AudioManager.sound_new);
    }
}

/// <summary>The egg that wobbles and bursts. Its animation calls `Knock`, `ShowFurniture` and `AnimOver`.</summary>
public sealed class EggSp : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/ui-egg.prefab";

    public static void Open(Action<EggSp> loaded) =>
        UIManager.Instance?.OpenWindow<EggSp>(PrefabFile, made => loaded(made.Get<EggSp>()!), UIWindowInputType.Default);

    public static void Close() => UIManager.TryCloseWindow<EggSp>();

    public void Knock() => AudioManager.TryPlaySFX(AudioManager.sound_set);

    /// <summary>
    /// Tells the result window, whose Reveal listens for this event, that the prize can come out.
    /// </summary>
    public void ShowFurniture() => ClientNotifier.Instance.Notify<FurnitureLotteryDone>(GameLogType.EggAnimDone, new());

    public void AnimOver() => Close();
}
