namespace Morvex;

// Tilts the camera to look down into the workspaces, which the shop's walls would otherwise hide.
public sealed partial class ShopCamera
{
    const float Steeper = 16;

    Vector3? levelAngles;

    /// <summary>Starts to tilt the camera, and returns its final rotation.</summary>
    public Quaternion LookOverWalls()
    {
        var angles = (levelAngles ??= Transform.LocalAngles) + Vector3.UnitX * Steeper;
        Transform.KillTweens();
        Transform.RotateTo(angles, _interpMoveSeconds);
        return Turning.FromAngles(angles);
    }

    public void LookLevel(bool atOnce)
    {
        if (levelAngles is not { } angles)
            return;
        Transform.KillTweens();
        if (atOnce)
            Transform.LocalAngles = angles;
        else
            Transform.RotateTo(angles, _interpMoveSeconds).OnDone(WindowFloatBoard.UpdateAllBoard);
    }
}
