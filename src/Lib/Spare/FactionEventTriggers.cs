/*
 * Holds the condition of a faction's event as plain data: a type, its integer parameters and an
 * optional combination. A combination joins two further conditions with an operator, so conditions
 * can nest as a tree. The named value properties are views of one shared array element.
 */
namespace Morvex.Lib;

/// <summary>
/// Stored by number through the ProtoMember on Type, so inserting or reordering members changes the
/// meaning of saved data.
/// </summary>
public enum LegionEventTriggerType
{
    None,
    LegionStrengthGT,
    LegionStrengthLT,
    HaveAlliance,
    HaveEnemy,
    IsAlliance,
    IsEnemy,
    Probability,
    InState,
    NotInState,
    AllianceFavorGT,
    AllianceFavorLT,
    EnemiesFavorGT,
    EnemiesFavorLT,
}

/// <summary>A condition for a faction's event. The named members say what its first parameter means for each type.</summary>
[ProtoContract]
public sealed class LegionEventTriggerSource
{
    [ProtoMember(1)]
    public LegionEventTriggerType Type { get; set; }

    [ProtoMember(2)]
    public int[] _Param { get; set; } = [];

    [ProtoMember(3)]
    public LegionEventTriggerCombination? Combination { get; set; }

    int First
    {
        get => _Param.FirstOrDefault();
        // Builds a new array and keeps the later parameters: setting 9 turns [5, 7] into [9, 7],
        // and an empty array into [9].
        set => _Param = [value, .. _Param.Skip(1)];
    }

    /// <summary>
    /// This and the value properties below share element 0, so setting one changes what the others
    /// read; with no parameters they read 0.
    /// </summary>
    public int StrengthGTVal
    {
        get => First;
        set => First = value;
    }
    public int StrengthLTVal
    {
        get => First;
        set => First = value;
    }
    public int HaveAllianceVal
    {
        get => First;
        set => First = value;
    }
    public int HaveEnemyVal
    {
        get => First;
        set => First = value;
    }
    public int IsAllianceVal
    {
        get => First;
        set => First = value;
    }
    public int IsEnemyVal
    {
        get => First;
        set => First = value;
    }
    public int ProbabilityVal
    {
        get => First;
        set => First = value;
    }
    public int InStateVal
    {
        get => First;
        set => First = value;
    }
    public int NotInStateVal
    {
        get => First;
        set => First = value;
    }
    public int AllianceFavorGTVal
    {
        get => First;
        set => First = value;
    }
    public int AllianceFavorLTVal
    {
        get => First;
        set => First = value;
    }
    public int EnemiesFavorGTVal
    {
        get => First;
        set => First = value;
    }
    public int EnemiesFavorLTVal
    {
        get => First;
        set => First = value;
    }
}

/// <summary>
/// An inner node of the condition tree; either operand may be null.
/// </summary>
[ProtoContract]
public sealed class LegionEventTriggerCombination
{
    [ProtoMember(1)]
    public LegionEventTriggerSource? Param1 { get; set; }

    [ProtoMember(2)]
    public LegionEventTriggerSource? Param2 { get; set; }

    [ProtoMember(3)]
    public CombinationOp Op { get; set; }
}
