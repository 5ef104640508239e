namespace Morvex;

/// One production slot of the shop's main screen: free, at work, or done.
public sealed class script_Template_CraftSlot : Component
{
    public Image QualityBG, EquipIcon;
    public ProgressBar Progress;
    public Text LeftTime;
    public SceneObject Free, Working, Done;

    TickInfo? tick;

    [NotCopied] public int SlotIndex { get; set; }
    [NotCopied] public bool ClickedForGather { get; set; }
    [NotCopied] public ProductSlotInfo? Slot { get; private set; }

    public void InitSlot(ProductSlotInfo? slot, bool goon)
    {
        (Slot, ClickedForGather) = (slot, false);
        Stop();
        bool used = slot is { EquipmentDataID: > 0 };
        (Free.Active, QualityBG.Object.Active) = (!used, used);
        Working.Active = Done.Active = false;
        if (!used) return;
        SystemUIHelper.UpdateSpriteAsync(EquipIcon, IconPath.getEquipmentIconPath(slot!.EquipmentDataID, true));
        SystemUIHelper.UpdateSpriteAsync(QualityBG, IconPath.getEquipmentQualityBG(slot.EquipmentQuality, false));
        if (slot.CompletionTime <= SystemClock.UtcNow) Finish();
        else
        {
            Working.Active = true;
            tick = Ticks.Instance.Add(slot.CompletionTime, 1, ShowTime, Finish, immediatelyInvoke: true);
        }
    }

    void ShowTime(TimeSpan left)
    {
        LeftTime.Value = TimeHelper.GetRemainTimeStr3(left);
        double whole = (Slot!.CompletionTime - Slot.BeginTime).TotalSeconds;
        Progress.Value = whole <= 0 ? 1 : (float)(1 - left.TotalSeconds / whole);
    }

    void Finish()
    {
        Stop();
        (Working.Active, Done.Active) = (false, true);
    }

    void Stop()
    {
        Ticks.Instance.Remove(tick);
        tick = null;
    }

    protected override void OnDestroy() => Stop();

    public void OnClick()
    {
        if (Slot is not { EquipmentDataID: > 0 }) SystemUIHelper.OpenProduce(SlotIndex, 0, true);
        else if (Done.Active) EquipmentBuildDone();
    }

    /// Asks for the finished piece, once.
    public void EquipmentBuildDone()
    {
        if (ClickedForGather) return;
        ClickedForGather = true;
        Netware.Instance.RequestEquipmentDone(Slot!);
    }

    /// The piece has gone into the storeroom.
    public void ProduceDone(int equipmentID) => InitSlot(Gamer.Instance.GetProductSlot(SlotIndex), false);
}
