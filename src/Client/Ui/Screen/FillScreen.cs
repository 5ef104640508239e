namespace Morvex;

/// <summary>Fits the interface to the screen: long screens get a wider design, and where a screen is higher than the design two bars cover the rest.</summary>
public sealed class FillScreen : Component
{
    /// <summary>The bars above and below.</summary>
    public RectTransform DT,
        DB;

    int width,
        height;

    protected override void OnCreate() => Fit();

    protected override void OnUpdate(float seconds)
    {
        if (width != World.Renderer.Width || height != World.Renderer.Height)
            Fit();
    }

    void Fit()
    {
        (width, height) = (World.Renderer.Width, World.Renderer.Height);
        if (Object.GetAbove<Canvas>() is not { } canvas || width <= 0 || height <= 0)
            return;
        var (design, wide) = DesignWidth(width, height);
        (GlobalVar.designwidth, GlobalVar.phoneXresolution) = (design, wide);
        canvas.Reference = new(design, GlobalVar.designheight);
        SystemUIHelper.InitScreenScale();
        SetHoleSizePos(design, GlobalVar.designheight, 0, 0, false);
    }

    /// <summary>
    /// Width of the design for a screen of this size, and whether the screen is more than twice as wide as high. The width grows with the
    /// screen, so that a maximised window has neither bars nor cut-off edges.
    /// </summary>
    public static (float Width, bool Long) DesignWidth(int width, int height)
    {
        float ratio = (float)width / height;
        return (Math.Max(1334, MathF.Ceiling(GlobalVar.designheight * ratio)), ratio > 2);
    }

    /// <summary>The screen's height divided by the height between the bars.</summary>
    public static float Taller
    {
        get
        {
            var screen = World.Instance.Renderer;
            return Math.Max(1, screen.Height * GlobalVar.designwidth / (Math.Max(1, screen.Width) * GlobalVar.designheight));
        }
    }

    /// <summary>Returns the field of view that shows between the bars what the given one shows on a screen without bars.</summary>
    public static float BetweenBars(float fieldOfView) =>
        float.RadiansToDegrees(2 * MathF.Atan(Taller * MathF.Tan(float.DegreesToRadians(fieldOfView) / 2)));

    public void SetHoleSizePos(float sizex, float sizey, float x, float y, bool dark)
    {
        float bar = Math.Max(0, MathF.Ceiling(height * sizex / width) * 0.5f - sizey * 0.5f);
        foreach (var (rect, side) in ((RectTransform, int)[])[(DT, 1), (DB, -1)])
        {
            rect.SetSize(new(sizex, bar));
            rect.LocalPosition = new(0, side * (sizey + bar) / 2, 0);
        }
        Transform.LocalScale = Vector3.One;
    }
}

/// <summary>Keeps its rectangle as large as the design, whatever the screen.</summary>
public sealed class ScreenStretch : Component
{
    protected override void OnCreate() => Fit();

    protected override void OnUpdate(float seconds) => Fit();

    void Fit()
    {
        if (Rect.Size.X != GlobalVar.designwidth || Rect.Size.Y != GlobalVar.designheight)
            Rect.SetSize(new(GlobalVar.designwidth, GlobalVar.designheight));
    }
}
