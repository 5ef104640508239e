/*
 * Draws one requested kind of equipment and lets the player hand in a batch of it. ShowPreparing
 * and ShowPrepareOver both start with ShowCommon, which stores the requirement in `need` and
 * redraws counts, colours and stars; each then chooses between the button groups and the result.
 * The click handlers read `need`, so one of those two methods must have run before them. A click
 * on submit goes through HandIn.Confirm to DoSubmit, which updates coins and goods, tells the
 * server and redraws the cell.
 */
namespace Morvex;

/// <summary>One kind of supplies. Two stars run round its frame as the faction's store fills, and meet at the gem.</summary>
public sealed class UIEvilWarPrepareRequireItem : Component
{
    /// <summary>The left star's way round its half of the frame, in steps of 5%.</summary>
    static readonly Vector2[] starPosList =
    [
        new(62, 83.5f),
        new(42.5f, 83.5f),
        new(22, 83.5f),
        new(0, 83.5f),
        new(-27, 83.5f),
        new(-55, 80),
        new(-61.5f, 60.5f),
        new(-61.5f, 43),
        new(-61.5f, 27),
        new(-61.5f, 13),
        new(-61.5f, 0),
        new(-61.5f, -13.5f),
        new(-61.5f, -28),
        new(-61.5f, -43.5f),
        new(-61.5f, -62.5f),
        new(-54.5f, -80),
        new(-27, -84.5f),
        new(0, -84.5f),
        new(22.5f, -84.5f),
        new(43, -84.5f),
        new(62, -84.5f),
    ];

    public EquipmentTile Tile;
    public Text EquipName,
        HeldCount,
        GotCount,
        RequireCount,
        SubmitLabel,
        Gain,
        Bonus,
        Result,
        Statistics;
    public Image LeftFill,
        RightFill,
        Bridge;
    public RawImage LeftStar,
        RightStar,
        Glints;
    public SceneObject GreenGem,
        BuildGroup,
        SubmitGroup,
        ResultGroup;

    RequireArmsInfo need;

    EquipmentKey Goods => new(need.EquipmentID, Quality.Common);
    bool HoldsABatch => HandIn.Held(Goods) >= need.BatchCount;

    public void ShowPreparing(RequireArmsInfo requirement)
    {
        ShowCommon(requirement);
        (SubmitGroup.Active, BuildGroup.Active, ResultGroup.Active) = (HoldsABatch, !HoldsABatch, false);
        (SubmitLabel.Value, Gain.Value) = (
            MultiStringHelper.Format("EW_Submit", need.BatchCount),
            $"+{need.ContributionRate * need.BatchCount}"
        );
    }

    /// <summary>
    /// ShowCommon has to run first, because the result text takes over the colour that it gives to
    /// GotCount.
    /// </summary>
    public void ShowPrepareOver(RequireArmsInfo requirement, int handedIn)
    {
        ShowCommon(requirement);
        (SubmitGroup.Active, BuildGroup.Active, ResultGroup.Active) = (false, false, true);
        (Result.Value, Result.Color) = (need.HaveAchieved ? Words("EW_isComplete") : Words("EW_NotComplete"), GotCount.Color);
        Statistics.Value = MultiStringHelper.Format("EW_HaveSubmitTimes", handedIn);
    }

    /// <summary>
    /// Reads the name back from EquipName, so it must follow ShowPreparing or ShowPrepareOver.
    /// </summary>
    public void ShowBonus(int pieces) => Bonus.Value = MultiStringHelper.Format("EvilWar_Prepare_ItemBonus", EquipName.Value, pieces);

    void ShowCommon(RequireArmsInfo requirement)
    {
        // The tile is redrawn only when the kind changes. On the first call `need` is null, which
        // counts as a change. The comparison has to come before `need` is replaced.
        if (need?.EquipmentID != requirement.EquipmentID)
            Tile.Show(new(requirement.EquipmentID, requirement.Source?.Blueprints.BaseQuality ?? Quality.Common));
        need = requirement;
        (EquipName.Value, HeldCount.Value) = (MultiStringHelper.EquipName(need.EquipmentID), $"×{HandIn.Held(Goods)}");
        (GotCount.Value, RequireCount.Value) = ($"{need.GotCount:N0}", $"/{need.RequireCount:N0}");
        GotCount.Color = need.HaveAchieved ? SystemUIHelper.ColorGreen : SystemUIHelper.ColorRed;
        GreenGem.Active = need.HaveAchieved;
        SystemUIHelper.SetGray(Bridge, !need.HaveAchieved);
        LeftStar.Texture = RightStar.Texture = evilwareffects.Instance?.getStarImg;
        Glints.Texture = evilwareffects.Instance?.getProcessImg;
        // Integer division rounds down to the last full step: 50 of 200 gives 50 * 20 / 200 = 5,
        // the sixth point. The two Math.Max calls keep a negative count at the first point and
        // prevent a division by zero.
        PlaceStars(
            need.HaveAchieved
                ? starPosList[^1]
                : starPosList[Math.Max(0, need.GotCount) * (starPosList.Length - 1) / Math.Max(1, need.RequireCount)]
        );
    }

    /// <summary>Places the stars, and lights the frame from its top down to them.</summary>
    void PlaceStars(Vector2 left)
    {
        (LeftStar.Rect.AnchoredPosition, RightStar.Rect.AnchoredPosition) = (left, left with { X = -left.X });
        // Measures the angle from straight up, round the point (62, 0), as a part of a full turn.
        // The first point gives 0, (-61.5, 0) gives 0.25 and the last point 0.5, so each fill
        // covers at most half a circle.
        LeftFill.Fill = RightFill.Fill = MathF.Atan2(starPosList[0].X - left.X, left.Y) / MathF.Tau;
    }

    public void OnClickSubmit()
    {
        if (HoldsABatch)
            HandIn.Confirm(Goods, need.BatchCount, DoSubmit);
        else
            WindowFloatup.Add(Words("NoItemToSaleInStorage"));
    }

    public void DoSubmit()
    {
        // Stock and stage are checked again, since either can change between the click and the
        // confirmation.
        if (!HoldsABatch || Me.EvilWar is not { State: EvilWarState.Preparing } war)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        Me.ChangeCoin(war.HandInCoins(need), GainSource.EvilwarPrepareStageReward);
        Me.DoLocalDelete(need.EquipmentID, Quality.Common, true, need.BatchCount, GainSource.EvilwarPrepareStageSubmitEquipments);
        Netware.Instance.RequestSubmitPreparingRequireItem(need.EquipmentID);
        Object.GetAbove<RaidStageWindow>()?.Fly(new(GamerCommandType.Add_Coin), Tile.Transform.Position);
        // Redraws after the local deletion, so that the held count and the choice between
        // submitting and building follow the new stock.
        ShowPreparing(need);
    }

    public void OnClickBuild() => HandIn.OpenBuildPanel(Goods);
}
