namespace Morvex;

/// <summary>One offer of the credit store.</summary>
public sealed class FirmStoreSlotCell : Component
{
    public Text CellName,
        CellCost,
        resName,
        resCount;
    public SceneObject SaleOut,
        BuyButton,
        ResGroup,
        BPGroup,
        DecGroup;
    public Image resIcon,
        BpBg,
        BPIcon,
        DecIcon;
    public QualityImage Qimage;

    int slotid,
        price,
        bpid;
    IFurnitureSource? thesrc;
    Quality bpquality;

    public void Init(SlotItemWeightData slot, int index)
    {
        var item = slot.Item ?? new();
        slotid = index;
        price = slot.Price;
        thesrc = RewardFacts.Furniture(item);
        bpid = 0;
        bpquality = Quality.Common;
        SaleOut.Active = Me.DetailData.CurrentFirmStoreSlotSaleOut.ElementAtOrDefault(index);
        BuyButton.Active = !SaleOut.Active;
        ShowReach();
        (CellName.Value, CellCost.Value, resName.Value) = (MultiStringHelper.GetFirmStoreSlotName(item), $"{price:N0}", "");
        ResGroup.Active = item.Type is GamerCommandType.Add_Resource_Count or GamerCommandType.Add_SpecUpgradeItem_Count;
        BPGroup.Active = item.Type == GamerCommandType.Unlock_Blueprints;
        DecGroup.Active = thesrc != null;
        if (ResGroup.Active)
            ShowCounted(item);
        else if (BPGroup.Active)
            ShowBlueprint(item);
        else if (thesrc != null)
            ShowFurniture(thesrc);
    }

    /// <summary>Makes the button green only if the player has enough credit.</summary>
    public void ShowReach() => BuyButton.Get<Button>()!.Style = Me.Credit >= price ? "button.primary.small" : "button.small";

    /// <summary>Shows an amount of a material or of upgrade tools.</summary>
    void ShowCounted(GamerCommand item)
    {
        SystemUIHelper.UpdateSpriteAsync(resIcon, RewardIcon.Path(item, GlobalVar.LanguageIndex) ?? "");
        resCount.Value = $"×{item.Value:N0}";
        if (item.Type == GamerCommandType.Add_Resource_Count)
            resName.Value = MultiStringHelper.ResourceName((ResourceType)item.Target);
        else
            (CellName.Value, resName.Value) = (Words("Firm_StoreTools"), MultiStringHelper.SpecUpGradeItemName(item.Target) ?? "");
    }

    void ShowBlueprint(GamerCommand item)
    {
        (bpid, bpquality) = (item.Value, GamerCommandHelper.GetUnlockBlueprintsQuality(item));
        SystemUIHelper.UpdateSpriteAsync(BpBg, IconPath.getBluePrintsQualityBG(bpquality));
        SystemUIHelper.UpdateSpriteAsync(BPIcon, IconPath.getEquipmentIconPath(bpid, small: false));
        resName.Value = MultiStringHelper.EquipName(bpid);
    }

    void ShowFurniture(IFurnitureSource row)
    {
        Qimage.SetQuality((Quality)((row as DecorationSource)?.DLevel ?? 0));
        SystemUIHelper.UpdateSpriteAsync(DecIcon, IconPath.FurnitureIconImagePath(row, 0, small: false));
        resName.Value = MultiStringHelper.FurnitureName(row.SourceID, row.Type);
    }

    public void buySlot()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        if (!FirmStore.Affords(price))
            return;
        var offer = Me.DetailData.CurrentFirmStoreSlotList.Get(slotid);
        SystemUIHelper.CreateCostCreditConfirm(
            price,
            MultiStringHelper.Format("FirmStoreBuyslot", resName.Value),
            null,
            SystemUIHelper.IfStill(() => offer == Me.DetailData.CurrentFirmStoreSlotList.Get(slotid), Buy)
        );

        void Buy()
        {
            Me.SpendCredit(price);
            Netware.Instance.RequestGetFirmStoreSlotItem(slotid);
        }
    }

    public void ShowDecDesc()
    {
        if (thesrc == null)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        FurnitureShowPanel.Openpanel(thesrc, 0);
    }

    public void ShowBpdesc()
    {
        if (bpid <= 0)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        SubmitEquipmentShowPanel.Open(bpid, bpquality);
    }
}
