using System.Xml;
using System.Xml.Linq;

namespace Morvex.Engine;

/// What is wrong with a template, and where.
public sealed record Problem(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): {Text}";
}

/// Finds assets that are loaded already. The bundle manager is one; tests have their own.
public interface IAssets
{
    object? Find(string path, Type kind);
}

/// A window, a part of one, an object or a scene, as XML describes it. Matching it with its classes is done once,
/// on any thread; making one is then quick.
public sealed class Template
{
    readonly Plan plan;
    readonly Model? model;

    Template(string path, Plan plan, Model? model = null) => (Path, this.plan, this.model) = (path, plan, model);

    /// A model by itself is also a template: of an object that shows it, moves and can be hit.
    public static Template Of(string path, Model model)
    {
        var root = new Plan.Node { Number = 0, Name = System.IO.Path.GetFileNameWithoutExtension(path) };
        root.Components.AddRange([typeof(Transform), typeof(ModelView), typeof(BoxCollider)]);
        if (model.Clips.Length > 0)
            root.Components.Add(typeof(Animator));
        return new(path, new(root, [], []), model);
    }

    public string Path { get; }

    /// Assets that must be loaded before one is made.
    public IReadOnlyList<string> References => plan.References;

    public IReadOnlyList<Problem> Problems => plan.Problems;

    /// Never fails: a broken text gives problems and as much of the template as can be understood.
    /// `other` gives the texts that `use` names. `thorough` also reports fields that nobody fills.
    public static Template Parse(string path, string xml, Func<string, string?> other, bool thorough = false)
    {
        var problems = new List<Problem>();
        return new(path, Binder.Plan(Load(path, xml, problems), path, other, problems, thorough));
    }

    internal static XElement Load(string path, string xml, List<Problem> problems)
    {
        try
        {
            return XElement.Parse(xml, LoadOptions.SetLineInfo);
        }
        catch (XmlException failure)
        {
            problems.Add(new(path, failure.LineNumber, failure.Message));
            return new XElement("Group");
        }
    }

    /// Makes one below the parent: everything is filled and bound before the first hook runs.
    public SceneObject Make(SceneObject parent, bool active = true)
    {
        foreach (var problem in plan.Problems)
            Log.Warning($"{problem.File}: {problem.Text}"); // the built game has all of it on one line
        var made = plan.Make(parent);
        if (model != null)
        {
            made.Get<ModelView>()!.Model = model;
            var box = made.Get<BoxCollider>()!;
            (box.Centre, box.Size) = ((model.Min + model.Max) / 2, model.Max - model.Min);
        }
        made.Active = active && plan.Active;
        return made;
    }
}
