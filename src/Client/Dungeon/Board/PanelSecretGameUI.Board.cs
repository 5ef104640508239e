using System.Collections;

namespace Morvex;

// The board and the token on it. The player's record has the end of a move at once; the board follows step by step.
public sealed partial class PanelSecretGameUI
{
    const float StepSeconds = 0.5f;

    /// <summary>Space around the cells: at the sides, and above.</summary>
    static readonly Vector2 margin = new(60, 34);

    public SecretGameMapCell tmpcell;
    public ScrollView MapScrollRect;
    public DungeonToken PoseChicken;

    readonly List<SecretGameMapCell> cells = [];
    Routine? building;

    int min_cellindex_x,
        max_cellindex_x,
        min_cellindex_y,
        max_cellindex_y;

    /// <summary>The cell whose pop-up last interrupted the walk, or -1.</summary>
    int halted = -1;

    public bool inlayoutmove { get; private set; }

    public bool IsBuilt => building == null;

    /// <summary>True from the throw of the dice to the team's last step. Meanwhile, no number may reveal what lies ahead.</summary>
    public static bool InThrow => GetInstance()?.panelrollview.Object.Active == true;

    RectTransform Board => MapScrollRect.Content;

    public SecretGameMapCell? GetCell(int mapcellid) => cells.Find(cell => cell.Object.Active && cell.ID == mapcellid);

    public SecretCellData? GetCurrentCell(int index) => GameInfo?.Cell(index);

    public void EnableMapMove(bool setenable)
    {
        MapScrollRect.Stop();
        MapScrollRect.Horizontal = setenable;
        MapScrollRect.Vertical = setenable && MapScrollRect.Range.Y > 0;
    }

    /// <summary>Stops all movement and discards the events not shown yet.</summary>
    void StopBoard()
    {
        building?.Stop();
        Board.KillTweens();
        panelrollview.OnDisconnectFunc();
        EnableMapMove(false);
        Gamer.Maybe?.ResetSecretGameData();
        (building, inlayoutmove, PanelSecretGameEnvinfo.InSpecEvnShow) = (null, false, false);
    }

    /// <summary>Builds one cell of the grid per frame, beginning with the token's column.</summary>
    IEnumerator Build(SecretEnvironmentInfo map)
    {
        var all = map.celldatas;
        (min_cellindex_x, max_cellindex_x) = (all.Min(cell => cell.posx), all.Max(cell => cell.posx));
        (min_cellindex_y, max_cellindex_y) = (all.Min(cell => cell.posy), all.Max(cell => cell.posy));
        int columns = max_cellindex_x - min_cellindex_x + 1,
            rows = max_cellindex_y - min_cellindex_y + 1;
        Board.SetSize(new Vector2(columns, rows) * tmpcell.Rect.Size + margin with { X = margin.X * 2 });
        SystemUIHelper.HideOtherObj(0, cells);
        while (cells.Count < columns * rows)
        {
            cells.Add(tmpcell.Object.Clone(Board.Object, active: false).Get<SecretGameMapCell>()!);
            if (cells.Count % rows == 0)
                yield return null;
        }
        PoseChicken.Object.MoveToLast();
        var start = map.Cell(Playing ? Me.SecretGamerPos : map.LastReachCellID) ?? all[0];
        Put(start);
        // The slots run from top to bottom, so that lower cells are drawn over upper ones. Columns near the token are filled first.
        foreach (int slot in Enumerable.Range(0, columns * rows).OrderBy(slot => Math.Abs(min_cellindex_x + slot % columns - start.posx)))
        {
            var (x, y) = (min_cellindex_x + slot % columns, max_cellindex_y - slot / columns);
            cells[slot].Rect.AnchoredPosition = PlaceOf(x, y);
            cells[slot].InitCell(x, y, map);
            yield return null;
        }
        building = null;
        CheckMapCell_TransDoor();
        EnableMapMove(true);
        PlayerOnCell(gobackcell: true);
    }

    Vector2 PlaceOf(int x, int y) =>
        (new Vector2(x - min_cellindex_x + 0.5f, max_cellindex_y - y + 0.5f) * tmpcell.Rect.Size + margin) * new Vector2(1, -1);

    /// <summary>Position of the board that shows this point in the middle of the view, as far as the board's edges allow.</summary>
    Vector2 Centred(Vector2 place)
    {
        Vector2 ViewSize = MapScrollRect.Rect.Size,
            beyond = Vector2.Max(Board.Size - ViewSize, default);
        return new(Math.Clamp(ViewSize.X / 2 - place.X, -beyond.X, 0), Math.Clamp(-place.Y - ViewSize.Y / 2, 0, beyond.Y));
    }

