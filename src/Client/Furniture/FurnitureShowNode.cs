using System.Numerics;

namespace Morvex;

/// Shows a piece of furniture in a window, seen a little from above, as large as the element allows.
public sealed class FurnitureShowNode : Component
{
    /// Degrees: how steeply one looks down on it, how it stands at first, and how far it turns in a second.
    const float Slope = 20,
        Turned = 150,
        Pace = 40;

    /// The part of the element that it fills.
    const float Filled = 0.92f;

    SceneObject? table,
        piece;

    public bool inAutoRotate { get; set; } = true;

    /// The piece, once it has come.
    [NotCopied]
    public SceneObject? _instShowing => piece.Live();

    /// Put on what the player does not have yet.
    public Material? _lockingMat { get; set; }

    /// Takes the place of the piece before. The action runs when it can be seen.
    public void Show(string prefab, Action? shown = null, bool locked = false) =>
        SystemUIHelper.AddModelPath(Table, prefab, 1, default, (model, _) => Exhibit(model, shown), locked ? _lockingMat : null);

    /// A copy of a figure that is already there.
    public void showNpcModel(SceneObject figure, Action? shown = null) =>
        SystemUIHelper.AddNpcModel(Table, figure, 1, default, model => Exhibit(model, shown));

    SceneObject Table => table.Live() ?? (table = new("table", Object));

    void Exhibit(SceneObject model, Action? shown)
    {
        piece = model;
        Fit(model);
        shown?.Invoke();
    }

    public void StartAutoRotate() => inAutoRotate = true;

    public void StopAutoRotate() => inAutoRotate = false;

    public void Clear()
    {
        table.Live()?.DestroyNow();
        (table, piece) = (null, null);
    }

    void Fit(SceneObject model)
    {
        foreach (var collider in model.GetAllBelow<BoxCollider>(inactiveToo: true))
            collider.Remove();
        var body = Box3.Empty;
        foreach (var view in model.GetAllBelow<ModelView>())
            if (view.Model is { } shape && Matrix4x4.Invert(model.Transform.Matrix, out var inverse))
                body = body.Join(new Box3(shape.Min, shape.Max).Transform(view.Transform.Matrix * inverse));
        if (body.IsEmpty)
            return;

        // Whichever way it turns it stays inside.
        float across = new Vector2(body.Size.X, body.Size.Z).Length(),
            slope = Slope * MathF.PI / 180;
        float high = body.Size.Y * MathF.Cos(slope) + across * MathF.Sin(slope);
        float scale = Filled * Math.Min(Rect.Size.X / across, Rect.Size.Y / high);
        model.Transform.LocalScale *= scale;
        model.Transform.LocalRotation = Turning.Yaw(Turned);
        table!.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -slope);
        Centre(model, body.Centre * scale);
        (middle, flat, shownFor) = (body.Centre * scale, body.Size.Z < Math.Min(body.Size.X, body.Size.Y) / 4, 0);
    }

    Vector3 middle;

    /// A picture or a banner has nothing on its back, so it sways and does not turn.
    bool flat;
    float shownFor;

    /// It turns about its own middle, wherever its zero point lies.
    static void Centre(SceneObject model, Vector3 middle) =>
        model.Transform.LocalPosition = -Vector3.Transform(middle, model.Transform.LocalRotation);

    protected override void OnUpdate(float seconds)
    {
        if (!inAutoRotate || _instShowing is not { } model)
            return;
        shownFor += seconds;
        model.Transform.LocalRotation *= Turning.Yaw(Pace * seconds * (flat ? MathF.Sin(shownFor * 1.4f) : 1));
        Centre(model, middle);
    }
}
