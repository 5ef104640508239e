using System.Xml.Linq;

namespace Morvex.Engine;

/// <summary>
/// Replaces each `use` element with the root of the template that it names. The attributes of `use` override the root's,
/// and its child elements are added to the root's.
/// </summary>
public static class Inlining
{
    /// <summary>Marks an included root with the file it came from, so that problems name the right file.</summary>
    internal sealed record Origin(string File);

    /// <summary>Returns the template with all others that it uses included, as the built game reads it.</summary>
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
