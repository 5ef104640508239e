namespace Morvex;

/// <summary>One material on the main screen: the stock, and what the bins hold ready for it. A click fetches that.</summary>
public sealed class ResourceCell : Component
{
    public Image Icon;
    public Text Text,
        Limit,
        ReadyText;
    public SceneObject Ready,
        Plenty;

    ResourceType type;
    int stock,
        room,
        ready = -1;

    /// <summary>True if the bins hold at least as much of the material as the store.</summary>
    public bool IsWorthFetching => Object.Active && ready > 0 && Plenty.Active;

    public void Init(ResourceType of)
    {
        type = of;
        Object.Get<ResourceIconTouch>()!.index = (int)type;
        SystemUIHelper.UpdateSpriteAsync(Icon, IconPath.Resource(type));
    }

    protected override void OnEnable() => Repeat(CountReady, 1, 1);

    /// <summary>Returns false, and hides the cell, if the player has neither this material nor a bin for it.</summary>
    public bool UpdateShow()
    {
        var gamer = Me;
        int count = gamer.getResourceCount(type);
        Object.Active = gamer.hasResourceBin(type) || count > 0;
        if (!Object.Active)
            return false;
        int limit = gamer.GetCurCommonResourceCapacity(type);
        (stock, room, Limit.Value) = (count, limit - count, limit > 0 ? $"/{limit:N0}" : "");
        (Text.Value, Text.Color) = ($"{count:N0}", room > 0 ? SystemUIHelper.defaultColor : SystemUIHelper.ColorGreen);
        CountReady();
        return true;
    }

    void CountReady()
    {
        if (Gamer.Maybe is not { } gamer)
            return;
        int held = 0;
        foreach (var bin in gamer.DetailData.ResourceBinInfos)
            if (bin.Source?.ResourceType == type)
                held += GameCalculator.GetResourcebinResCountByUTCTime(bin, SystemClock.UtcNow);
        held = Math.Clamp(room, 0, held);
        Plenty.Active = held >= stock; // highlighted only if it is worth fetching
        if (held == ready)
            return;
        ready = held;
        (Ready.Active, ReadyText.Value) = (held > 0, $"+{held}");
    }

    public void Reap()
    {
        // A fast pointer may enter with the button already down. That counts as a click, but not also as a sweep.
        Object.Get<ResourceIconTouch>()!.step = 0;
        WindowShopMain.GetInstance()?.ReapResourceBin(type);
    }
}
