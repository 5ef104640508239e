using System.Collections;

namespace Morvex;

/// Throws away stored pieces of one kind. Holding a button down moves in growing steps.
public sealed class DeleteEquipmentPanel : Component
{
    const float FirstWait = 1.5f,
        NextWait = 0.5f;

    public Image EBG,
        EIcon;
    public Text ECount,
        ToDeleteCount;
    public Button DBtn,
        UBtn;

    EquipmentKey cKey;
    int maxcount,
        todelete,
        speedup;
    Routine? holding;

    public void OpenPanel(EquipmentKey kind)
    {
        (cKey, maxcount, todelete, speedup) = (kind, Me.HasEquipmentToSell(kind.DataID, kind.eQuality, true), 1, 1);
        if (maxcount == 0)
            return;
        SystemUIHelper.UpdateSpriteAsync(EBG, IconPath.getEquipmentQualityBG(cKey.eQuality, false));
        SystemUIHelper.UpdateSpriteAsync(EIcon, IconPath.getEquipmentIconPath(cKey.DataID, true));
        ECount.Value = $"x{maxcount}";
        Refresh();
        Object.Active = true;
    }

    void Refresh()
    {
        ToDeleteCount.Value = $"{todelete}";
        (DBtn.Interactable, UBtn.Interactable) = (todelete > 1, todelete < maxcount);
    }

    // ---- how many

    public void Less() => Step(-1);

    public void More() => Step(1);

    public void HoldLess() => Hold(-1);

    public void HoldMore() => Hold(1);

    void Step(int way)
    {
        todelete = Math.Clamp(todelete + way * speedup, 1, maxcount);
        speedup++;
        Refresh();
        if (holding == null)
            speedup = 1;
    }

    void Hold(int way)
    {
        Release();
        holding = Run(Repeat());

        IEnumerator Repeat()
        {
            yield return Wait.Seconds(FirstWait);
            while (todelete > 1 && way < 0 || todelete < maxcount && way > 0)
            {
                Step(way);
                yield return Wait.Seconds(NextWait);
            }
        }
    }

    public void Release()
    {
        holding?.Stop();
        (holding, speedup) = (null, 1);
    }

    protected override void OnDisable() => Release();

    // ---- the end

    public void DeleteConfirm()
    {
        var (key, count) = (cKey, todelete);
        SystemUIHelper.CreateWarning(
            MultiStringHelper.Format("ConfirmtoDeletEquipment", count, Words($"{key.eQuality}"), MultiStringHelper.EquipName(key.DataID)),
            "",
            false,
            null,
            () =>
            {
                Object.Active = false;
                // They may have gone while the question stood.
                if (Me.HasEquipmentToSell(key.DataID, key.eQuality, true) < count)
                    return;
                Me.DoLocalDelete(key.DataID, key.eQuality, false, count, GainSource.ManualDelete);
                Netware.Instance.RequestDeleteEquipment(key.DataID, key.eQuality, count);
            }
        );
    }

    public void CancelDelete() => Object.Active = false;
}
