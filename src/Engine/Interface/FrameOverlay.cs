using System.Globalization;

namespace Morvex.Engine;

/// <summary>Shows frame times and draw counts in the upper left corner. F3 shows and hides it.</summary>
public sealed class FrameOverlay : Component
{
    const float Every = 0.5f;

    Text text;
    FrameTimes sum;
    int frames;
    long bytes;
    float since;

    /// <summary>Adds the overlay to a world, above everything else.</summary>
    public static FrameOverlay AddTo(World world)
    {
        var top = new SceneObject("FrameOverlay", world.Main, flat: true);
        top.Add<Canvas>().Order = int.MaxValue;
        return top.Add<FrameOverlay>();
    }

    protected override void OnCreate()
    {
        var box = new SceneObject("Box", Object, flat: true, active: false);
        var rect = box.Rect;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(0, 1);
        rect.SizeDelta = new(330, 84);
        var back = box.Add<Plain>();
        (back.Color, back.Touchable) = (new(0, 0, 0, 0.7f), false);
        var inside = new SceneObject("Text", box, flat: true);
        inside.Rect.Fill(10, 4, 10, 4);
        text = inside.Add<Text>();
        (text.Size, text.Align, text.Touchable, text.Wrap) = (13, Align.Left, false, false);
    }

    protected override void OnUpdate(float seconds)
    {
        var box = text.Object.Parent!;
        if (World.Input.Pressed.Contains(Key.F3))
            box.Active = !box.Active;
        if (!box.Active)
            return;
        var times = World.Times;
        sum = new(sum.Update + times.Update, sum.Layout + times.Layout, sum.Draw + times.Draw);
        frames++;
        since += seconds;
        if (since < Every)
            return;

        long now = GC.GetAllocatedBytesForCurrentThread();
        var counts = World.Renderer.Counts;
        text.Value = string.Create(
            CultureInfo.InvariantCulture,
            $"""
            {frames / since:0} frames a second, {(now - bytes) / frames:N0} bytes each
            update {sum.Update / frames:0.00}  layout {sum.Layout / frames:0.00}  draw {sum.Draw / frames:0.00} ms
            {counts.DrawCalls} draw calls: {counts.Textures} by texture, {counts.Clips} by clip
            {counts.Quads:N0} quads, {counts.Meshes:N0} meshes, {counts.Triangles:N0} triangles
            """
        );
        (sum, frames, since, bytes) = (default, 0, 0, GC.GetAllocatedBytesForCurrentThread());
    }

    /// <summary>A rectangle of one colour.</summary>
    sealed class Plain : Graphic
    {
        protected internal override void Draw(Painter painter) => painter.Fill(painter.Box, Color);
    }
}
