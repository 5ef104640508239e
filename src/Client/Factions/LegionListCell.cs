/*
 * Draws a faction's card and keeps the status of the player's order current. InitCell sets what
 * stays fixed for the faction; UpdateView fills in strength and state from the latest data and
 * ends in ShowOrder. That method clears the status and then shows at most one text or countdown.
 * Each countdown calls it again on running out, so the card moves on without new data.
 */
namespace Morvex;

/// <summary>A faction's card: its land and banner, its strength and state, and how the player's order stands.</summary>
public sealed class LegionListCell : Component
{
    public Text LegionName,
        ForceValue,
        StatusText,
        StateName;
    public Image Land,
        LegionFlag,
        StatusImg;
    public Countdown CurrenttimeText,
        NexttimeText;
    public SceneObject CurrenttimeObject,
        NexttimeObject;

    /// <summary>Shown when an offer is waiting or an order can be settled.</summary>
    public SceneObject? Mark;

    public int LegionID { get; private set; }

    public void InitCell(int legionID)
    {
        LegionID = legionID;
        SystemUIHelper.UpdateSpriteAsync(Land, IconPath.LegionLand(legionID));
        SystemUIHelper.UpdateSpriteAsync(LegionFlag, IconPath.LegionFlag(legionID));
        LegionName.Value = MultiStringHelper.LegionName(legionID);
        (ForceValue.Value, StateName.Value, StatusImg.Object.Active) = ("", "", false);
        ShowStatus("");
        // Hidden tutorial markers get the ID as well, so they already point to this faction when
        // they are shown later.
        foreach (var marker in Object.GetAllBelow<TeachGuideUnit>(inactiveToo: true))
            marker.SubID = legionID;
    }

    public void UpdateView()
    {
        // A faction without data has not begun: strength and state stay as they were, blank after
        // InitCell, and a click gives only a short message.
        if (Me.GetLegionInfo(LegionID) is not { } faction)
        {
            ShowStatus(Words("LG_NotBegin"));
            return;
        }
        (ForceValue.Value, StateName.Value, StatusImg.Object.Active) = (
            $"{faction.Strength:N0}",
            MultiStringHelper.LegionStatusName(faction.State),
            true
        );
        SystemUIHelper.UpdateSpriteAsync(StatusImg, IconPath.LegionStateIcon(faction.State));
        ShowOrder();
    }

    void ShowOrder()
    {
        ShowStatus("");
        if (Me.GetLegionRelationInfo(LegionID) == null || Me.GetLegionOrder(LegionID) is not { } order)
            return;
        // The first case that fits wins. An ended order whose next offer is ten minutes away
        // counts down to it; once that time has passed, the same order falls through to the cases
        // below.
        if (order.HasEnd && order.NextOfferTime > SystemClock.UtcNow)
            CountDown(NexttimeObject, NexttimeText, order.NextOfferTime);
        else if (!order.Runs)
            ShowStatus(Words("OT_NewOne"), marked: true);
        else if (order.CanSubmitItem)
        {
            CountDown(CurrenttimeObject, CurrenttimeText, order.SubmitDeadline);
            // ShowStatus has just cleared the mark, so during the countdown it is lit only if the
            // order is complete.
            Mark?.Active = order.HasCompleted;
        }
        else
            ShowStatus(Words("OT_OutTime"), marked: true);
    }

    /// <summary>
    /// Hides both countdowns, so a text never stands beside one. CountDown does not hide the other
    /// group itself and relies on this having run before.
    /// </summary>
    void ShowStatus(string words, bool marked = false)
    {
        (StatusText.Value, CurrenttimeObject.Active, NexttimeObject.Active) = (words, false, false);
        Mark?.Active = marked;
    }

    void CountDown(SceneObject group, Countdown text, DateTime end)
    {
        group.Active = true;
        text.CountTo(end, ShowOrder, left => TimeHelper.GetLeftTimeDescription(left));
    }

    public void BtnClick()
    {
        if (Me.GetLegionInfo(LegionID) is not { } faction)
        {
            WindowFloatup.Add(Words("LegionRelationNotBegin"));
            return;
        }
        Me.DoGuideClick("LegionCellClick");
        LegionListView.GetInstance()?.CreatePage(faction);
    }
}
