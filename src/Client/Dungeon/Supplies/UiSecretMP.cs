using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>Shows the food and the dungeon coins. A click shows when the food will be full.</summary>
public sealed class UiSecretMP : Component
{
    const float BubbleSeconds = 3;

    public Text MpValue,
        CoinValue,
        FillDesc;
    public SceneObject AddBtn,
        FillDescGroup;

    TickInfo? closedescTic;

    protected override void OnEnable()
    {
        Gamer.DelegateOnSecretInfoChange.Add(UpdateView);
        UpdateView();
    }

    protected override void OnDisable()
    {
        Gamer.DelegateOnSecretInfoChange.Remove(UpdateView);
        HideBubble();
    }

    void UpdateView()
    {
        if (PanelSecretGameUI.InThrow)
            return;
        (MpValue.Value, CoinValue.Value) = (
            $"{Record.SecretEnvironmentMP:N0}/{Record.SecretEnvironmentMP_MAX:N0}",
            $"{Record.SecretCoin:N0}"
        );
        AddBtn.Active = Record.MissingFood() > 0;
    }

    public void ClickShowFillDesc()
    {
        if (FillDescGroup.Active || Record.MissingFood() == 0)
        {
            HideBubble();
            return;
        }
        int ticks = (int)MathF.Ceiling((float)Record.MissingFood() / Table.seconds2mp.mp);
        FillDesc.Value = MultiStringHelper.Format("MpWillFullIntime", TimeHelper.GetRemainTimeStrAuto(ticks * Table.seconds2mp.seconds));
        (FillDescGroup.Active, closedescTic) = (true, Ticks.Instance.Add(BubbleSeconds, HideBubble));
    }

    void HideBubble()
    {
        if (closedescTic != null)
            Ticks.Instance.Remove(closedescTic);
        (FillDescGroup.Active, closedescTic) = (false, null);
    }

    public void OpenFillMP() => PanelBuyMP.Open();
}
