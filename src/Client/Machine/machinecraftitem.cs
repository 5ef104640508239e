namespace Morvex;

/// <summary>One of the machine's crafts, with the buttons that give it points.</summary>
public sealed class machinecraftitem : Component
{
    public Image Icon;
    public Text CraftName,
        craftvalue;
    public Button ubtn,
        dbtn;

    PanelMachine pNode;
    GrowingSteps steps;

    public CraftType MyCraftType { get; private set; }

    /// <summary>Points that are added but not saved yet.</summary>
    public int getChangeValue { get; private set; }

    public bool Held => steps is { Held: true };

    int Points => Me.Machine_CraftValue(MyCraftType) + getChangeValue;

    /// <summary>Most points that the machine may have in this craft.</summary>
    int limitpt => Array.Find(QueueMachineInfo.Source.Crafts, craft => craft.Type == MyCraftType)?.ValueForTime ?? 0;

    int Room => Math.Min(pNode.ExistPTNotSign, limitpt - Points);

    protected override void OnDisable() => steps?.Cancel();

    public void InitView(PanelMachine window, CraftType type)
    {
        (pNode, MyCraftType, steps) = (window, type, new(this));
        SystemUIHelper.UpdateSpriteAsync(Icon, IconPath.getCraftTypeImagePath(type));
        CraftName.Value = MultiStringHelper.GetCraftName(type);
    }

    public void UpdateView()
    {
        (craftvalue.Value, craftvalue.Color) = ($"{Points}", getChangeValue > 0 ? SystemUIHelper.ColorGreen : CraftName.Color);
        (ubtn.Interactable, dbtn.Interactable) = (Room > 0, getChangeValue > 0);
    }

    public void LocalPtAssignReset() => getChangeValue = 0;

    public void u_click_down() => Press(AutoAdd);

    public void d_click_down() => Press(AutoSub);

    public void u_click_up() => steps.Release();

    public void d_click_up() => steps.Release();

    void Press(Func<int, bool> step)
    {
        if (pNode.IsButtonHeld)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        steps.Press(step);
    }

    public bool AutoAdd(int step) => Change(Math.Clamp(Room, 0, step)) && Room > 0;

    public bool AutoSub(int step) => Change(-Math.Min(getChangeValue, step)) && getChangeValue > 0;

    bool Change(int points)
    {
        getChangeValue += points;
        ClientNotifier.Instance.NotifyAll(GameLogType.MachineworkerPTChange, new(pNode.ExistPTNotSign));
        return points != 0;
    }
}
