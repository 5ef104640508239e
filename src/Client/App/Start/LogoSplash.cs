namespace Morvex;

/// <summary>The splash screen: the game's logo and, in some builds, notices required by law.</summary>
public sealed class LogoSplash : Component
{
    public Opacity _imgLogo,
        _txtAdvice,
        _txtCopyRight,
        _txtInitJoke;

    /// <summary>Seconds of each fade.</summary>
    public float _splashInverval = 2;

    /// <summary>True from <see cref="Play"/> until <see cref="Close"/>.</summary>
    public bool initAnim;

    public void Play(Action overCallback)
    {
        if (initAnim)
        {
            overCallback();
            return;
        }
        initAnim = true;
        Object.Active = true;
        foreach (var part in (Opacity[])[_imgLogo, _txtAdvice, _txtCopyRight, _txtInitJoke])
            part.Alpha = 0;
        var film = new Sequence();
        bool law = MorvexConfig.GetConfigName().Contains("kestonia");
        if (law)
            film.Wait(_splashInverval / 2);
        film.Append(_imgLogo.FadeTo(1, _splashInverval)).Append(_imgLogo.FadeTo(0, _splashInverval));
        if (law)
            foreach (float alpha in (float[])[1, 0])
                film.Append(_txtAdvice.FadeTo(alpha, _splashInverval)).Join(_txtCopyRight.FadeTo(alpha, _splashInverval));
        film.Call(overCallback);
    }

    public void Close()
    {
        Object.Active = false;
        initAnim = false;
    }
}
