namespace Morvex;

/// <summary>Throws away stored pieces of one kind. Holding a button down changes their number in growing steps.</summary>
public sealed class DeleteEquipmentPanel : Component
{
    public Image EBG,
        EIcon;
    public Text ECount,
        ToDeleteCount;
    public Button DBtn,
        UBtn;

    EquipmentKey cKey;
    int maxcount,
        todelete;
    GrowingSteps steps;

    protected override void OnCreate() => steps = new(this, firstWait: 1.5f);

    protected override void OnDisable() => steps.Cancel();

    static int Count(EquipmentKey kind) => Me.HasEquipmentToSell(kind.DataID, kind.eQuality, true);

    /// <summary>True if there is a piece that is neither locked nor broken.</summary>
    public static bool CanDelete(EquipmentKey kind) => Count(kind) > 0;

    public void OpenPanel(EquipmentKey kind)
    {
        (cKey, maxcount, todelete) = (kind, Count(kind), 1);
        if (maxcount == 0)
            return;
        SystemUIHelper.UpdateSpriteAsync(EBG, IconPath.getEquipmentQualityBG(cKey.eQuality, false));
        SystemUIHelper.UpdateSpriteAsync(EIcon, IconPath.getEquipmentIconPath(cKey.DataID, true));
        ECount.Value = $"×{maxcount:N0}";
        Refresh();
        Object.Active = true;
    }

    void Refresh()
    {
        ToDeleteCount.Value = $"{todelete}";
        (DBtn.Interactable, UBtn.Interactable) = (todelete > 1, todelete < maxcount);
    }

    // ---- how many

    public void HoldLess() => steps.Press(count => Choose(todelete - count) > 1);

    public void HoldMore() => steps.Press(count => Choose(todelete + count) < maxcount);

    public void Release() => steps.Release();

    int Choose(int count)
    {
        todelete = Math.Clamp(count, 1, maxcount);
        Refresh();
        return todelete;
    }

    // ---- deleting

    public void DeleteConfirm()
    {
        var (key, count) = (cKey, todelete);
        SystemUIHelper.CreateWarning(
            MultiStringHelper.Format("ConfirmtoDeletEquipment", count, Words($"{key.eQuality}"), MultiStringHelper.EquipName(key.DataID)),
            "",
            false,
            null,
            CancelDelete + SystemUIHelper.IfStill(() => Count(key) >= count, Delete),
            onloaded: WindowWarning.AboutLoss
        );

        void Delete()
        {
            Me.DoLocalDelete(key.DataID, key.eQuality, false, count, GainSource.ManualDelete);
            Netware.Instance.RequestDeleteEquipment(key.DataID, key.eQuality, count);
        }
    }

    public void CancelDelete() => Object.Active = false;
}
