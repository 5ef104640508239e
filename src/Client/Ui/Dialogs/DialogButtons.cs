namespace Morvex;

static class DialogButtons
{
    /// <summary>Makes the button close its dialog and then run `act`. In this order, the action can open the next dialog.</summary>
    public static void Answers(this Button button, Action close, Action? act)
    {
        button.Question = new();
        button.Click.Set(() =>
        {
            close();
            act?.Invoke();
        });
    }

    /// <summary>Dims the button if the player can't pay the price. The button still works: a click then offers a way to get the missing money.</summary>
    public static void ShowPrice(this Button button, string style, long coins = 0, int gems = 0) =>
        button.Style = Gamer.Maybe is { } gamer && (gamer.Coin < coins || gamer.Currency < gems) ? "button.dull" : style;

    /// <summary>Like the other overload, but for any kind of money. Also writes the price on the button.</summary>
    public static void ShowPrice(this Button button, string style, Text number, int price, long held)
    {
        bool enough = held >= price;
        button.Style = enough ? style : "button.dull";
        number.Value = enough ? $"{price:N0}" : $"<color=#FFB4ACFF>{price:N0}</color>";
    }
}
