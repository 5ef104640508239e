namespace Morvex;

/// One offer: what it brings, and the button that buys or takes it.
public sealed class PayCell : Component
{
    public Text Title,
        Note;
    public RewardCell Good;
    public Button Buy,
        Take;

    readonly List<RewardCell> goods = [];
    Action? act;

    /// Without an action the button is off.
    public void Show(string title, string note, GamerCommand[] rewards, string label, Action? act, bool free = false)
    {
        this.act = act;
        (Title.Value, Note.Value) = (title, note);
        Note.Object.Active = note != "";
        Good.Object.Active = false;
        for (int i = 0; i < rewards.Length; i++)
        {
            var cell = SystemUIHelper.GetObj(i, goods, Good);
            cell.UpdateShow(rewards[i]);
            // The cells are too small for names.
            if (GamerCommandHelper.IsAddEquipment(rewards[i].Type))
                cell._txtCount.Value = $"x{rewards[i].Value}";
        }
        SystemUIHelper.HideOtherObj(rewards.Length, goods);
        (Buy.Object.Active, Take.Object.Active) = (!free, free);
        var button = free ? Take : Buy;
        button.Interactable = act != null;
        button.Object.GetBelow<Text>()!.Value = label;
    }

    public void Press() => act?.Invoke();
}
