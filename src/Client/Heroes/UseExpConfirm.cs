namespace Morvex;

/// <summary>A hero or a worker who gains experience. `Needs` is the experience that each level takes.</summary>
public readonly record struct Pupil(string Name, int Level, int Exp, int LevelLimit, int[] Needs)
{
    public bool AtTopLevel => Level >= Needs.Length - 1;

    /// <summary>Returns the level reached with `gain`, how full the bar is before and after, and whether even more would help.</summary>
    public (int Level, float Now, float Next, bool More) After(int gain)
    {
        int reach = Math.Min(LevelMath.Reached(Needs, need => need, Needs[..Level].Sum() + Exp + gain), LevelLimit);
        float next = PredictionExpBar.Share(Exp + gain - Needs[Level..reach].Sum(), Needs[reach]);
        return reach > Level
            ? (reach, 0, next, reach < LevelLimit || next < 1)
            : (reach, PredictionExpBar.Share(Exp, Needs[Level]), next, true);
    }
}

/// <summary>Lets the player spend an experience item on a hero or a worker. The experience is only added when the server answers.</summary>
public sealed class UseExpConfirm : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/Panel_UseExp.prefab";

    public Text TargetName,
        ItemName,
        ItemDesc,
        HeldCount,
        Count;
    public Image ItemIcon;
    public Button Less,
        More;
    public PredictionExpBar Bar;

    ItemSource item;
    Pupil pupil;
    int currentTargetid,
        current_count;

    static int Held(ItemSource item) => Me.GetMyItem(item.SourceID)?.Count ?? 0;

    public static void Open(ItemSource item, int targetID)
    {
        if (Held(item) < 1)
            SystemUIHelper.TellNoneLeft(item);
        else if (PupilFor(item, targetID) is { AtTopLevel: true })
            WindowFloatup.Add(Words("PopUpInfo_LevelAtMax"));
        else
            UIManager.Instance?.OpenModalWindow<UseExpConfirm>(PrefabFile, root => root.Get<UseExpConfirm>()!.UpdateView(item, targetID));
    }

    public void CloseWarning() => UIManager.TryCloseWindow<UseExpConfirm>();

    public void UpdateView(ItemSource used, int targetID)
    {
        if (Held(used) < 1 || PupilFor(used, targetID) is not { } found)
        {
            CloseWarning();
            return;
        }
        (item, pupil, currentTargetid) = (used, found, targetID);
        SystemUIHelper.UpdateSpriteAsync(ItemIcon, item.Icon);
        (ItemName.Value, HeldCount.Value) = (MultiStringHelper.ItemShowName(item, true) ?? "", $"×{Held(item)}");
        TargetName.Value = MultiStringHelper.Format("ItemUseFrameDesc_Target", pupil.Name);
        UpdateChange(1);
    }

    static Pupil? PupilFor(ItemSource item, int id) => item.Command.Type == GamerCommandType.Add_Hero_Exp ? Hero(id) : Worker(id);

    static Pupil? Hero(int id) =>
        Me.GetHero(id) is { Source: { } row } hero
            ? new(
                MultiStringHelper.HeroName(id),
                hero.CurrentLevel,
                hero.Exp,
                hero.LevelLimit,
                [.. row.LevelInfos.Select(level => level.LevelupExp)]
            )
            : null;

    static Pupil? Worker(int id) =>
        Me.DetailData.WorkerInfos.Find(known => known.DataID == id) is { Source: { } row } worker
            ? new(
                MultiStringHelper.WorkerName(id),
                worker.CurrentLevel,
                worker.Exp,
                worker.LevelLimit,
                [.. row.LevelInfo.Select(level => level.LevelupExp)]
            )
            : null;

    /// <summary>Returns a note that hiring the worker will cost more at this level, or an empty string.</summary>
    string Dearer(int level) =>
        item.Command.Type == GamerCommandType.Add_Worker_Exp
        && Me.GetWorker(currentTargetid) is { Hired: false, Source: { } row } worker
        && row.LevelInfo[level].HireCoin is var price
        && price > GameCalculator.GetHireWorkerCost(worker)
            ? "\n" + MultiStringHelper.Format("ItemUseFrameDesc_Dearer", $"{price:n0}")
            : "";

    void UpdateChange(int count)
    {
        var after = pupil.After(item.Command.Value * count);
        (current_count, Count.Value) = (count, $"{count:N0}");
        ItemDesc.Value = MultiStringHelper.Format("ItemUseFrameDesc_Exp", item.Command.Value) + Dearer(after.Level);
        Bar.ShowLevel(after.Level);
        Bar.SetFills(after.Now, after.Next);
        (Less.Interactable, More.Interactable) = (count > 1, count < Held(item) && (count == 1 || after.More));
    }

    public void RaiseCount() => UpdateChange(current_count + 1);

    public void ReduceCount() => UpdateChange(current_count - 1);

    public void UseItem()
    {
        if (Held(item) < current_count)
        {
            SystemUIHelper.TellNoneLeft(item);
            return;
        }
        Netware.Instance.UseItem(item.SourceID, currentTargetid, current_count);
        CloseWarning();
    }
}
