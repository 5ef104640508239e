using System.Xml.Linq;

namespace Morvex.Engine;

/// Puts the templates that a template uses into it. `use` stands for the root of the other one; its own attributes
/// replace the root's, and what stands inside it is added.
public static class Inlining
{
    /// Notes at an included root which file it came from.
    internal sealed record Origin(string File);

    /// The whole template as one text, as the built game reads it.
    public static string Inline(string path, string xml, Func<string, string?> other) =>
        Resolve(XElement.Parse(xml), path, other, (_, _) => { }).ToString(SaveOptions.DisableFormatting);

    internal static XElement Resolve(XElement root, string path, Func<string, string?> other, Action<XElement, string> report)
    {
        return Resolve(root, [path]);

        XElement Resolve(XElement element, string[] chain)
        {
            if (element.Name.LocalName != "use")
            {
                foreach (var child in element.Elements().ToList())
                    if (Resolve(child, chain) is var found && found != child)
                        child.ReplaceWith(found);
                return element;
            }
            string src = element.Attribute("src")?.Value ?? "";
            if (chain.Contains(src) || other(src) is not { } text)
            {
                report(element, chain.Contains(src) ? $"'{src}' uses itself." : $"There is no template '{src}'.");
                return new XElement("Group");
            }
            var root = XElement.Parse(text, LoadOptions.SetLineInfo);
            root.AddAnnotation(new Origin(src));
            root = Resolve(root, [.. chain, src]);
            foreach (var attribute in element.Attributes())
                if (attribute.Name.LocalName != "src")
                    root.SetAttributeValue(attribute.Name, attribute.Value);
            foreach (var child in element.Elements().ToList())
            {
                child.Remove();
                root.Add(Resolve(child, chain));
            }
            return root;
        }
    }
}
