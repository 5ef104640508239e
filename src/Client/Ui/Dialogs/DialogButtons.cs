namespace Morvex;

static class DialogButtons
{
    /// The dialog goes first, so that the answer may open the next one.
    public static void Answers(this Button button, Action close, Action? act)
    {
        button.Question = new();
        button.Click.Set(() =>
        {
            close();
            act?.Invoke();
        });
    }

    /// A price that the player cannot pay looks so. A press still tells how to get the rest.
    public static void ShowPrice(this Button button, string style, long coins = 0, int gems = 0) =>
        button.Style = Gamer.Maybe is { } gamer && (gamer.Coin < coins || gamer.Currency < gems) ? "button.dull" : style;

    /// The same for any money, with the number on the button.
    public static void ShowPrice(this Button button, string style, Text number, int price, long held)
    {
        bool enough = held >= price;
        button.Style = enough ? style : "button.dull";
        number.Value = enough ? $"{price:N0}" : $"<color=#FFB4ACFF>{price:N0}</color>";
    }
}
