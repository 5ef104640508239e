namespace Morvex;

/// <summary>A price: its coin or gem, and the amount.</summary>
public sealed class PanelPrice : Component
{
    public void UpdateShow(int currency, int coin)
    {
        var image = Object.GetAllBelow<Image>(inactiveToo: true).Find(one => one.Object != Object);
        if (image != null)
            SystemUIHelper.UpdateSpriteAsync(image, currency != 0 ? IconPath.CurrencyFile : IconPath.CoinFile);
        else
            Log.Warning("Can not find Image for showing Price type");
        if (Object.GetBelow<Text>(inactiveToo: true) is { } text)
            text.Value = $"{(currency != 0 ? currency : coin):N0}";
        else
            Log.Warning("Can not find Text for showing Price count");
    }
}
