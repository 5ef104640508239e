namespace Morvex;

/// A showcase inside a window: one model at a time, seen a little from above, as large as the element allows.
/// Each element is its own showcase, so a popup takes nothing away from the window below.
public abstract class FurnitureShow : Component
{
    /// Degrees: how steeply one looks down on the model, and how it stands at first.
    const float Slope = 20,
        Turned = 150;

    /// The part of the element that it fills.
    const float Filled = 0.92f;

    SceneObject? table,
        piece;

    /// What was asked for last, and what stands on the table.
    string lastPrefabPath = "";
    (string Path, bool Locked) standing;

    /// The middle of the model, which stays in the middle of the element.
    Vector3 middle;

    /// The model, once it has come.
    [NotCopied]
    public SceneObject? _instShowing => piece.Live();

    /// Put on what the player does not have yet.
    public Material? _lockingMat { get; set; }

    SceneObject Table => table.Live() ?? (table = new("table", Object));

    /// Takes the place of the piece before, unless it is the same. The action runs when the piece can be seen,
    /// or proves to be missing: a window may wait for it.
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

    /// A copy of a figure that is already there.
    public void showNpcModel(SceneObject figure)
    {
        DoClean();
        SystemUIHelper.AddNpcModel(Table, figure, 1, default, Exhibit);
    }

    /// Drops the model, and one that is still on its way.
    public void DoClean()
    {
        table.Live()?.DestroyNow();
        table = piece = null;
        lastPrefabPath = "";
        standing = default;
    }

    /// A new model of this size stands there.
    protected abstract void OnExhibit(Vector3 size);

    /// About the model's own middle, wherever its zero point lies.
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

        // Whichever way it turns it stays inside.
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
