namespace Morvex;

/// <summary>A round button that tells which of its sectors was clicked.</summary>
public sealed class RoundBtn : Component, IPointerDown, IPointerClick
{
    Action<int>? BtnClick;
    float[][] AngleData = [];

    /// <summary>
    /// Sets the action, which receives the index of the clicked sector. Each row of `data` is a sector: its start and end in degrees, or two such
    /// ranges.
    /// </summary>
    public void SetAction(Action<int> act, float[][] data) => (BtnClick, AngleData) = (act, data);

    public void OnPointerDown(PointerEvent? e) { }

    public void OnPointerClick(PointerEvent? e)
    {
        if (e == null)
            return;
        var point = Rect.FromPixels(e.Position);
        float angle = MathF.Atan2(point.Y, point.X) * 180 / MathF.PI;
        if (angle < 0)
            angle += 360;
        int sector = SectorAt(angle, AngleData);
        if (sector >= 0)
            BtnClick?.Invoke(sector);
    }

    /// <summary>Returns the index of the sector that contains the angle, including both ends, or -1.</summary>
    public static int SectorAt(float angle, float[][] rows) => Array.FindIndex(rows, row => row switch
            {
                [var from, var to] => from <= angle && angle <= to,
                [var from, var to, var from2, var to2] => from <= angle && angle <= to || from2 <= angle && angle <= to2,
                _ => false,
            });
}
