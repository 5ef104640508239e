namespace Morvex.Engine;

/// <summary>The part of space that a camera's matrix shows.</summary>
readonly struct Frustum(in Matrix4x4 camera)
{
    readonly Matrix4x4 columns = Matrix4x4.Transpose(camera);

    /// <summary>Returns false only if the whole box lies beyond one side of the visible space.</summary>
    public bool Shows(in Box3 box)
    {
        Vector4 centre = new(box.Centre, 1),
            half = new(box.Size / 2, 0);
        var (x, y, z, w) = (columns.X, columns.Y, columns.Z, columns.W);
        return Within(w + x) && Within(w - x) && Within(w + y) && Within(w - y) && Within(z) && Within(w - z);

        bool Within(Vector4 side) => Vector4.Dot(side, centre) + Vector4.Dot(Vector4.Abs(side), half) >= 0;
    }
}
