using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>One item on sale in the dungeon's shop.</summary>
public sealed class SecretShopItemCell : Component
{
    const string Purse = "Assets/Sprites/UI/GameCommandIcon/46_icon1.png";
    const int SoulThread = 301,
        SoulDice = 302,
        SoulSkills = 400,
        LastSoulSkill = 442;

    public SceneObject flagcurrency,
        flagcoin,
        saleout;
    public Text pricecost,
        havecount,
        salecount,
        thedesc;
    public CellGameCommand cmdcell;

    /// <summary>Shows people and pieces of pictures, which `cmdcell` can't show.</summary>
    public SceneObject PictureGroup;
    public Image Picture;
    public Text PictureName;

    SecretStoreItemInfo curinf;
    string itemname = "";

    public void UpdateCell(SecretStoreItemInfo inf)
    {
        curinf = inf;
        flagcurrency.Active = inf.CurrencyBuy;
        flagcoin.Active = !inf.CurrencyBuy;
        saleout.Active = inf.Sold;
        pricecost.Value = $"{inf.Price:N0}";
        PictureGroup.Active = cmdcell.Object.Active = false;
        havecount.Object.Parent!.Active = salecount.Object.Active = inf.ItemCMD?.Type == GamerCommandType.Add_Item_Count;
        thedesc.Value = "";
        if (inf.ItemCMD is { Type: not GamerCommandType.None } good)
            Show(good);
    }

    void Show(GamerCommand good)
    {
        int id = good.Value;
        switch (good.Type)
        {
            case GamerCommandType.Unlock_Hero when ConfigCache.HeroSourceArray.GetBySourceID(id) is { Avatars: [var look, ..] }:
                ShowPicture(
                    look.Icon,
                    MultiStringHelper.Format("UnlockRack", Words("Hire_Tab_Hero")),
                    $"{MultiStringHelper.HeroNickName(id, 0)} {MultiStringHelper.HeroName(id)}"
                );
                break;
            case GamerCommandType.Unlock_Worker when ConfigCache.WorkerSourceArray.GetBySourceID(id) is { } worker:
                ShowPicture(
                    IconPath.GetWorkerListIcon(id),
                    MultiStringHelper.Format("UnlockRack", Words("Hire_Tab_Worker")),
                    $"{Words(worker.Occupation)} {MultiStringHelper.WorkerName(id)}"
                );
                break;
            case GamerCommandType.Add_BlockImg_Part when ConfigCache.BlockImageSourceArray.GetBySourceID(good.Target) is { } picture:
                ShowPicture(
                    picture.IconPath,
                    Words("secretshop_itemname_blockimg"),
                    $"{MultiStringHelper.BlockImgName(picture)}\u00a0#{id}"
                );
                break;
            case not (GamerCommandType.Unlock_Hero or GamerCommandType.Unlock_Worker or GamerCommandType.Add_BlockImg_Part):
                ShowReward(good);
                break;
        }
    }

    void ShowPicture(string path, string kind, string which)
    {
        PictureGroup.Active = true;
        PictureName.Value = kind;
        thedesc.Value = which;
        itemname = $"{kind} {which}";
        Picture.Load(path);
    }

    void ShowReward(GamerCommand good)
    {
        cmdcell.Object.Active = true;
        cmdcell.UpdateShow(good);
        cmdcell.SetText(itemname = MultiStringHelper.GetGameCommandRewardName(good, false));
        switch (good.Type)
        {
            case GamerCommandType.Add_Decoration_Count or GamerCommandType.Unlock_Blueprints:
                cmdcell.SetText(
                    good.Type == GamerCommandType.Unlock_Blueprints
                        ? Words("secretshop_itemname_blueprint")
                        : Words("secretshop_itemname_decoration")
                );
                thedesc.Value = itemname;
                break;
            case GamerCommandType.Add_Coin or GamerCommandType.Add_Currency:
                cmdcell.SetImage(Purse);
                cmdcell.SetText(itemname += MultiStringHelper.GetGameCommandRewardName(good, true));
                break;
            case GamerCommandType.Add_Item_Count:
                (havecount.Value, salecount.Value) = ($"×{(Me.GetMyItem(good.Target)?.Count ?? 0):N0}", $"×{good.Value:N0}");
                Describe(GamerCommandHelper.GetAddItemSource(good));
                break;
        }
    }

    void Describe(ItemSource? item)
    {
        if (item is { Type: "SecretGame" })
            thedesc.Value = MultiStringHelper.SecretGameItemDesc(item);
        else if (item is { Type: "SoulEquip", SourceID: SoulThread or SoulDice })
            thedesc.Value = item.SourceID == SoulThread ? Words("soulitem_skilltool") : Words("soulitem_changetool");
        else if (
            item is { Type: "SoulEquip", SourceID: > SoulSkills and <= LastSoulSkill }
            && ConfigCache.SoulEquipConfig.GetSkill(item.SourceID - SoulSkills) is { } skill
        )
            (salecount.Value, thedesc.Value) = (Words("PanelSoulEquipSkill_Title"), MultiStringHelper.SoulSkillDesc(skill));
    }

    public void ClickBuy()
    {
        if (curinf is not { Sold: false, ItemCMD: { Type: not GamerCommandType.None } good } offer)
            return;

        if (good.Type == GamerCommandType.Add_BlockImg_Part && Me.HaveBlockImg(good.Target, good.Value))
            WindowFloatup.Add(Words("BlockImage_owned"));
        else if (offer.CurrencyBuy)
            BuyItemCurrency();
        else
            BuyItemCoin();
    }

    void BuyItemCurrency() => SystemUIHelper.AskForGems(curinf.Price, Question, Purchase(curinf));

    void BuyItemCoin()
    {
        if (Record.SecretCoin < curinf.Price)
            WindowFloatup.Add(Words("PopUpInfo_NoEnoughsecretCoin"));
        else
            SystemUIHelper.CreateCostSecretCoinConfirm(curinf.Price, Question, null, Purchase(curinf));
    }

    string Question => MultiStringHelper.Format("FirmStoreBuyslot", itemname);

    /// <summary>Buys the offer, unless the shop has replaced it while the player was asked.</summary>
    Action Purchase(SecretStoreItemInfo offer) =>
        SystemUIHelper.IfStill(() => curinf == offer, () => Netware.Instance.RequestBuyItemFromSecretShop(offer.Index, offer.CurrencyBuy));
}
