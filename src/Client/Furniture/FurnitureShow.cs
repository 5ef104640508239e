namespace Morvex;

/// <summary>
/// A showcase inside a window: one model at a time, seen a little from above, as large as the element allows.
/// Each element is its own showcase, so a popup takes nothing away from the window below.
/// </summary>
public abstract class FurnitureShow : Component
{
    /// <summary>In degrees: Slope is how steeply the model is seen from above, Turned how it is turned at first.</summary>
    const float Slope = 20,
        Turned = 150;

    /// <summary>Share of the element's size that the model may fill.</summary>
    const float Filled = 0.92f;

    SceneObject? table,
        piece;

    /// <summary>lastPrefabPath was requested last; `standing` is the model that is shown.</summary>
    string lastPrefabPath = "";
    (string Path, bool Locked) standing;

    /// <summary>The middle of the model, which stays in the middle of the element.</summary>
    Vector3 middle;

    /// <summary>The model, or null until it has loaded.</summary>
    [NotCopied]
    public SceneObject? _instShowing => piece.Live();

    /// <summary>Material for models of what the player doesn't have yet.</summary>
    public Material? _lockingMat { get; set; }

    SceneObject Table => table.Live() ?? (table = new("table", Object));

    /// <summary>
    /// Replaces the model, unless it is the same. `shown` is called when the new one can be seen or turns out to be missing,
    /// because a window may wait for it.
    /// </summary>
    public void ShowFurniture(string prefab, Action? shown = null, bool locked = false)
    {
        prefab = CloseUp.Figure(prefab);
        lastPrefabPath = prefab;
        AssetBundleMgr.Instance?.LoadOrNone<Template>(prefab, template =>
        {
            if (Gone || lastPrefabPath != prefab)
                return;
            if (template == null)
                DoClean();
            else if (_instShowing == null || standing != (prefab, locked))
                SystemUIHelper.AddModelPath(Table, prefab, 1, default, (model, _) => Exhibit(model), locked ? _lockingMat : null);
            standing = (prefab, locked);
            shown?.Invoke();
        });
    }

    /// <summary>Shows a copy of an existing figure.</summary>
    public void showNpcModel(SceneObject figure)
    {
        DoClean();
        SystemUIHelper.AddNpcModel(Table, figure, 1, default, Exhibit);
    }

    /// <summary>Removes the model, and any that is still loading.</summary>
    public void DoClean()
    {
        table.Live()?.DestroyNow();
        table = piece = null;
        lastPrefabPath = "";
        standing = default;
    }

    /// <summary>Called when a new model of this size is shown.</summary>
    protected abstract void OnExhibit(Vector3 size);

    /// <summary>Turns the model about its own middle, wherever its origin is.</summary>
    protected void Turn(SceneObject model, float degrees)
    {
        model.Transform.LocalRotation *= Turning.Yaw(degrees);
        model.Transform.LocalPosition = -Vector3.Transform(middle, model.Transform.LocalRotation);
    }

    void Exhibit(SceneObject model)
    {
        piece = model;
        foreach (var collider in model.GetAllBelow<BoxCollider>(inactiveToo: true))
            collider.Remove();
        var body = BodyOf(model);
        if (body.IsEmpty)
            return;

        // The model must stay inside the element whichever way it turns.
        float across = new Vector2(body.Size.X, body.Size.Z).Length(),
            slope = Slope * MathF.PI / 180;
        float high = body.Size.Y * MathF.Cos(slope) + across * MathF.Sin(slope);
        float scale = Filled * Math.Min(Rect.Size.X / across, Rect.Size.Y / high);
        model.Transform.LocalScale *= scale;
        model.Transform.LocalRotation = Quaternion.Identity;
        Table.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -slope);
        middle = body.Centre * scale;
        Turn(model, Turned);
        OnExhibit(body.Size);
    }

    static Box3 BodyOf(SceneObject model)
    {
        var body = Box3.Empty;
        foreach (var view in model.GetAllBelow<ModelView>())
            if (view.Model is { } shape && Matrix4x4.Invert(model.Transform.Matrix, out var inverse))
                body = body.Join(new Box3(shape.Min, shape.Max).Transform(view.Transform.Matrix * inverse));
        return body;
    }
}