    // ---- the token

    void Put(SecretCellData cell)
    {
        var place = PlaceOf(cell.posx, cell.posy);
        Board.KillTweens();
        Board.AnchoredPosition = Centred(place);
        PoseChicken.Put(place);
        SetChickenFace(cell);
    }

    /// <summary>Moves the token one step of its walk, to this cell.</summary>
    public void GotoCellIndex(int id)
    {
        if (GetCurrentCell(id) is not { } cell)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        PoseChicken.Hop(PlaceOf(cell.posx, cell.posy), StepSeconds);
        RandomGoto(cell);
    }

    /// <summary>Scrolls the board after the token.</summary>
    void RandomGoto(SecretCellData cell)
    {
        (inlayoutmove, halted) = (true, -1);
        Board.SlideTo(Centred(PlaceOf(cell.posx, cell.posy)), StepSeconds).Ease(Ease.Linear).OnDone(() => LayerMoverDone(cell));
    }

    void LayerMoverDone(SecretCellData cell)
    {
        int id = cell.cellindex;
        SetChickenFace(cell);
        CheckCellState(id)?.Bounce();
        bool shown = (cell.EventWord, cell.Environment?.EffectType) switch
        {
            (CellEvent.Coins, _) => Me.CheckPassFlagPt(id),
            (CellEvent.Door, _) => Me.CheckPassDoorPt(id),
            (_, CellEffect.GoBack) when !WalksOn(cell) => Me.CheckGoBackPt(id),
            (_, CellEffect.Hold) when !WalksOn(cell) => Me.CheckCantMovePt(id),
            _ => false,
        };
        (halted, inlayoutmove) = (shown ? id : -1, false);
    }

    static bool WalksOn(SecretCellData cell) => Me.MoveposeData is [var next, ..] && next == cell.nextcellindex;

    /// <summary>Turns the token to where the path leads next. On the last cell it keeps its direction.</summary>
    void SetChickenFace(SecretCellData cell)
    {
        var map = GameInfo!;
        int way = 0;
        if (cell.isFinishCell)
            way = cell.posx - (map.celldatas.Find(before => before.nextcellindex == cell.cellindex) ?? cell).posx;
        var ahead = cell;
        for (int steps = 0; way == 0 && steps < map.celldatas.Count && (ahead = map.Cell(ahead.nextcellindex)) != null; steps++)
            way = ahead.posx - cell.posx;
        PoseChicken.Face(way);
    }

    /// <summary>Shows an event left over from the walk, or else what is on the cell. A pop-up just shown there doesn't open again.</summary>
    public void EndWalk()
    {
        EnableMapMove(true);
        RollGroup.UpdateData();
        if (Me.CheckSavedEvent_GoBack())
            return;
        Log.Info("roll 点自行走彻底完成 ");
        PlayerOnCell(gobackcell: halted == Me.SecretGamerPos);
    }

    /// <summary>Opens the pop-up of the team's cell if something is left to do there. An environment alone only opens if `gobackcell` is false.</summary>
    public void PlayerOnCell(bool gobackcell)
    {
        if (!Playing || Me.CurSecretGameCell is not { } cell)
            return;
        Put(cell);
        CheckCellState(cell.cellindex);
        RollGroup.UpdateData();
        CalcTeam();
        bool waits = cell is { battletask.passed: false } or { eventtask.passed: false } or { IsWon: true };
        if (waits || !gobackcell && cell.Environment is { EffectType: not CellEffect.None })
            GetCell(cell.cellindex)?.ClickCell();
    }

    // ---- cells

    public SecretGameMapCell? CheckCellState(int cellid)
    {
        var slot = GetCell(cellid);
        slot?.SetView();
        if (cellid == Me.SecretGamerPos)
            CheckMapCell_TransDoor();
        return slot;
    }

    /// <summary>Shows each door at both its ends until it has been used. At the far end it is mirrored.</summary>
    public void CheckMapCell_TransDoor()
    {
        foreach (var doors in (GameInfo?.celldatas ?? []).Where(cell => cell.DoorTarget != null).GroupBy(cell => cell.DoorTarget!.Value))
        {
            foreach (var door in doors)
                GetCell(door.cellindex)?.DoorImgSetOff(door.eventtask!.passed, flipx: false);
            GetCell(doors.Key)?.DoorImgSetOff(doors.Any(door => door.eventtask!.passed), flipx: true);
        }
    }
}
