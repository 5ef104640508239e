namespace Morvex;

/// <summary>One skin, with its price if the hero doesn't own it yet. In the book, a press opens the page of skins.</summary>
public sealed class HeroAvatarCell : Component
{
    public Image AvatarIcon;
    public Text AvatarName,
        GemPrice,
        DecorationValue;
    public SceneObject TextLackResource,
        TextCanExchange,
        ObjPriceGroup,
        BlockItem,
        inuseflag,
        SelectedFlag,
        DecorationInfoGroup;

    HeroAvatarCollectPage? _pNode_CollectPage;
    HeroInfo? _heroinfo;
    HeroAvatar skin;

    /// <summary>Returns the skins to list. Hidden ones are only listed once they are owned.</summary>
    public static IEnumerable<HeroAvatar> Listed(HeroSource hero) =>
        hero.Avatars.Where(one => one.hide < 1 || Me.GetHero(hero.SourceID)?.UnlockedAvatarIDList.Contains(one.id) == true);

    public void InitCell(int heroID, int skinID, HeroAvatarCollectPage? page = null)
    {
        var row = ConfigCache.HeroSourceArray.GetBySourceID(heroID)!;
        (_heroinfo, _pNode_CollectPage, skin) = (Me.GetHero(heroID), page, row.GetAvatar(skinID) ?? row.Avatars[0]);
        bool owned = _heroinfo?.OwnsSkin(skin.id) == true,
            offered = _heroinfo != null && !owned;
        bool forFinds = offered && skin.CurrenyPrice == 0,
            affordable = row.AvatarCanExchange(skin.id, Me.DetailData);
        AvatarIcon.ShowTinted(skin.Icon, _heroinfo == null ? HeroLook.DeepShadow : null);
        AvatarName.Value = _heroinfo == null ? "???" : MultiStringHelper.HeroNickName(heroID, skin.id);
        (DecorationInfoGroup.Active, DecorationValue.Value, GemPrice.Value) = (
            skin.iDecorate > 0,
            $"{skin.iDecorate}",
            $"{skin.CurrenyPrice:N0}"
        );
        (BlockItem.Active, AvatarName.Object.Active, inuseflag.Active) = (!owned, !offered, _heroinfo?.AvatarID == skin.id);
        (ObjPriceGroup.Active, TextCanExchange.Active, TextLackResource.Active) = (
            offered && !forFinds,
            forFinds && affordable,
            forFinds && !affordable
        );
        SelectedFlag.Active = false;
    }

    public void BeSelect(int skinID) => SelectedFlag.Active = skin.id == skinID;

    /// <summary>Tries a skin on, or shows its price at once if it costs resources instead of gems.</summary>
    public void CellTouch()
    {
        if (_heroinfo == null)
            WindowFloatup.Add(Words("HeroAvatar_herolocked"));
        else if (_pNode_CollectPage == null)
            HeroAvatarCollectPage.Open(_heroinfo.DataID);
        else if (_heroinfo.OwnsSkin(skin.id) || skin.CurrenyPrice != 0)
            _pNode_CollectPage.UpdateHeroModel(skin.id);
        else
            HeroAvatarExchangePanel.Open(_heroinfo.DataID, skin.id, dressAfter: false);
    }
}
