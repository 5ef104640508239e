namespace Morvex;

/// <summary>One of the four people who always stand in the same spot. Each leads to another feature.</summary>
public abstract class InnStaff : InnPerson
{
    /// <summary>Shows or hides the person. Some appear only when their feature is unlocked.</summary>
    public virtual void Appear(bool present)
    {
        Object.Active = present;
        if (present)
            AddBoard();
    }
}

/// <summary>The innkeeper behind the bar, who leads to the factions.</summary>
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

/// <summary>The hen in the builder's hat. A tap on her offers a larger inn.</summary>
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
