namespace Morvex;

/// The shine of a piece's quality, on its icon. What lies below this object shines in the quality's colour; a common piece has none.
/// A quality that is set while nobody sees it is shown with the object.
public sealed class QualityImage : Component
{
    static readonly string[] colors = ["white", "leaf", "sky", "violet", "gold", "red"];

    List<Image>? _lights;
    Particles? _uiParticle;
    Quality? _quality;

    public void SetQuality(Quality quality)
    {
        if (quality is < Quality.Common or >= Quality.Count)
            return;
        _quality = quality;
        if (Running)
            _SetQuality();
    }

    protected override void OnEnable()
    {
        if (_quality == null)
            foreach (var light in Lights)
                light.Object.Active = false;
        else
            _SetQuality();
    }

    /// Cells are used again: an old shine must not come back with another piece.
    protected override void OnDisable() => _quality = null;

    List<Image> Lights => _lights ??= Object.GetAllBelow<Image>(inactiveToo: true).FindAll(image => image.Object != Object);

    void _SetQuality()
    {
        bool shines = _quality > Quality.Common;
        foreach (var light in Lights)
        {
            light.Object.Active = shines;
            if (!shines)
                continue;
            light.KillTweens();
            light.Color = Styles.Instance.Color(colors[(int)_quality!]) with { A = 0.8f };
            light.FadeTo(0.2f, 1.1f).Ease(Ease.InOutSine).Loop(way: LoopWay.YoYo);
        }
        _uiParticle ??= Object.GetBelow<Particles>(inactiveToo: true);
        if (_quality == Quality.Mythical)
            _uiParticle?.Play();
        else
            _uiParticle?.Stop();
    }
}
