namespace Morvex;

/// Holds a character in a window: clean it, load a model into it, tell it what came.
/// Where a full list covers the window, the model is hidden; each hiding needs its show.
public sealed class NPCModelNode : ModelHolder
{
    /// The name of every model that is loaded into a window.
    public const string ModelName = "effectGO_Obj";

    Vector3 orgscale = Vector3.One;
    int hideaccount;

    /// Where the model came from, as its window says.
    [NotCopied]
    public string savedpath { get; set; } = "";

    /// A hero in the skin worn now, or a worker; the action gets the figure, to be handed to Hold.
    public void AddNpcModel(bool hero, int id, float scale, Vector3 pos, Action<SceneObject, string>? act = null, Material? mat = null) =>
        SystemUIHelper.AddNpcModel(Object, hero, id, scale, pos, act, mat);

    /// Takes a figure that was loaded for it.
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
