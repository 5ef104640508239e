namespace Morvex;

/// <summary>
/// Makes an item's icon shine in the colour of its quality, with the images below this object. Common items don't shine.
/// A quality set while the object is inactive shows once the object is active.
/// </summary>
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

    /// <summary>Cells are reused, so the old quality must not show with another item.</summary>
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
