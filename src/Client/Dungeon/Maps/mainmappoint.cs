/*
 * Places a difficulty's map on the overview at the position from its design, with its name and
 * state. Each redraw of a live map also books the next one for the moment when the map ends.
 */
using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>Marks a difficulty's map on the overview.</summary>
public sealed class mainmappoint : MapWatcher
{
    public Text mapname,
        statelab;
    public Image stateicon;
    public Sprite normalsp,
        donesp;

    readonly TickSlot renewal = new();

    protected override void OnDisable()
    {
        base.OnDisable();
        // A booked redraw must not run on a disabled mark.
        renewal.Stop();
    }

    protected override void InitView()
    {
        // A scale of zero hides the mark but leaves the component enabled, so it can still be
        // redrawn when a map arrives.
        Transform.LocalScale = Map?.MyMap == null ? default : Vector3.One;
        if (Map is not { MyMap: { } design } map)
            return;
        if (!map.HasExpired)
            renewal.At(map.EndTime, InitView);
        bool finished = map.FinishCell?.ReachedCell == true;
        stateicon.Sprite = finished || map.HasExpired ? donesp : normalsp;
        // The first match wins: a map that is both finished and expired asks to be renewed.
        string state =
            map.HasExpired ? Words("SecretAdventure_RefreshMap")
            : finished ? Words("SecretAdventure_EndAdventure")
            : IsUnderWay(Mode) ? Words("SecretAdventure_InAdventure")
            : map.LastReachCellID != 0 ? Words("EvilWar_Battle_TeamText2")
            : Words("SecretAdventure_NotAdventure");
        Initpoint(design.mapposx, design.mapposy, NameOf(map), state);
    }

    void Initpoint(float x, float y, string name, string state) =>
        (Rect.AnchoredPosition, mapname.Value, statelab.Value) = (new(x, y), name, state);
}
