using System.Xml;
using System.Xml.Linq;

namespace Morvex.Engine;

/// <summary>What is wrong with a template, and where.</summary>
public sealed record Problem(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): {Text}";
}

/// <summary>Finds assets that are already loaded. The bundle manager implements it; tests have their own.</summary>
public interface IAssets
{
    object? Find(string path, Type kind);
}

/// <summary>
/// The XML description of a window, a part of one, an object or a scene. Its names are resolved once, on any thread,
/// so that creating instances is quick.
/// </summary>
public sealed class Template
{
    readonly Plan plan;
    readonly Model? model;

    Template(string path, Plan plan, Model? model = null) => (Path, this.plan, this.model) = (path, plan, model);

    /// <summary>Creates a template for a model without XML: an object that shows it, plays its clips and can be clicked.</summary>
    public static Template Of(string path, Model model)
    {
        var root = new Plan.Node { Number = 0, Name = System.IO.Path.GetFileNameWithoutExtension(path) };
        root.Components.AddRange([typeof(Transform), typeof(ModelView), typeof(BoxCollider)]);
        if (model.Clips.Length > 0)
            root.Components.Add(typeof(Animator));
        return new(path, new(root, [], []), model);
    }

    public string Path { get; }

    /// <summary>Assets that must be loaded before <see cref="Make"/> is called.</summary>
    public IReadOnlyList<string> References => plan.References;

    public IReadOnlyList<Problem> Problems => plan.Problems;

    /// <summary>
    /// Parses a template. Never throws: mistakes are listed in <see cref="Problems"/>, and as much of the template as possible
    /// still works. `other` returns the XML of a template that `use` names. `thorough` also reports fields that nothing fills and
    /// missing sprites.
    /// </summary>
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

    /// <summary>Creates an instance under the parent. All its fields are set before the first hook runs.</summary>
    public SceneObject Make(SceneObject parent, bool active = true)
    {
        foreach (var problem in plan.Problems)
            Log.Warning($"{problem.File}: {problem.Text}"); // without the line: the built game has each template on a single one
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
