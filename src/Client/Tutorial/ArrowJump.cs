/*
 * Turns an arrow and places it beside a node. SetArrow must run first, because SetPNode uses the
 * side and the half sizes stored there.
 */
namespace Morvex;

/// <summary>An arrow next to something that points at it. Sides: 1 top, 2 bottom, 3 left, 4 right.</summary>
public sealed class ArrowJump : Component
{
    public RectTransform Arrow;

    int tblr;
    float _h,
        _w;

    public void SetArrow(int TBLR)
    {
        tblr = TBLR;
        (_w, _h) = (Arrow.Size.X / 2, Arrow.Size.Y / 2);
        if (TBLR is >= 1 and <= 4)
            Arrow.LocalAngles = new(
                0,
                0,
                TBLR switch
                {
                    2 => 180,
                    3 => 90,
                    4 => 270,
                    _ => 0,
                }
            );
    }

    public void SetPNode(Transform tf)
    {
        Object.SetParent(tf.Object);
        var node = tf as RectTransform;
        // A node without a rectangle counts as having no size. On side 1, a node 80 high and an
        // arrow 20 high give y = 40 + 10 = 50.
        var half = node?.Size / 2 ?? default;
        if (tblr is >= 1 and <= 4)
            Transform.LocalPosition = tblr switch
            {
                1 => new(0, half.Y + _h, 0),
                2 => new(0, -half.Y - _h, 0),
                3 => new(-half.X - _w, 0, 0),
                _ => new(half.X + _w, 0, 0),
            };
        // With its pivot on the top edge, the node's middle lies half its height below its origin,
        // so the arrow moves down as well: 50 becomes 10.
        if (node?.Pivot.Y == 1)
            Transform.LocalPosition -= new Vector3(0, half.Y, 0);
    }
}
