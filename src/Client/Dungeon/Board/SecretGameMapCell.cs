using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>One slot of the board's grid: a cell of the path with what is on it, or scenery.</summary>
public sealed class SecretGameMapCell : Component
{
    const string Marks = Sprites + "MapCells/";
    const string basebg_normal = Marks + "Cell_1.png",
        basebg_end = Marks + "Cell_3.png",
        eventicon = Marks + "Event.png",
        battle_normal = Marks + "Battle.png",
        battle_boss = Marks + "Boss.png",
        battle_group = Marks + "Lair.png",
        flagpt_boxclose = Marks + "Flag.png",
        flagpt_boxopen = IconPath.IconAlpha;

    /// <summary>Number of different props per map. Two of five empty slots show one.</summary>
    const int Props = 4;

    /// <summary>Darkens the props, so that the path stands out.</summary>
    static readonly Color shade = new(0.72f, 0.66f, 0.72f);

    public SceneObject WayGroup,
        CellGroup;
    public Image Floor,
        Stone,
        GroundImg,
        EventImg,
        Prop;

    public Image roadU,
        roadD,
        roadL,
        roadR;

    /// <summary>Arrows, shown on the side where the path enters the cell.</summary>
    public SceneObject arrowU,
        arrowD,
        arrowL,
        arrowR;

    /// <summary>Shows the cell's column and row, as if scratched into the floor.</summary>
    public Text labpos;

    SecretEnvMode CurMode;

    /// <summary>ID of the board's cell in this slot, or -1 if the slot isn't on the path.</summary>
    public int ID { get; private set; } = -1;

    SecretCellData? CellData => Me.GetModeSecretEnvironmentInfo(CurMode)?.Cell(ID);

    public void InitCell(int x, int y, SecretEnvironmentInfo map)
    {
        var data = map.celldatas.Find(cell => (cell.posx, cell.posy) == (x, y));
        (ID, CurMode, Object.Active) = (data?.cellindex ?? -1, map.Difficulty, true);
        WayGroup.Active = CellGroup.Active = data != null;
        labpos.Value = $"{x},{y}";
        Floor.Load($"{Sprites}Ways/{map.MapID}_floor.png");
        Floor.Transform.LocalScale = new(x % 2 == 0 ? 1 : -1, (x / 2 + y) % 2 == 0 ? 1 : -1, 1);
        Prop.Object.Active = data == null && (x * 2 + y * 3 + map.MapID) % 5 < 2;
        if (Prop.Object.Active)
            Prop.Load($"{Sprites}Props/{map.MapID}_{Math.Abs(x + y * 2) % Props}.png", () => Prop.Color = shade);
        if (data == null)
            return;
        Stone.Load($"{Sprites}Ways/{map.MapID}_stone.png");
        ShowWays(data, map);
        SetView();
        Bounce();
    }

    void ShowWays(SecretCellData data, SecretEnvironmentInfo map)
    {
        Show(0, 1, arrowU, roadU);
        Show(0, -1, arrowD, roadD);
        Show(-1, 0, arrowL, roadL);
        Show(1, 0, arrowR, roadR);

        void Show(int x, int y, SceneObject arrow, Image road)
        {
            var beside = map.celldatas.Find(cell => (cell.posx, cell.posy) == (data.posx + x, data.posy + y));
            arrow.Active = beside?.nextcellindex == ID;
            road.Object.Active = arrow.Active || beside?.cellindex == data.nextcellindex;
            if (road.Object.Active)
                road.Load($"{Sprites}Ways/{map.MapID}_road.png");
        }
    }

    public void SetView()
    {
        if (CellData is not { } cell)
            return;
        var ground = cell.Environment;
        GroundImg.Load(
            cell.isFinishCell ? basebg_end
            : ground is { TerrainImg: not "" } ? ground.TerrainImg
            : basebg_normal
        );
        string? mark = MarkOf(cell, ground is { Cellsimgpath: not "" } ? ground.Cellsimgpath : null);
        DoorImgSetOff(mark == null, flipx: false);
        if (mark != null)
            EventImg.Load(mark);
    }

    static string? MarkOf(SecretCellData cell, string? ofGround) =>
        cell switch
        {
            { isFinishCell: true } => battle_boss,
            { EventWord: CellEvent.Coins, eventtask: { } flag } => flag is { passed: true, gotreward: true }
                ? flagpt_boxopen
                : flagpt_boxclose,
            { eventtask: { } task } => task.passed ? null : ofGround ?? eventicon,
            { battletask: { } fight } => fight.passed ? null
            : cell.Environment?.EffectType == CellEffect.Lair ? battle_group
            : battle_normal,
            _ => ofGround,
        };

    public void DoorImgSetOff(bool offit, bool flipx) =>
        (EventImg.Object.Active, EventImg.Transform.LocalScale) = (!offit, new(flipx ? -1 : 1, 1, 1));

    /// <summary>Makes the stone shrink and spring back, as if the token had stepped on it.</summary>
    public void Bounce()
    {
        CellGroup.KillTweens();
        CellGroup.Transform.LocalScale = new Vector3(0.86f, 0.86f, 1);
        CellGroup.Transform.ScaleTo(1, 0.22f).Ease(Ease.OutBack);
    }

    public void ClickCell()
    {
        if (CellData is not { } cell)
            return;
        if (cell.IsWon && IsUnderWay(CurMode))
            SecretCellEvent_FinalRewards.Open();
        else
            PanelSecretGameEnvinfo.Open(cell);
    }
}
