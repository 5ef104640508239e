namespace Morvex;

/// <summary>
/// A row of slots beyond the right edge of the screen. It slides in for a while whenever one of them changes,
/// and stays if the player has pulled it in.
/// </summary>
public abstract class SlotStrip : Component, IWindow
{
    const float autohidetime = 5,
        SlideSeconds = 0.5f;

    /// <summary>Width of the frame's right end that stays beyond the screen's edge even when the strip is open.</summary>
    const float Overhang = 15;

    public RectTransform FrameTF;
    public Button OpenBtn,
        CloseBtn;

    /// <summary>Shown while an item waits to be collected.</summary>
    public SceneObject FinishedMark;

    Routine? AutoHideTick;
    bool mOpen,
        sentHere;
    int waited;

    /// <summary>True once the strip has slid in.</summary>
    public bool opened { get; private set; }

    /// <summary>True for the machine's slots, false for the workers'.</summary>
    protected abstract bool ForMachine { get; }

    // Positions of the frame's centre, measured from the right edge so that they fit any shape of the window.
    float startx => FrameTF.Size.X / 2;
    float endx => Overhang - FrameTF.Size.X / 2;

    /// <summary>Number of items that wait to be collected.</summary>
    protected abstract int Finished { get; }

    /// <summary>True if the strip stays open while finished items wait, and slides in when there are more of them.</summary>
    protected virtual bool Waits => false;

    int Waiting => Waits || sentHere ? Finished : 0;

    /// <summary>Shows the current state of every slot, and returns the width that they take.</summary>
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

    /// <summary>Shows all slots again so that they can be pressed, after a refusal or when their number has changed.</summary>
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

    /// <summary>Slides in for a while, as it does when a slot changes.</summary>
    public void Appear()
    {
        if (opened)
            HideLater();
        else if (!mOpen)
            OpenListAuto();
    }

    /// <summary>Slides in and stays until the player has collected the finished items.</summary>
    public void Ask()
    {
        sentHere = true;
        Appear();
    }

    // ---- events

    [Observer(GameLogType.ProduceEquipmentBegin)]
    public void update_Obj_Crafting(GameEvent e)
    {
        if (e.Get<bool>(2) != ForMachine)
            return;
        ShowSlot(e.Get<int>(0));
        Appear();
    }

    /// <summary>Updates a slot that was corrected. Only the workers' slots are ever corrected one by one.</summary>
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

    /// <summary>Shows the quality of a finished item, unless the shop's main screen is open, which does so itself.</summary>
    [Observer(GameLogType.JudgeProducingEquipment)]
    public void CreateEquipmentJudgeView(GameEvent e)
    {
        if (WindowShopMain.GetInstance() == null && e.Get<bool>(1) == ForMachine && e.Get<ProductSlotInfo>(0) is { } slot)
            Panel_EquipmentJudgeView.Open(slot, closeonly: false, null, ForMachine);
    }
}
