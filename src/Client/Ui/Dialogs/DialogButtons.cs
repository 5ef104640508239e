namespace Morvex;

static class DialogButtons
{
    /// <summary>Closes the dialog before it runs the action, so that the action can open the next one.</summary>
    public static void Answers(this Button button, Action close, Action? act)
    {
        button.Question = new();
        button.Click.Set(() =>
        {
            close();
            act?.Invoke();
        });
    }

    /// <summary>Dims the button if the player can't pay the price. It still works, and then tells how to get the rest.</summary>
    public static void ShowPrice(this Button button, string style, long coins = 0, int gems = 0) =>
        button.Style = Gamer.Maybe is { } gamer && (gamer.Coin < coins || gamer.Currency < gems) ? "button.dull" : style;

    /// <summary>The same for any kind of money; also writes the price on the button.</summary>
    public static void ShowPrice(this Button button, string style, Text number, int price, long held)
    {
        bool enough = held >= price;
        button.Style = enough ? style : "button.dull";
        number.Value = enough ? $"{price:N0}" : $"<color=#FFB4ACFF>{price:N0}</color>";
    }
}
