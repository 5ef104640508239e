namespace Morvex;

/// <summary>A guild's badge: the border of its level around its emblem.</summary>
public sealed class FirmBadge : Component
{
    public Image _imgBorder,
        _imgCenter;

    int _curBorder = -1,
        _curCenter = -1;

    public static string BorderImgPath(int index) => $"Assets/Sprites/FirmBadge/Border/FirmBorder-{index}.png";

    public static string CenterImgPath(int id) => EmblemOf(id).Icon;

    /// <summary>Returns the emblem with this id, or the first one if there is none.</summary>
    public static FirmEmblemSource EmblemOf(int id) =>
        ConfigCache.FirmEmblemSourceArray.GetBySourceID(id) ?? ConfigCache.FirmEmblemSourceArray[0];

    public void Show(FirmInfo firm) => SetBadge(firm.BadgeBorder = firm.BorderOfLevel, firm.BadgeCenter);

    public void SetBadge(int border, int centre)
    {
        SetBorder(border);
        SetCenter(centre);
    }

    public void SetBorder(int border)
    {
        if (border != _curBorder)
            SystemUIHelper.UpdateSpriteAsync(_imgBorder, BorderImgPath(_curBorder = border));
    }

    public void SetCenter(int id)
    {
        if (id != _curCenter)
            SystemUIHelper.UpdateSpriteAsync(_imgCenter, CenterImgPath(_curCenter = id));
    }
}
