namespace Morvex;

/// <summary>A strip of pictures side by side that moves to the left, but never past its end.</summary>
public sealed class ScrollingImages : Component
{
    public Image[] _imgTiles = [];
    public RectTransform _transformTiledContainer;

    /// <summary>The strip's leftmost position. Templates set only the part beyond its last picture.</summary>
    public float _containerMinPosX;

    protected override void OnCreate()
    {
        _containerMinPosX += Rect.Size.X - Before(_imgTiles.Length);
        _transformTiledContainer.AnchoredPosition = default;
    }

    float Before(int tile)
    {
        float sum = 0;
        for (int i = 0; i < tile; i++)
            sum += _imgTiles[i].Rect.Size.X;
        return sum;
    }

    float PlaceOf(int tile, float part)
    {
        tile = Math.Min(tile, _imgTiles.Length - 1);
        return tile < 0 ? 0 : Math.Max(-(Before(tile) + _imgTiles[tile].Rect.Size.X * part), _containerMinPosX);
    }

    /// <summary>Jumps to a point within the picture, without an animation.</summary>
    public void Show(int tileIndex, float percent)
    {
        _transformTiledContainer.KillTweens();
        _transformTiledContainer.AnchoredPosition = new(PlaceOf(tileIndex, percent), 0);
    }

    /// <summary>Moves to the end of the picture.</summary>
    public void ScrollToNextOrEnd(int tileIndex, float seconds)
    {
        _transformTiledContainer.KillTweens();
        _transformTiledContainer.SlideXTo(PlaceOf(tileIndex, 1), seconds).Ease(Ease.Linear);
    }

    public bool InBeginPosition => _transformTiledContainer.AnchoredPosition.X == 0;
}
