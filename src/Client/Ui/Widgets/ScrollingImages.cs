namespace Morvex;

/// A strip of pictures side by side that moves to the left, but never past its end.
public sealed class ScrollingImages : Component
{
    public Image[] _imgTiles = [];
    public RectTransform _transformTiledContainer;

    /// How much further than its last picture it may go.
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

    /// At once.
    public void Show(int tileIndex, float percent)
    {
        _transformTiledContainer.KillTweens();
        _transformTiledContainer.AnchoredPosition = new(PlaceOf(tileIndex, percent), 0);
    }

    /// To the end of that picture.
    public void ScrollToNextOrEnd(int tileIndex, float seconds)
    {
        _transformTiledContainer.KillTweens();
        _transformTiledContainer.SlideXTo(PlaceOf(tileIndex, 1), seconds).Ease(Ease.Linear);
    }

    public bool InBeginPosition => _transformTiledContainer.AnchoredPosition.X == 0;
}
