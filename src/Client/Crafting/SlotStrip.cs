namespace Morvex;

/// A row of slots that waits beyond the right edge of the screen. It slides in for a while whenever one of them changes,
/// and stays when the player has pulled it in himself.
public abstract class SlotStrip : Component, IWindow
{
    const float autohidetime = 5,
        SlideSeconds = 0.5f;

    /// So much of the frame's right end stays beyond the edge.
    const float Overhang = 15;

    public RectTransform FrameTF;
    public Button OpenBtn,
        CloseBtn;

    /// On the way in.
    public SceneObject FinishedMark;

    Routine? AutoHideTick;
    bool mOpen,
        sentHere;
    int waited;

    /// It has finished sliding in.
    public bool opened { get; private set; }

    /// Whose slots it shows: the machine's or the workers'.
    protected abstract bool ForMachine { get; }

    // Places of the frame's centre, from the right edge: it keeps to that when the window gets another shape.
    float startx => FrameTF.Size.X / 2;
    float endx => Overhang - FrameTF.Size.X / 2;

    /// Pieces that wait to be collected.
    protected abstract int Finished { get; }

    /// It stays for them, and comes when there are more.
    protected virtual bool Waits => false;

    int Waiting => Waits || sentHere ? Finished : 0;

    /// Shows every slot as it is now, and tells the width that they take.
    protected abstract float ShowSlots();

    protected abstract void ShowSlot(int index);

    protected abstract void ShowCollected(int index, int equipment);

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        (opened, mOpen) = (false, false);
        FrameTF.SetWidth(ShowSlots());
        FrameTF.KillTweens();
        FrameTF.AnchoredPosition = FrameTF.AnchoredPosition with { X = startx };
        ShowButton(OpenBtn, pressable: true);
        waited = Waiting;
        Repeat(LookForFinished, 0, 1);
    }

    void LookForFinished()
    {
        int waiting = Waiting;
        if (waiting > waited)
            Appear();
        waited = waiting;
        FinishedMark.Active = Finished > 0;
    }

    public virtual void OnWindowClose()
    {
        AutoHideTick?.Stop();
        CancelRepeat(LookForFinished);
        FrameTF.KillTweens();
        ClientNotifier.Instance.Unbind(this);
    }

    /// After a refusal, or when their number has changed: all slots can be pressed again.
    public void InitWnd()
    {
        FrameTF.SetWidth(ShowSlots());
        if (OpenBtn.Interactable && CloseBtn.Interactable)
            FrameTF.AnchoredPosition = FrameTF.AnchoredPosition with { X = opened ? endx : startx };
    }

    // ---- sliding

    public void OpenList() => SlideIn(byHand: true);

    public void OpenListAuto() => SlideIn(byHand: false);

    public void HideList()
    {
        (opened, mOpen, sentHere) = (false, false, false);
        Slide(startx, OpenBtn, null);
    }

    void SlideIn(bool byHand)
    {
        mOpen = byHand;
        Slide(endx, CloseBtn, () =>
        {
            opened = true;
            HideLater();
        });
    }

    void Slide(float x, Button wayBack, Action? arrived)
    {
        AutoHideTick?.Stop();
        ShowButton(wayBack, pressable: false);
        FrameTF.KillTweens();
        FrameTF
            .SlideXTo(x, SlideSeconds * Math.Abs(x - FrameTF.AnchoredPosition.X) / (startx - endx))
            .Ease(Ease.Linear)
            .OnDone(() =>
            {
                wayBack.Interactable = true;
                arrived?.Invoke();
            });
    }

    void ShowButton(Button shown, bool pressable)
    {
        foreach (var button in (Button[])[OpenBtn, CloseBtn])
            (button.Object.Active, button.Interactable) = (button == shown, button != shown || pressable);
    }

    void HideLater()
    {
        AutoHideTick?.Stop();
        if (!mOpen)
            AutoHideTick = Repeat(HideUnlessNeeded, autohidetime, autohidetime);
    }

    void HideUnlessNeeded()
    {
        if (Waiting == 0)
            HideList();
    }

    /// For a while, as when one of the slots changes.
    public void Appear()
    {
        if (opened)
            HideLater();
        else if (!mOpen)
            OpenListAuto();
    }

    /// The player was told to collect something first: it stays until he has.
    public void Ask()
    {
        sentHere = true;
        Appear();
    }

    // ---- news

    [Observer(GameLogType.ProduceEquipmentBegin)]
    public void update_Obj_Crafting(GameEvent e)
    {
        if (e.Get<bool>(2) != ForMachine)
            return;
        ShowSlot(e.Get<int>(0));
        Appear();
    }

    /// Only the workers' slots are ever corrected one by one.
    [Observer(GameLogType.SyncProducingEquipment)]
    public void Sync_Obj_CraftingSlot(GameEvent e)
    {
        if (ForMachine)
            return;
        ShowSlot(e.Get<int>(0));
        Appear();
    }

    [Observer(GameLogType.GatherProduceDoneEquipment)]
    public void GatherProduceDone_Obj_CraftingSlot(GameEvent e)
    {
        if (e.Get<bool>(1) != ForMachine)
            return;
        ShowCollected(e.Get<int>(0), e.Get<int>(2));
        Appear();
    }

    /// In the shop the main screen does this.
    [Observer(GameLogType.JudgeProducingEquipment)]
    public void CreateEquipmentJudgeView(GameEvent e)
    {
        if (WindowShopMain.GetInstance() == null && e.Get<bool>(1) == ForMachine && e.Get<ProductSlotInfo>(0) is { } slot)
            Panel_EquipmentJudgeView.Open(slot, closeonly: false, null, ForMachine);
    }
}
