namespace Morvex;

/// One of the four who always stand in the same place, and lead to another feature.
public abstract class InnStaff : InnPerson
{
    /// Some only come when their feature has opened.
    public virtual void Appear(bool present)
    {
        Object.Active = present;
        if (present)
            AddBoard();
    }
}

/// Behind the bar: knows what the factions are asking for.
public sealed class INNKeeper : InnStaff
{
    protected override void OnBoard(InnNPC board)
    {
        board.MyType = InnNPCType.Keeper;
        board.CheckShowEnterance();
    }

    [Observer(GameLogType.UpdateLegionRelationList)]
    public void UpdateLegionListview(GameEvent e) => innpcobj.Live()?.ShowTalk(false);
}

/// The hen in the builder's hat enlarges the inn.
public sealed class INNChicken : InnStaff
{
    protected override void OnBoard(InnNPC board)
    {
        board.MyType = InnNPCType.UpgradeFunc;
        board.UpdateInnUpgrade();
    }

    protected override void OnTap() => innpcobj.Live()?.UpgradeInn();
}

public sealed class INNCommander : InnStaff
{
    protected override void OnBoard(InnNPC board)
    {
        board.MyType = InnNPCType.EvilWarFunc;
        UpdateEvilWarInfo(new()); // the answer may have come before the board
    }

    protected override void OnTap() => innpcobj.Live()?.EnterEvilWarUI();

    [Observer(GameLogType.UpdateEvilWarInfo)]
    public void UpdateEvilWarInfo(GameEvent e) =>
        innpcobj.Live()?.UpdateEvilWarEntrance(true, Me.EvilWar?.State is EvilWarState.Battle or EvilWarState.Preparing);
}

public sealed class INNBanker : InnStaff
{
    protected override string BoardFile => BankEntrance.ThePath;

    protected override void OnTap() => WindowBank.Open();
}
