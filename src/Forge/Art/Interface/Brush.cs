namespace Morvex.Forge.Art;

/// <summary>Draws in units of the 1334 x 750 canvas. All sprites are built from three lit shapes: Raised, Sunken and Solid.</summary>
sealed class Brush(SKCanvas canvas, SKColor ink)
{
    public SKCanvas Canvas => canvas;

    public static SKPath Box(float x, float y, float width, float height, float radius)
    {
        using var path = new SKPathBuilder();
        path.AddRoundRect(SKRect.Create(x, y, width, height), radius, radius, SKPathDirection.Clockwise);
        return path.Detach();
    }

    public static SKPath Disc(float x, float y, float radius) => Box(x - radius, y - radius, radius * 2, radius * 2, radius);

    public static SKPath Svg(string data) => SKPath.ParseSvgPathData(data);

    /// <summary>The outline of a line with round ends.</summary>
    public static SKPath Thick(SKPath line, float width)
    {
        using var paint = Stroke(width);
        return paint.GetFillPath(line)!.Simplify()!;
    }

    /// <summary>A plate that stands out: shadow, dark edge, face with light above and shade below.</summary>
    public void Raised(float x, float y, float width, float height, float radius, SKColor top, SKColor bottom, float edge = 2.5f, float shadow = 3)
    {
        if (shadow > 0) Shadow(Box(x, y, width, height, radius), shadow);
        Fill(Box(x, y, width, height, radius), ink);
        var face = Box(x + edge, y + edge, width - edge * 2, height - edge * 2, radius - edge);
        Fill(face, top, bottom);
        Rim(face, top.Lit(0.6f), top.Fade(0), 2);
        Rim(face, bottom.Fade(0), bottom.Shaded(0.4f), 2.5f);
    }

    /// <summary>A hollow: dark edge, and a soft shadow that falls in from above.</summary>
    public void Sunken(float x, float y, float width, float height, float radius, SKColor top, SKColor bottom, float edge = 2.5f)
    {
        Fill(Box(x, y, width, height, radius), ink);
        var floor = Box(x + edge, y + edge, width - edge * 2, height - edge * 2, radius - edge);
        Fill(floor, top, bottom);
        Rim(floor, ink.Fade(0.8f), ink.Fade(0), Math.Min(7, height / 8), Math.Min(4, height / 14));
        Rim(floor, bottom.Fade(0), bottom.Lit(0.22f), 1);
    }

    /// <summary>A shape of any form with highlight at the upper left, shade at the lower right and a thin outline.</summary>
    public void Solid(SKPath path, SKColor color, float outline = 2, float depth = 2.5f)
    {
        Fill(path, color.Lit(0.3f), color);
        foreach (var (by, tone) in new[] { (-depth, color.Shaded(0.34f)), (depth * 0.6f, color.Lit(0.62f)) })
        {
            using var moved = new SKPath(path);
            moved.Offset(by, by * 1.3f);
            if (path.Op(moved, SKPathOp.Difference) is { } left) Fill(left, tone);
        }
        Line(path, ink, outline);
    }

    public void Fill(SKPath path, SKColor top, SKColor? bottom = null)
    {
        using var paint = new SKPaint { IsAntialias = true, Shader = Down(path, top, bottom ?? top) };
        canvas.DrawPath(path, paint);
    }

    public void Line(SKPath path, SKColor color, float width)
    {
        using var paint = Stroke(width);
        paint.Color = color;
        canvas.DrawPath(path, paint);
    }

    public void Shadow(SKPath path, float drop)
    {
        using var paint = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadowOnly(0, drop, drop, drop, ink.Fade(0.5f)) };
        canvas.DrawPath(path, paint);
    }

    /// <summary>A line along the inside of the shape.</summary>
    public void Rim(SKPath path, SKColor top, SKColor bottom, float width, float blur = 0)
    {
        using var paint = Stroke(width * 2);
        paint.Shader = Down(path, top, bottom);
        if (blur > 0) paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        canvas.Save();
        canvas.ClipPath(path, SKClipOperation.Intersect, true);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    static SKPaint Stroke(float width) =>
        new() { IsAntialias = true, IsStroke = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    static SKShader Down(SKPath path, SKColor top, SKColor bottom) =>
        SKShader.CreateLinearGradient(new(0, path.Bounds.Top), new(0, path.Bounds.Bottom), [top, bottom], SKShaderTileMode.Clamp);
}
