namespace Morvex;

/// <summary>
/// Holds a character in a window: call Cleaner, load a model, then pass it to Hold. The model is hidden while a list covers the window; each
/// hide needs its own show.
/// </summary>
public sealed class NPCModelNode : ModelHolder
{
    /// <summary>The name of every model that is loaded into a window.</summary>
    public const string ModelName = "effectGO_Obj";

    Vector3 orgscale = Vector3.One;
    int hideaccount;

    /// <summary>Path of the model, as passed to <see cref="Hold"/>.</summary>
    [NotCopied]
    public string savedpath { get; set; } = "";

    /// <summary>Loads a hero in their current skin, or a worker. Pass the model that `act` receives to <see cref="Hold"/>.</summary>
    public void AddNpcModel(bool hero, int id, float scale, Vector3 pos, Action<SceneObject, string>? act = null, Material? mat = null) =>
        SystemUIHelper.AddNpcModel(Object, hero, id, scale, pos, act, mat);

    /// <summary>Takes over a model that was loaded for this node.</summary>
    public void Hold(SceneObject model, string path) => (effectGO, savedpath) = (model, path);

    protected override void OnModel(SceneObject model)
    {
        if (model.Transform.LocalScale != default)
            orgscale = model.Transform.LocalScale;
        if (hideaccount > 0)
            model.Transform.LocalScale = default;
    }

    public override void Cleaner()
    {
        hideaccount = 0;
        base.Cleaner();
        foreach (var child in Object.Children.ToArray())
            if (child.Name == ModelName)
                child.DestroyNow();
    }

    protected override void OnEnable()
    {
        hideaccount = 0;
        ClientNotifier.Instance.Bind(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        ClientNotifier.Instance.Unbind(this);
    }

    [Observer(GameLogType.HideNpcModelShow)]
    public void HideNpcModelShow(GameEvent e)
    {
        if (e.Get<bool>(0))
        {
            if (hideaccount++ == 0)
                effectGO?.Transform.LocalScale = default;
        }
        else if (--hideaccount == 0)
            effectGO?.Transform.LocalScale = orgscale;
    }
}
