/*
 * Draws a bonus as running, with a countdown, or as lacking, greyed and with a hint on how to get
 * it. Show stores the bonus first, because the texts, picture, sign and building are all derived
 * from the stored value. When the countdown ends, the cell shows itself again with an empty bonus
 * of the same kind. A tap opens the pay window for the VIP card, explains the sale fever while
 * that feature is locked, and for other kinds offers a visit to a building.
 */
namespace Morvex;

/// <summary>One bonus on the page. A tap leads to where the player can get it.</summary>
public sealed class BufferCell : Component
{
    const string Pictures = "Assets/Sprites/UI/buffer/",
        Signs = "Assets/Sprites/UI/CommonUI/FuncIcon/";
    const int Hall = 1,
        Market = 19,
        AnyWorkshop = 8,
        AnyHeroHouse = 13;

    public Image Icon,
        FuncIcon;
    public Text Name,
        FuncValue,
        NoBufferDesc;
    public Countdown BufferTime;
    public SceneObject Buffering;

    /// <summary>The button to the bonus's building. Hidden for the sale fever, which comes from selling.</summary>
    public SceneObject WayThere;
    public RelationCell HelpedTmp;

    readonly List<RelationCell> helped = [];
    Bonus bonus;

    public BufferCellType mytype => bonus.Kind;

    /// <summary>
    /// The guarded first arm has to stay on top: a worker bonus granted by building 12 gives 12,
    /// while a lacking one has BuildingID 0 and falls through to AnyWorkshop, 8.
    /// </summary>
    int BuildingID =>
        mytype switch
        {
            _ when bonus.BuildingID > 0 => bonus.BuildingID,
            BufferCellType.MainHall => Hall,
            BufferCellType.TradeHall => Market,
            BufferCellType.TownBuilding_Worker => AnyWorkshop,
            _ => AnyHeroHouse,
        };

    (string Name, string Way) Texts =>
        mytype switch
        {
            BufferCellType.Fever => (Words("FeverTime_Title"), Words("bufferopen_fever")),
            BufferCellType.VipCard => (Words("buffertype_reduceproducetime"), Words("bufferopen_vip")),
            BufferCellType.MainHall => (Words("buffertype_heronohurt"), Words("bufferopen_nohurt")),
            BufferCellType.TradeHall => (Words("buffertype_priceraise"), Words("bufferopen_priceraise")),
            BufferCellType.TownBuilding_Worker => (Words("buffertype_addcraft"), Words("bufferopen_craft")),
            _ => (Words("buffertype_heropowerraise"), Words("bufferopen_heropower")),
        };

    string Picture =>
        mytype switch
        {
            BufferCellType.Fever => Pictures + "39_bottom5.png",
            BufferCellType.VipCard => bonus.Guardian?.SpritePathActiveFlag is { Length: > 0 } flag ? flag : Pictures + "39_bottom4.png",
            _ => IconPath.Building(BuildingID),
        };

    /// <summary>Icon for what the value measures.</summary>
    string Sign =>
        mytype switch
        {
            BufferCellType.Fever or BufferCellType.TradeHall => Signs + "z_icon_money.png",
            BufferCellType.VipCard => Signs + "icon_sl.png",
            BufferCellType.MainHall => Pictures + "icon_hurtz.png",
            _ => Signs + "6_icon_zdl1.png",
        };

    public void Show(Bonus shown)
    {
        bool running = shown.End > SystemClock.UtcNow;
        // Replaces a bonus that has already ended with an empty one, so that its old value,
        // building and helped items don't appear in a cell drawn as lacking.
        bonus = running ? shown : new(shown.Kind);
        (Name.Value, NoBufferDesc.Value, FuncValue.Value) = (Texts.Name, Texts.Way, bonus.Value);
        (Buffering.Active, NoBufferDesc.Object.Active, WayThere.Active) = (running, !running, mytype != BufferCellType.Fever);
        SystemUIHelper.UpdateSpriteAsync(Icon, Picture);
        SystemUIHelper.SetGray(Icon, !running);
        // A lacking bonus has an empty Value, which hides the number together with its sign.
        FuncIcon.Object.Active = FuncValue.Object.Active = bonus.Value.Length > 0;
        SystemUIHelper.UpdateSpriteAsync(FuncIcon, Sign);
        SystemUIHelper.FillCells(bonus.Helped, helped, HelpedTmp, static (cell, one) => cell.Show(one));
        if (running)
            BufferTime.CountTo(shown.End, () => Show(new(shown.Kind)), static left => TimeHelper.GetLeftTimeDescription(left));
    }

    public void GoToButtonClick()
    {
        if (mytype == BufferCellType.VipCard)
            WindowPay.OpenToVip();
        else if (mytype != BufferCellType.Fever)
            OpenRelationInfo();
        else if (!Me.BriefData.HasUnlockFeature(Feature.UnlockShopExcitedState))
            SystemUIHelper.TellWhatOpens(Feature.UnlockShopExcitedState, Words("FeverTime_Title"));
    }

    void OpenRelationInfo()
    {
        if (TownWay.IsOpen())
            TownWay.Offer(NearestBuilding(), Words("BCW_CostToGetBuffer"), static id =>
            {
                BufferPage.Close();
                Building.Visit(id);
            });
    }

    /// <summary>Returns the bonus's building or, if the player lacks it, one of the same type that they own.</summary>
    BuildingSource NearestBuilding()
    {
        // The fixed IDs 1, 8, 13 and 19 need rows in BuildingSourceArray, because the result is
        // used without a null check.
        var row = ConfigCache.BuildingSourceArray.GetBySourceID(BuildingID)!;
        // If the player owns no building of the type either, the row of the missing building is
        // returned, so the offer can concern a building that they don't have yet.
        return Me.GetBuildingInfo(BuildingID) == null
            ? Me.DetailData.BuildingInfos.Find(owned => owned.Source?.Type == row.Type)?.Source ?? row
            : row;
    }
}
